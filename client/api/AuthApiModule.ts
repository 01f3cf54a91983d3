import { NativeError } from "../model/NativeError";
import { GenericApiSuccessResponse } from "../model/results";
import { LoginOrRegisterByFacebookResponse, LoginSuccess, Startpage } from "../model/signIns";
import { AuthModule } from "../platform/host";
import { BaseApiModule } from "./BaseApiModule";
import { AuthCache } from "./cache/AuthCache";
import { CacheHelper } from "./cache/CacheHelper";
import { UnsentTexts } from "./cache/UnsentTexts";
import { callServer, type FieldTypes, type ServerCall } from "./callServer";
import { giveUpSignIns, newestSignIn } from "./newestSignIn";
import { PushNotificationModule } from "./PushNotificationModule";
import { Session } from "./Session";
import { setLoggedIn } from "./store/flags";

/** What Apple tells of a member who signs in with it. */
export interface AppleSignIn {
  userIdentifier: string;
  identityToken: string;
  authorisationCode: string;
  nonce: string;
  realUserStatus: number;
  firstName: string | null;
  lastName: string | null;
  email: string | null;
}

/**
 * Calls the service outside of any session. Within one, the sign-in would fail together with any
 * other call that is refused because the tokens have just been deleted.
 */
function signIn<Types extends FieldTypes>(
  call: Omit<ServerCall<typeof LoginSuccess, Types>, "returns">,
): Promise<LoginSuccess | null> {
  return newestSignIn(async () => {
    await Session.end();
    return callServer({ ...call, returns: LoginSuccess });
  });
}

/** Signing in and out. Every sign-in starts from a phone on which nobody is signed in. */
export class AuthApiModule extends BaseApiModule {
  static async logInByUserPass(email: string, password: string, reactivate = false, adjustId = "") {
    const login = await signIn({
      method: "auth.logInByUserPass",
      types: { email: String, password: String, reactivate: Boolean, adjustId: String },
      params: { email, password, reactivate, adjustId },
    });
    if (login?.success) {
      await Session.start(login);
      await AuthCache.lastLoginEmail.set(email);
    } else {
      await this.keepForNextStep(login);
    }
    return login;
  }

  static async logInByUserPassHash(email: string, hash: string, reactivate = false) {
    const login = await signIn({
      method: "auth.logInByUserPass",
      types: { email: String, hash: String, reactivate: Boolean },
      params: { email, hash, reactivate },
    });
    await this.startUnfinished(login);
    await AuthCache.lastLoginEmail.set(email);
    return login;
  }

  /** Takes the keys of a link, or those that the host hands over. */
  static async loginByAutoLoginToken(lk: string, rk: string) {
    const login = await signIn({
      method: "auth.loginByAutoLoginToken",
      types: { lk: String, rk: String },
      params: { lk, rk },
    });
    await this.startUnfinished(login);
    return login;
  }

  /** Asks whether a Facebook account is known here; signs nobody in. */
  static logInOrRegisterByFacebook(accesstoken: string, permissionType: string) {
    return this._api({
      method: "auth.logInOrRegisterByFacebook",
      returns: LoginOrRegisterByFacebookResponse,
      types: { accesstoken: String, permissionType: String },
      params: { accesstoken, permissionType },
    });
  }

  static async logInByFacebook(
    accesstoken: string,
    adjustid: string,
    permissionType: string,
    userData: { [name: string]: unknown } | null,
    hasGivenGdprConsent: boolean,
  ) {
    const login = await signIn({
      method: "auth.logInByFacebook",
      types: {
        accesstoken: String,
        adjustid: String,
        permissionType: String,
        userData: Object,
        hasGivenGdprConsent: Boolean,
      },
      params: { accesstoken, adjustid, permissionType, userData, hasGivenGdprConsent },
    });
    await this.startByPartner(login);
    return login;
  }

  static async loginByApple(details: AppleSignIn) {
    const login = await signIn({
      method: "auth.loginByApple",
      types: {
        userIdentifier: String,
        identityToken: String,
        authorisationCode: String,
        nonce: String,
        realUserStatus: Number,
        firstName: String,
        lastName: String,
        email: String,
      },
      params: details,
    });
    await this.startByPartner(login);
    return login;
  }

  /** Shows Apple's own dialog; its outcome reaches the host. */
  static startSignInWithApple(): void {
    AuthModule.startSignInWithApple().catch((error) => {
      console.error("The host could not start Sign in with Apple", error);
    });
  }

  /** The path that a member should see first. */
  static getStartPage() {
    return this._api({ method: "auth.getStartPage", returns: Startpage, isUrgent: true });
  }

  static async forgotPassword(email: string): Promise<boolean> {
    const answer = await this._api({
      method: "auth.recoverpassword",
      returns: GenericApiSuccessResponse,
      types: { email: String },
      params: { email },
    });
    return answer?.success === true;
  }

  /** Whether somebody is signed in; the store follows. */
  static async hasLoginToken(): Promise<boolean> {
    // A sign-out under way has not deleted the token yet.
    await Session.now();
    const hasToken = Boolean(await AuthCache.loginToken.get());
    setLoggedIn(hasToken);
    return hasToken;
  }

  /** For people who leave before their account is complete. It may be signed in already. */
  static async clearLoginTokens(): Promise<void> {
    giveUpSignIns();
    await ((await this.hasLoginToken()) ? Session.leave() : Session.end());
  }

  /** Fails, and leaves the member signed in, when the phone would go on getting their messages. */
  static async logout() {
    const session = await Session.now();
    const texts = new UnsentTexts();
    try {
      await PushNotificationModule.release();
    } catch (error) {
      // Another try would be refused, too, and nobody may be locked in a blocked account.
      if (session.isCurrent && !(error instanceof NativeError)) {
        throw error;
      }
      console.error("The server refused to release the push registration", error);
    }
    const answer = await this.tellLogout();
    await CacheHelper.purge();
    giveUpSignIns();
    await Session.end(texts);
    return answer;
  }

  private static async tellLogout() {
    try {
      return await this._api({
        method: "Auth.logout",
        returns: GenericApiSuccessResponse,
        isUrgent: true,
      });
    } catch (error) {
      console.error("The server did not hear of the sign-out", error);
      return GenericApiSuccessResponse.fromJson({ success: false });
    }
  }

  /** Starts the session even without `success`: then the member completes their account first. */
  private static async startUnfinished(login: LoginSuccess | null): Promise<void> {
    if (login) {
      await Session.start(login);
    }
  }

  private static async startByPartner(login: LoginSuccess | null): Promise<void> {
    if (login?.success) {
      await Session.start(login);
      await AuthCache.lastLoginEmail.delete();
    } else {
      await this.keepForNextStep(login);
    }
  }

  /** The token tells the server who it is that registers next, or proves a phone number. */
  private static async keepForNextStep(login: LoginSuccess | null): Promise<void> {
    if (login?.token) {
      await AuthCache.logoutToken.set(login.token);
    }
  }
}
