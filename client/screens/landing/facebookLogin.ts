import { FacebookController } from "../../controllers/FacebookController";
import { Utils } from "../../core/Utils";
import { LoginFailure } from "./loginFailures";

/** Empty when the member has changed their mind. */
interface FacebookAnswer {
  readonly accessToken?: string;
  readonly failure?: number;
}

/** Lets the member log in at Facebook. */
export async function askFacebook(): Promise<FacebookAnswer> {
  try {
    const { isCancelled } = await FacebookController.fullLogin();
    if (isCancelled) {
      return {};
    }
    const token = await FacebookController.getCurrentAccessToken();
    return token?.accessToken
      ? { accessToken: token.accessToken }
      : { failure: LoginFailure.NO_FACEBOOK_TOKEN };
  } catch (error) {
    console.error("Could not log in at Facebook", error);
    return { failure: LoginFailure.NO_FACEBOOK };
  }
}

/** The member's picture at Facebook, if the start page is one that asks them for a picture. */
export async function readAvatarFor(startPage: string): Promise<{ readonly avatar?: string }> {
  if (!Utils.isCompleteProfilePage(startPage)) {
    return {};
  }
  try {
    const avatar = await FacebookController.getAvatarUrl();
    return avatar ? { avatar } : {};
  } catch (error) {
    console.error("Could not read the member's picture at Facebook", error);
    return {};
  }
}
