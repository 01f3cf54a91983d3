import { ConfigModule } from "../api/ConfigModule";
import { VerificationModule } from "../api/VerificationModule";
import type { VerificationVerifyPhoneNumberResponse } from "../model/registrations";
import { openAddress } from "../platform/addresses";
import { DeviceConstants } from "../platform/constants";
import { PhoneVerificationModule } from "../platform/host";

interface Verification {
  /** The server's answer when the phone has read the code by itself; false: the member types it. */
  readonly isVerified: VerificationVerifyPhoneNumberResponse | false;
  readonly verificationId: string;
}

/** Proves that somebody who registers owns a phone number. */
export class VerificationController {
  static async contactHelpdesk(): Promise<void> {
    const url = (await ConfigModule.get())?.helpdeskUrl;
    if (!url) {
      throw new Error("The configuration names no helpdesk");
    }
    await openAddress(url);
  }

  /** Sends a code by text message, a new one when `forceResend` is set. */
  static async verifyPhoneNumber(phoneNumber: string, forceResend: boolean): Promise<Verification> {
    const { verificationId, code } = await PhoneVerificationModule.verifyPhoneNumber(
      phoneNumber,
      DeviceConstants.language,
      forceResend,
    );
    const answer = code ? await VerificationController.verifyCode(verificationId, code) : null;
    return { isVerified: answer ?? false, verificationId };
  }

  static async verifyCode(verificationId: string, code: string) {
    const userId = await PhoneVerificationModule.signIn(verificationId, code);
    return VerificationController.onPhoneNumberVerified(verificationId, userId);
  }

  /** The server ties the number to the registration and signs the member in when it accepts it. */
  static onPhoneNumberVerified(verificationId: string, firebaseUserId: string) {
    return VerificationModule.verifyPhoneNumber(verificationId, firebaseUserId);
  }
}
