import { AuthApiModule } from "../api/AuthApiModule";
import { AuthCache } from "../api/cache/AuthCache";
import { ApplicationModule } from "../model/hostModules";
import { canOpenAddress } from "../platform/addresses";
import { FacebookModule } from "../platform/host";

/** A token from before may belong to another permission set, or to somebody else. */
async function logIn(permissions: readonly string[]): Promise<{ isCancelled: boolean }> {
  await ApplicationModule.EnableThirdPartySdk();
  await FacebookModule.logOut();
  return FacebookModule.logInWithPermissions(permissions);
}

async function ask(path: string): Promise<unknown> {
  const token = await FacebookModule.getCurrentAccessToken();
  if (!token) {
    throw new Error("No valid FB access token");
  }
  return FacebookModule.request(path, token.accessToken);
}

/** Signing in and sharing with Facebook. All of it fails where the host has no Facebook SDK. */
export class FacebookController {
  static readonly ALL_PERMISSIONS = [
    "user_birthday",
    "email",
    "user_photos",
    "public_profile",
    "user_gender",
  ];
  static readonly PHOTO_PERMISSIONS = ["user_photos"];
  static readonly BASIC_REGISTRATION_PERMISSIONS = ["email"];

  static isFacebookInstalled(): Promise<boolean> {
    return canOpenAddress("fb://");
  }

  /** To be followed by `logInOrRegister` with "all". */
  static fullLogin() {
    return logIn(FacebookController.ALL_PERMISSIONS);
  }

  /** To be followed by `logInOrRegister` with "basic". */
  static basicLogin() {
    return logIn(FacebookController.BASIC_REGISTRATION_PERMISSIONS);
  }

  /** Gives access to the member's photos at Facebook; signs nobody in here. */
  static photoLogin() {
    return logIn(FacebookController.PHOTO_PERMISSIONS);
  }

  static getCurrentAccessToken() {
    return FacebookModule.getCurrentAccessToken();
  }

  /** The address of the member's picture at Facebook. */
  static async getAvatarUrl(): Promise<string | null> {
    const answer = (await ask("/me/picture?redirect=false&height=10000")) as {
      data?: { url?: unknown };
    } | null;
    const url = answer?.data?.url;
    return typeof url === "string" ? url : null;
  }

  /** Whether the account is known here; signs nobody in. */
  static logInOrRegister(accesstoken: string, permissionType: "all" | "basic") {
    return AuthApiModule.logInOrRegisterByFacebook(accesstoken, permissionType);
  }

  /** Lets the member post the address; nobody tells whether they have. */
  static async share(contentUrl: string, contentDescription: string): Promise<void> {
    const link = { contentType: "link", contentUrl, contentDescription } as const;
    await ApplicationModule.EnableThirdPartySdk();
    if (!(await FacebookModule.canShowShareDialog(link))) {
      throw new Error("Facebook's share dialog can't be shown");
    }
    await FacebookModule.showShareDialog(link);
  }

  static async getHasSeenFacebookLoginSplash(): Promise<boolean> {
    return (await AuthCache.hasSeenFacebookLogin.get()) === true;
  }

  static setHasSeenFacebookLoginSplash(): Promise<boolean> {
    return AuthCache.hasSeenFacebookLogin.set(true);
  }
}
