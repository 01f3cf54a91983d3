import { Success } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { PushNotificationCache } from "./cache/PushNotificationCache";
import { Session } from "./Session";

/** Ties this phone to the member's account, so that their messages reach it. */
export class PushNotificationModule extends BaseApiModule {
  static async register() {
    await Session.released;
    return this.sendToken("pushnotifications.register");
  }

  /** The token stays on the phone for the next member. */
  static release() {
    return this.sendToken("pushnotifications.release");
  }

  /** Reports that the member has opened a push message of this type or acted on it. */
  static doPushNotificationAction(type: string) {
    return this._api({
      method: "pushnotifications.doAction",
      returns: Success,
      types: { type: String },
      params: { type },
    });
  }

  static setToken(token: string): Promise<boolean> {
    return PushNotificationCache.token.set(token);
  }

  static async getHasSeenRequestScreen(): Promise<boolean> {
    return (await PushNotificationCache.hasSeenRequestScreen.get()) !== null;
  }

  static setHasSeenRequestScreen(): Promise<boolean> {
    return PushNotificationCache.hasSeenRequestScreen.set(true);
  }

  private static async sendToken(method: string) {
    const deviceid = await PushNotificationCache.token.get();
    if (deviceid === null) {
      return Success.fromJson({ success: false });
    }
    return this._api({
      method,
      returns: Success,
      types: { deviceid: String },
      params: { deviceid },
      isUrgent: true,
    });
  }
}
