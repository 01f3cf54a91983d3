import { AuthApiModule } from "../api/AuthApiModule";
import { ConfigModule } from "../api/ConfigModule";
import { giveUpSignIns } from "../api/newestSignIn";
import { PhotoModule } from "../api/PhotoModule";
import { isRefusedWith } from "../api/refusals";
import { Session } from "../api/Session";
import { type SignupDetails, SignupModule } from "../api/SignupModule";
import { UserModule } from "../api/UserModule";
import { Utils } from "../core/Utils";
import { isRefusal } from "../model/isRefusal";
import { AnalyticsController } from "./AnalyticsController";
import { StatsLogger } from "./StatsLogger";

/** The tries outlast a train's way through a tunnel: each pause is longer than the one before. */
const MOST_TRIES = 8;
const PAUSE_MS = 4_000;

/** The address of the last registration without a readable answer: its account may exist. */
let unansweredEmail: string | null = null;

async function register(details: SignupDetails) {
  try {
    return await SignupModule.signup(details, false);
  } catch (error) {
    const { email, password } = details;
    if (!isRefusal(error)) {
      unansweredEmail = email;
    } else if (unansweredEmail === email && isRefusedWith(error, "ERROR_REGISTRATION_DUPLICATE")) {
      // The account is probably their own, from that registration: the password signs them in.
      return AuthApiModule.logInByUserPass(email, password).catch(() => {
        throw error;
      });
    }
    throw error;
  }
}

/** What the screens of registering need of the server. */
export class SignupController {
  static getRegistrationStepDetails() {
    return SignupModule.getRegistrationStepDetails();
  }

  static clearLoginTokens(): Promise<void> {
    return AuthApiModule.clearLoginTokens();
  }

  /** Called when somebody leaves the registration: a late answer must not sign them in. */
  static giveUp(): void {
    giveUpSignIns();
  }

  static getCompleteProfileDetails() {
    return SignupModule.getCompleteProfileDetails();
  }

  /** Whether registration is closed in the member's country. */
  static async isVanduBlocked(): Promise<boolean> {
    return (await ConfigModule.get())?.isSanctionedCountry === true;
  }

  /** Completes the account of somebody who is signed in already, or makes a new one. */
  static async signup(details: SignupDetails) {
    const isSignedIn = await AuthApiModule.hasLoginToken();
    const answer = await (isSignedIn ? SignupModule.signup(details, true) : register(details));
    if (answer?.success && !isSignedIn) {
      AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_REGISTRATION_FINISHED);
    }
    return answer;
  }

  /**
   * Uploads the photo that a new member has chosen before there was an account. No page holds it
   * any more: lost on a weak line, it would leave them without a profile photo.
   */
  static async uploadAvatar(path: string) {
    const session = await Session.now();
    for (let tries = 1; ; tries++) {
      try {
        return await PhotoModule.upload(path, "PROFILE", "camera");
      } catch (error) {
        if (isRefusal(error) || tries === MOST_TRIES) {
          throw error;
        }
      }
      await Utils.sleep(tries * PAUSE_MS);
      session.check();
    }
  }

  static completeEmail(email: string) {
    return SignupModule.completeEmail(email);
  }

  static getConfig() {
    return ConfigModule.get();
  }

  static giveOrnuConsent(allow: boolean) {
    return UserModule.giveOrnuConsent(allow, false, "happy");
  }

  static trackEvent(...event: Parameters<typeof StatsLogger.logGenericEvent>): Promise<boolean> {
    return StatsLogger.logGenericEvent(...event);
  }

  static getMarketingConsentSettings() {
    return SignupModule.getMarketingConsentSettings();
  }
}
