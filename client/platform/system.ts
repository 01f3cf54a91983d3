import { Dimensions, I18nManager, Platform, StatusBar } from "react-native";

/** On a large browser window the app stands in a column as wide as a big phone. */
const COLUMN_WIDTH = 480;

/** The smallest size that a finger hits without aiming, in layout units. */
export const LEAST_TARGET = 44;

const inBrowser = Platform.OS === "web";

export interface WindowSize {
  readonly width: number;
  readonly height: number;
}

export function isIos(): boolean {
  return Platform.OS === "ios";
}

/** A browser answers as Android, so that no caller needs a third branch. */
export function isAndroid(): boolean {
  return !isIos();
}

/** The Android API level or the iOS major version; 0 in a browser, which has neither. */
export function systemVersion(): number {
  return inBrowser ? 0 : Number.parseInt(String(Platform.Version), 10) || 0;
}

let triedDirection: boolean | undefined;

export function isRightToLeft(): boolean {
  return triedDirection ?? I18nManager.getConstants().isRTL;
}

/** The app is laid out left to right whatever the language; it mirrors some pictures by itself. */
export function keepLayoutLeftToRight(): void {
  I18nManager.allowRTL(false);
}

/** For the kit page. The app itself follows the system. */
export function tryRightToLeft(isOn: boolean): void {
  triedDirection = isOn;
}

/** The size that the app has for itself. */
export function windowSize(): WindowSize {
  const { width, height } = Dimensions.get("window");
  return { width: inBrowser ? Math.min(width, COLUMN_WIDTH) : width, height };
}

/** Null where the system tells no height: on iOS and in a browser. */
export function statusBarHeight(): number | null {
  return StatusBar.currentHeight ?? null;
}
