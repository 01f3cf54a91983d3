import * as Application from "expo-application";
import * as Device from "expo-device";
import { getLocales } from "expo-localization";
import * as SecureStore from "expo-secure-store";
import { initialWindowMetrics } from "react-native-safe-area-context";
import { randomId } from "./randomId";
import { isIos } from "./system";

/** What the phone or the browser tells about itself; read once, when the app loads. */
export interface DeviceFacts {
  readonly buildId: string;
  readonly buildVersion: string;
  /** As the device reports it, such as en-US; empty when it reports none. */
  readonly locale: string;
  readonly country: string;
  readonly isTablet: boolean;
  /** Only on iPhones: the camera reaches into the screen. */
  readonly hasNotch: boolean;
  /** Only on iPhones: a bar at the lower end of the screen takes the place of the home button. */
  readonly hasHomebar: boolean;
  readonly manufacturer: string;
  readonly model: string;
  readonly osVersion: string;
  readonly uuid: string;
}

const DEVICE_ID_KEY = "vandu.device-id";
/** In layout units. Without a notch, less of the screen's top is covered. */
const LEAST_NOTCH_HEIGHT = 40;

/** iOS tells apps no lasting id: a random one in the keychain survives even a new installation. */
function iosDeviceId(): string {
  const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };
  try {
    const stored = SecureStore.getItem(DEVICE_ID_KEY, options);
    if (stored) {
      return stored;
    }
    const id = randomId();
    SecureStore.setItem(DEVICE_ID_KEY, id, options);
    return id;
  } catch (error) {
    console.warn("The device id can't be kept", error);
    return randomId();
  }
}

const locale = getLocales()[0];
const covered = isIos() ? initialWindowMetrics?.insets : undefined;

export const deviceFacts: DeviceFacts = {
  buildId: Application.nativeBuildVersion ?? "",
  buildVersion: Application.nativeApplicationVersion ?? "",
  locale: locale?.languageTag ?? "",
  country: locale?.regionCode ?? "",
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  hasNotch: (covered?.top ?? 0) >= LEAST_NOTCH_HEIGHT,
  hasHomebar: (covered?.bottom ?? 0) > 0,
  manufacturer: Device.manufacturer ?? "",
  model: Device.modelName ?? "",
  osVersion: Device.osVersion ?? "",
  uuid: isIos() ? iosDeviceId() : Application.getAndroidId(),
};
