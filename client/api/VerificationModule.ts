import { VerificationVerifyPhoneNumberResponse } from "../model/registrations";
import { BaseApiModule } from "./BaseApiModule";
import { newestSignIn } from "./newestSignIn";
import { orWhenTaken } from "./orWhenTaken";
import { Session } from "./Session";

export class VerificationModule extends BaseApiModule {
  /** Tells the server that a phone number is proven. It may then let the new member in. */
  static async verifyPhoneNumber(verificationId: string, firebaseUserId: string) {
    const send = () =>
      this._api({
        method: "verification.verifyPhoneNumber",
        returns: VerificationVerifyPhoneNumberResponse,
        types: { verificationId: String, firebaseUserId: String },
        params: { verificationId, firebaseUserId },
      });
    // A code is valid once: typed again after a lost answer, it would count as wrong.
    const answer = await newestSignIn(() => orWhenTaken(send(), async () => true, send));
    if (answer?.success && answer.token && answer.rememberToken && answer.user) {
      await Session.start(answer);
    }
    return answer;
  }
}
