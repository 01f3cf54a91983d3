/*
 * Translates the app's own permission names into those of the system it runs on, and passes checks
 * and requests to the platform. `check` and `request` share one path through `statusOf`, which
 * sends notifications a separate way and turns any failure into a status. The other methods go to
 * the platform directly, so their failures reach the caller.
 */
import { IntentModule } from "../platform/host";
import type { PermissionStatus, SystemPermission } from "../platform/permissions";
import * as platform from "../platform/permissions";
import { isIos } from "../platform/system";

/** The system's name for each permission of the app. Those that are missing don't exist there. */
const ANDROID_NAMES = new Map<string, SystemPermission>([
  ["location", "ACCESS_FINE_LOCATION"],
  ["camera", "CAMERA"],
  ["microphone", "RECORD_AUDIO"],
  ["photo", "WRITE_EXTERNAL_STORAGE"],
  ["contacts", "READ_CONTACTS"],
  ["storage", "WRITE_EXTERNAL_STORAGE"],
]);

/**
 * "storage" has no counterpart here, so on iOS its status is "denied". On Android the same goes
 * for tracking and speech recognition.
 */
const IOS_NAMES = new Map<string, SystemPermission>([
  ["location", "LOCATION_WHEN_IN_USE"],
  ["camera", "CAMERA"],
  ["microphone", "MICROPHONE"],
  ["photo", "PHOTO_LIBRARY"],
  ["contacts", "CONTACTS"],
  ["AppTrackingTransparency", "APP_TRACKING_TRANSPARENCY"],
  ["speechRecognition", "SPEECH_RECOGNITION"],
]);

/**
 * The caller passes in the two functions to use, which is the whole difference between checking
 * and requesting.
 */
async function statusOf(
  permission: string,
  askForNotifications: () => Promise<PermissionStatus>,
  ask: (permission: SystemPermission) => Promise<PermissionStatus>,
): Promise<PermissionStatus> {
  // Each `await` inside the `try` is needed: a promise returned without it would reject outside,
  // past the `catch`. The conversion can throw too, and ends up there as well.
  try {
    return permission === Permissions.PERMISSION_PUSHNOTIFICATIONS
      ? await askForNotifications()
      : await ask(Permissions.convertPermissionToPlatformPermission(permission));
  } catch (error) {
    console.warn(`No answer about the permission "${permission}"`, error);
    return Permissions.STATUS_UNDETERMINED;
  }
}

/** The only way to the phone's permissions. The names are the app's own. */
export class Permissions {
  static readonly PERMISSION_LOCATION = "location";
  static readonly PERMISSION_CAMERA = "camera";
  static readonly PERMISSION_MICROPHONE = "microphone";
  static readonly PERMISSION_PHOTOS = "photo";
  static readonly PERMISSION_CONTACTS = "contacts";
  static readonly PERMISSION_STORAGE = "storage";
  static readonly PERMISSION_APP_TRACKING_TRANSPARENCY = "AppTrackingTransparency";
  static readonly PERMISSION_SPEECH_RECOGNITION = "speechRecognition";
  /**
   * Has no entry in either map; `statusOf` must compare with it before converting.
   */
  static readonly PERMISSION_PUSHNOTIFICATIONS = "notification";
  /**
   * From here to `receiveSms` no name has an entry in either map. Checking or requesting one logs
   * a warning and gives "denied" without asking the system.
   */
  static readonly PERMISSION_EVENTS = "event";
  static readonly PERMISSION_BLUETOOTH = "bluetooth";
  static readonly PERMISSION_REMINDERS = "reminder";
  static readonly PERMISSION_BACKGROUND_REFRESH = "backgroundRefresh";
  static readonly PERMISSION_MEDIA_LIBRARY = "mediaLibrary";
  static readonly PERMISSION_MOTION_ACTIVITY = "motion";
  static readonly PERMISSION_PHONECALL = "callPhone";
  static readonly PERMISSION_READSMS = "readSms";
  static readonly PERMISSION_RECEIVESMS = "receiveSms";

  static readonly STATUS_AUTHORIZED = "granted";
  /** Also stands for any failure. Phones don't tell a refusal from a permission never asked for. */
  static readonly STATUS_UNDETERMINED = "denied";
  /**
   * The same text as `STATUS_UNDETERMINED`, so comparing a status can't tell the two apart.
   */
  static readonly STATUS_TEMPORARLY_DENIED = "denied";
  /** Only the system's settings can grant it. */
  static readonly STATUS_PERMANENTLY_DENIED = "blocked";
  static readonly STATUS_UNAVAILABLE = "unavailable";

  /** Never fails, and never asks the member. */
  static check(permission: string): Promise<PermissionStatus> {
    return statusOf(permission, platform.checkNotifications, platform.checkPermission);
  }

  /** Never fails. Asks the member where the system still lets the app ask. */
  static request(permission: string): Promise<PermissionStatus> {
    return statusOf(permission, platform.requestNotifications, platform.requestPermission);
  }

  /**
   * Unlike `check`, this passes a rejection on to the caller.
   */
  static checkNotifications(): Promise<PermissionStatus> {
    return platform.checkNotifications();
  }

  static requestNotifications(): Promise<PermissionStatus> {
    return platform.requestNotifications();
  }

  static async canOpenSettings(): Promise<boolean> {
    return platform.HAS_APP_SETTINGS;
  }

  static openSettings(): Promise<void> {
    return platform.openAppSettings();
  }

  static async openAppNotificationSettings(): Promise<void> {
    // On iOS this resolves without having opened anything.
    if (!isIos()) {
      await IntentModule.openAppNotificationSettings();
    }
  }

  /**
   * Throws for a name that the current system's map lacks. On Android "photo" and "storage" both
   * give `WRITE_EXTERNAL_STORAGE`, so they share one answer.
   */
  static convertPermissionToPlatformPermission(permission: string): SystemPermission {
    const name = (isIos() ? IOS_NAMES : ANDROID_NAMES).get(permission);
    if (!name) {
      throw new Error("Could not convert permission");
    }
    return name;
  }
}
