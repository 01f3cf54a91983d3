import { Dimensions, I18nManager, Platform, StatusBar } from "react-native";

const OWN_SYSTEM_VERSION = Platform.OS === "android" || Platform.OS === "ios";

export type WindowSize = { readonly width: number; readonly height: number };

export function isIos(): boolean {
  return Platform.OS === "ios";
}

/** A browser answers as Android, so that no caller needs a third branch. */
export function isAndroid(): boolean {
  return !isIos();
}

/** The Android API level or the iOS major version; 0 in a browser, which has neither. */
export function systemVersion(): number {
  return OWN_SYSTEM_VERSION ? Number.parseInt(String(Platform.Version), 10) || 0 : 0;
}

export function isRightToLeft(): boolean {
  return I18nManager.getConstants().isRTL;
}

export function windowSize(): WindowSize {
  const { width, height } = Dimensions.get("window");
  return { width, height };
}

/** Null where the system tells no height: on iOS and in a browser. */
export function statusBarHeight(): number | null {
  return StatusBar.currentHeight ?? null;
}
