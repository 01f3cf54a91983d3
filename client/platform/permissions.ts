import type { PermissionResponse } from "expo";
import { Linking, type Permission, PermissionsAndroid } from "react-native";
import { IntentModule } from "./host";
import { isIos, systemVersion } from "./system";

/** Android's names come first, then those of iOS. */
export type SystemPermission =
  | "ACCESS_FINE_LOCATION"
  | "CAMERA"
  | "RECORD_AUDIO"
  | "READ_EXTERNAL_STORAGE"
  | "WRITE_EXTERNAL_STORAGE"
  | "READ_CONTACTS"
  | "LOCATION_WHEN_IN_USE"
  | "MICROPHONE"
  | "PHOTO_LIBRARY"
  | "CONTACTS"
  | "APP_TRACKING_TRANSPARENCY"
  | "SPEECH_RECOGNITION";

/**
 * "denied" may be asked again, or was never asked; "blocked" can be granted in the system's
 * settings only. A partial grant, such as of some photos, is "granted".
 */
export type PermissionStatus = "granted" | "denied" | "blocked" | "unavailable";

interface Asked {
  readonly check: Answering;
  readonly request: Answering;
}
type Answering = () => Promise<PermissionResponse>;

/**
 * From this API level on, Android has no permission for
 * the storage any more, and refuses every request for it.
 */
const NO_STORAGE_PERMISSION_LEVEL = 33;

/**
 * Finds the package that asks for a permission. It is loaded only now, not at the start of the app.
 */
async function packagePermission(name: SystemPermission): Promise<Asked | null> {
  switch (name) {
    case "CAMERA": {
      const { Camera } = await import("expo-camera");
      return {
        check: Camera.getCameraPermissionsAsync,
        request: Camera.requestCameraPermissionsAsync,
      };
    }
    case "MICROPHONE": {
      const { Camera } = await import("expo-camera");
      return {
        check: Camera.getMicrophonePermissionsAsync,
        request: Camera.requestMicrophonePermissionsAsync,
      };
    }
    case "ACCESS_FINE_LOCATION":
    case "LOCATION_WHEN_IN_USE": {
      const location = await import("expo-location");
      return {
        check: location.getForegroundPermissionsAsync,
        request: location.requestForegroundPermissionsAsync,
      };
    }
    case "PHOTO_LIBRARY": {
      const picker = await import("expo-image-picker");
      return {
        check: () => picker.getMediaLibraryPermissionsAsync(),
        request: () => picker.requestMediaLibraryPermissionsAsync(),
      };
    }
    case "CONTACTS": {
      const contacts = await import("expo-contacts");
      return { check: contacts.getPermissionsAsync, request: contacts.requestPermissionsAsync };
    }
    default:
      return null;
  }
}

function statusOf(answer: PermissionResponse): PermissionStatus {
  if (answer.granted) {
    return "granted";
  }
  return answer.canAskAgain ? "denied" : "blocked";
}

function isGrantedBySystem(name: SystemPermission): boolean {
  return name.endsWith("_EXTERNAL_STORAGE") && systemVersion() >= NO_STORAGE_PERMISSION_LEVEL;
}

/**
 * On Android, too, a package asks for the position, and accepts an approximate one. If
 * an app asks for the exact position alone, newer versions don't even show the question.
 */
const isForPackage = (name: SystemPermission) => isIos() || name === "ACCESS_FINE_LOCATION";

const androidName = (name: SystemPermission) => `android.permission.${name}` as Permission;

/** Android tells "blocked" only in answer to a request. */
export async function checkPermission(name: SystemPermission): Promise<PermissionStatus> {
  if (isForPackage(name)) {
    const permission = await packagePermission(name);
    const status = permission ? statusOf(await permission.check()) : "unavailable";
    return status === "blocked" && !isIos() ? "denied" : status;
  }
  if (isGrantedBySystem(name)) {
    return "granted";
  }
  return (await PermissionsAndroid.check(androidName(name))) ? "granted" : "denied";
}

export async function requestPermission(name: SystemPermission): Promise<PermissionStatus> {
  if (isForPackage(name)) {
    const permission = await packagePermission(name);
    return permission ? statusOf(await permission.request()) : "unavailable";
  }
  if (isGrantedBySystem(name)) {
    return "granted";
  }
  const answer = await PermissionsAndroid.request(androidName(name));
  return answer === "never_ask_again" ? "blocked" : answer;
}

export async function checkNotifications(): Promise<PermissionStatus> {
  const { getPermissionsAsync } = await import("expo-notifications");
  return statusOf(await getPermissionsAsync());
}

/** Asks for alerts, badges and sounds. */
export async function requestNotifications(): Promise<PermissionStatus> {
  const { requestPermissionsAsync } = await import("expo-notifications");
  const ios = { allowAlert: true, allowBadge: true, allowSound: true };
  return statusOf(await requestPermissionsAsync({ ios }));
}

export const HAS_APP_SETTINGS = true;

/** Opens the app's page in the system's settings. */
export async function openAppSettings(): Promise<void> {
  await (isIos() ? Linking.openSettings() : IntentModule.openSettings());
}
