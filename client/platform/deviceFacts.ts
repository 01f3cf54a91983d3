import * as Application from "expo-application";
import * as Device from "expo-device";
import { getLocales } from "expo-localization";
import * as SecureStore from "expo-secure-store";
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
  readonly manufacturer: string;
  readonly model: string;
  readonly osVersion: string;
  readonly uuid: string;
}

const DEVICE_ID_KEY = "vandu.device-id";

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

export const deviceFacts: DeviceFacts = {
  buildId: Application.nativeBuildVersion ?? "",
  buildVersion: Application.nativeApplicationVersion ?? "",
  locale: locale?.languageTag ?? "",
  country: locale?.regionCode ?? "",
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  manufacturer: Device.manufacturer ?? "",
  model: Device.modelName ?? "",
  osVersion: Device.osVersion ?? "",
  uuid: isIos() ? iosDeviceId() : Application.getAndroidId(),
};
