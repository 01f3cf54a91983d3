import {
  MarketingConsentResponse,
  RegistrationCompleteProfile,
  RegistrationSignupResponse,
  RegistrationStepDetails,
} from "../model/registrations";
import { SuccessStartPage } from "../model/signIns";
import { BaseApiModule } from "./BaseApiModule";
import { AuthCache } from "./cache/AuthCache";
import { newestSignIn } from "./newestSignIn";
import { Session } from "./Session";

/** Tells the server which pages of the registration this app has. */
const SIGNUP_VERSION = 2;

/** What somebody has filled in to register. */
export interface SignupDetails {
  firstname: string;
  gender: string;
  birthyear: number;
  /** 1 to 12. */
  birthmonth: number;
  birthday: number;
  hereFor: string;
  email: string;
  password: string;
  locationid: number;
  searchorientation: number;
  hasGivenGdprConsent: boolean;
  /** The two fields for Apple are null for those who don't sign in with it. */
  appleId: string | null;
  appleRefreshToken: string | null;
  /** Path of a picture on the phone. It is uploaded once the member is signed in. */
  avatar: string | null;
}

export class SignupModule extends BaseApiModule {
  /** The choices that the pages offer. */
  static getRegistrationStepDetails() {
    return this._api({
      method: "register.getRegistrationStepDetails",
      returns: RegistrationStepDetails,
    });
  }

  /** What the server knows already of somebody who signed in with Facebook or Apple. */
  static getCompleteProfileDetails() {
    return this._api({
      method: "register.getCompleteProfileDetails",
      returns: RegistrationCompleteProfile,
      types: { signupVersion: Number },
      params: { signupVersion: SIGNUP_VERSION },
    });
  }

  static getMarketingConsentSettings() {
    return this._api({
      method: "register.getMarketingConsentSettings",
      returns: MarketingConsentResponse,
    });
  }

  /** Makes an account or, for somebody who is signed in already, completes it. */
  static async signup({ avatar, ...details }: SignupDetails, isSignedIn: boolean) {
    const answer = await newestSignIn(() =>
      this._api({
        method: isSignedIn ? "register.complete" : "register.create",
        returns: RegistrationSignupResponse,
        types: {
          firstname: String,
          gender: String,
          birthyear: Number,
          birthmonth: Number,
          birthday: Number,
          hereFor: String,
          email: String,
          password: String,
          locationid: Number,
          searchorientation: Number,
          hasavatarintent: Boolean,
          adjustid: String,
          hasGivenGdprConsent: Boolean,
          appleId: String,
          appleRefreshToken: String,
        },
        params: { ...details, hasavatarintent: avatar !== null, adjustid: "" },
      }),
    );
    if (answer?.success) {
      await Session.start(answer);
    } else if (answer?.token) {
      // The token signs the next requests, for somebody who has to prove their phone number first.
      await AuthCache.logoutToken.set(answer.token);
    }
    return answer;
  }

  static completeEmail(email: string) {
    return this._api({
      method: "register.completeEmail",
      returns: SuccessStartPage,
      types: { email: String },
      params: { email },
    });
  }
}
