import { PushNotificationModule } from "../api/PushNotificationModule";
import { Permissions } from "../core/Permissions";
import { Utils } from "../core/Utils";
import { NativePermission } from "../model/nativePermissions";
import { NativePermissionModule } from "../platform/host";
import { pushToken } from "../platform/push";
import { StatsLogger } from "./StatsLogger";

const NOTIFICATIONS = Permissions.PERMISSION_PUSHNOTIFICATIONS;

/** What the member allows this phone to show, and what the server hears of it. */
export class PushNotificationController {
  /**
   * Whether to invite the member to turn notifications on. A permission that was refused reads like
   * one that was never asked for, so only phones that tell of none at all get the invitation.
   */
  static async shouldShowRequestScreen(): Promise<boolean> {
    if (!Utils.isIos()) {
      return false;
    }
    try {
      const state = await PushNotificationController.getPermissionState();
      return (
        state === Permissions.STATUS_UNAVAILABLE &&
        !(await PushNotificationModule.getHasSeenRequestScreen())
      );
    } catch (error) {
      console.error("Could not decide whether to offer notifications", error);
      return false;
    }
  }

  /** Stores the phone's token, which the server gets with the next `register`. */
  static async registerPushNotificationToken(): Promise<void> {
    const token = Utils.isIos()
      ? await NativePermissionModule.request([NativePermission.PUSH_NOTIFICATION])
      : await pushToken();
    if (token) {
      await PushNotificationModule.setToken(token);
    }
  }

  static setHasSeenRequestScreen(): Promise<boolean> {
    return PushNotificationModule.setHasSeenRequestScreen();
  }

  static getPermissionState() {
    return Permissions.check(NOTIFICATIONS);
  }

  static async hasPermissions(): Promise<boolean> {
    return (await Permissions.check(NOTIFICATIONS)) === Permissions.STATUS_AUTHORIZED;
  }

  static async requestPermissions(): Promise<boolean> {
    return (await Permissions.request(NOTIFICATIONS)) === Permissions.STATUS_AUTHORIZED;
  }

  /** Never fails: the member's way goes on without the server's knowledge. */
  static async doPushNotificationAction(type: string): Promise<void> {
    try {
      await PushNotificationModule.doPushNotificationAction(type);
    } catch (error) {
      console.error("Could not report the action on a push message", error);
    }
  }

  static register() {
    return PushNotificationModule.register();
  }

  static release() {
    return PushNotificationModule.release();
  }

  static trackNotificationOpen(type: string) {
    return PushNotificationModule.doPushNotificationAction(type);
  }

  static trackNotificationViewed(type: string): Promise<boolean> {
    return StatsLogger.logOldGeneric("pushNotification", type);
  }
}
