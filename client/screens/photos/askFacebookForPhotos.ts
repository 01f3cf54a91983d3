import { FacebookController } from "../../controllers";

/** Empty when the member has changed their mind. */
interface FacebookAnswer {
  readonly accessToken?: string;
  /** The key of the text that tells the member what went wrong. */
  readonly problem?: string;
}

/** Lets the member log in at Facebook, only to read their photos there. */
export async function askFacebookForPhotos(): Promise<FacebookAnswer> {
  try {
    const { isCancelled } = await FacebookController.photoLogin();
    if (isCancelled) {
      return {};
    }
    const token = await FacebookController.getCurrentAccessToken();
    return token?.permissions.includes("user_photos")
      ? { accessToken: token.accessToken }
      : { problem: "socialprofile.screen_uploadphotoselector_nopermission" };
  } catch (error) {
    console.error("Could not log in at Facebook", error);
    return { problem: "paywall.dialog_error_title" };
  }
}
