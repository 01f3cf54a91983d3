import { type XSellDestination as Destination, XSellDestination } from "../model/crossSells";
import { ApplicationConstants, DeviceConstants } from "../platform/constants";
import { ApplicationModule } from "../platform/host";
import * as system from "../platform/system";
import { agoText, hoursMinutesSeconds, longDate, twoDigits } from "./texts/dateTexts";

const SMALL_DEVICE_HEIGHT = 750;
const HOME_BAR_HEIGHT = 20;
const NOTCH_HEIGHT = 44;
const IOS_STATUS_BAR_HEIGHT = 20;
const ANDROID_STATUS_BAR_HEIGHT = 24;
const TRANSLUCENT_STATUS_BAR_LEVEL = 21;
const STYLED_STATUS_BAR_LEVEL = 23;
const SIGN_IN_WITH_APPLE_VERSION = 13;

/** How far the shape of a photo may be from that of its frame and still fill it. */
const COVER_TOLERANCE = 1.3;

const HASH_CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
const IPHONES_WITH_NOTCH = ["iPhone X", "iPhone XS", "iPhone XS Max", "iPhone XR"];

/** The server's number of each destination is its place in this list. */
const CROSS_SELLS: readonly Destination[] = [
  XSellDestination.DESTINATION_NONE,
  XSellDestination.DESTINATION_QEL,
  XSellDestination.DESTINATION_ORNU,
  XSellDestination.DESTINATION_YVRA,
];

function isObject(value: unknown): value is { readonly [key: string]: unknown } {
  return typeof value === "object" && value !== null;
}

const nameOfSystem = () => (system.isIos() ? "iOS" : "Android");
const nameOfDeviceKind = () => (DeviceConstants.isTablet ? "tablet" : "phone");

function nameOfApp(): string {
  const { buildId, buildVersion } = ApplicationConstants;
  return `Vandu ${nameOfSystem()} Native ${buildId} (${buildVersion})`;
}

/** Small helpers that every part of the app shares. */
export class Utils {
  static readonly IPHONEX_DEVICE = "IPHONEX";

  // Values

  static jsonParse(text: string): unknown {
    return JSON.parse(text);
  }

  static jsonStringify(value: unknown): string {
    return JSON.stringify(value) ?? "null";
  }

  static objectMerge<Fields extends object>(...records: Fields[]): Fields {
    return Object.assign({}, ...records);
  }

  /** Copies a list by way of JSON: callbacks, and whatever else JSON can't hold, are lost. */
  static cloneArrayOfObjects<Element>(list: readonly Element[]): Element[] {
    return JSON.parse(JSON.stringify(list));
  }

  static inArray(value: unknown, list: readonly unknown[]): boolean {
    return list.includes(value);
  }

  /** The elements of the first list that the second one lacks. */
  static arrayDiff<Element>(list: readonly Element[], other: readonly unknown[]): Element[] {
    return list.filter((element) => !other.includes(element));
  }

  static objectContains(record: object, part: object): boolean {
    const fields = new Map(Object.entries(record));
    return Object.entries(part).every(
      ([key, value]) => fields.has(key) && Utils.equalDeep(fields.get(key), value),
    );
  }

  /** A record equals any other that has all of its fields; what only the second has is not read. */
  static equalDeep(a: unknown, b: unknown): boolean {
    if (a === b || !isObject(a) || !isObject(b)) {
      return a === b;
    }
    if (Array.isArray(a) || Array.isArray(b)) {
      return (
        Array.isArray(a) &&
        Array.isArray(b) &&
        a.length === b.length &&
        a.every((element, index) => Utils.equalDeep(element, b[index]))
      );
    }
    return Object.keys(a).every((key) => Object.hasOwn(b, key) && Utils.equalDeep(a[key], b[key]));
  }

  static isPromise(value: unknown): value is PromiseLike<unknown> {
    return isObject(value) && typeof value.then === "function";
  }

  /** Swaps keys and values. The last key wins where values are equal. */
  static object_flip(record: { readonly [key: string]: string | number }): {
    [value: string]: string;
  } {
    return Object.fromEntries(Object.entries(record).map(([key, value]) => [value, key]));
  }

  static toXSellEnum(id: unknown): Destination {
    const destination = typeof id === "number" ? CROSS_SELLS[id] : undefined;
    return destination ?? XSellDestination.DESTINATION_NONE;
  }

  static toXSellId(destination: Destination | null): number {
    return destination === null ? 0 : Math.max(0, CROSS_SELLS.indexOf(destination));
  }

  static isCompleteProfilePage(path: string): boolean {
    return path.includes("completeprofile");
  }

  // Chance

  static generateRandomhash(length = 10): string {
    return Array.from({ length }, () =>
      HASH_CHARACTERS.charAt(Math.floor(Math.random() * HASH_CHARACTERS.length)),
    ).join("");
  }

  /** Shuffles the list itself. */
  static shuffle<Element>(list: Element[]): Element[] {
    for (let last = list.length - 1; last > 0; last--) {
      const picked = Math.floor(Math.random() * (last + 1));
      [list[last], list[picked]] = [list[picked] as Element, list[last] as Element];
    }
    return list;
  }

  /** The lowest and the highest number come up half as often as those between. */
  static getRandom(minimum: number, maximum: number): number {
    return Math.round(minimum + Math.random() * (maximum - minimum));
  }

  // Time

  static getCurrentTimestamp(): number {
    return Utils.dateToUnixTimestamp(new Date());
  }

  static dateToUnixTimestamp(date: Date): number {
    return Math.floor(date.getTime() / 1000);
  }

  static sleep(milliseconds: number): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, milliseconds));
  }

  /**
   * Without `immediate` the action runs once, when a burst of calls has been over for the given
   * time. With it the action runs on the first call of a burst, and the others are dropped.
   */
  static debounce<Arguments extends unknown[]>(
    action: (...values: Arguments) => void,
    waitMs: number,
    immediate = false,
  ): (...values: Arguments) => void {
    let timer: ReturnType<typeof setTimeout> | undefined;
    return (...values) => {
      const startsBurst = timer === undefined;
      clearTimeout(timer);
      timer = setTimeout(() => {
        timer = undefined;
        if (!immediate) {
          action(...values);
        }
      }, waitMs);
      if (immediate && startsBurst) {
        action(...values);
      }
    };
  }

  // Texts

  static formatCounter(count: number): number | string {
    return count < 999 ? count : `${(count / 1000).toFixed(1)}K`;
  }

  /** Minutes and seconds; from an hour on the minutes go beyond 59. */
  static formatMMSS(seconds: number): string {
    const whole = Math.max(0, Math.floor(seconds));
    return `${twoDigits(Math.floor(whole / 60))}:${twoDigits(whole % 60)}`;
  }

  static dateFormatAgo(time: number | string, kind?: string): string {
    return agoText(time, kind);
  }

  static dateFormatByLocale(date: Date): string {
    return longDate(date);
  }

  static dateDifferenceInHmsFormat(time: number, from = Utils.getCurrentTimestamp()): string {
    return hoursMinutesSeconds(time, from);
  }

  /** How the app names itself to its own web pages. */
  static getUserAgent(): string {
    const { buildType } = ApplicationConstants;
    return `${nameOfApp()} (${nameOfDeviceKind()}) Native/${buildType}`;
  }

  /** How the app names itself to the paywall's pages, which know no build but the release. */
  static getWebViewUserAgent(): string {
    const { osVersion, manufacturer, model } = DeviceConstants;
    const platform = `Linux; ${nameOfSystem()} ${osVersion}`;
    const device = `${manufacturer} ${model} ${nameOfDeviceKind()}`;
    return `${nameOfApp()} Mozilla/5.0 (${platform}; ${device}) Native/release`;
  }

  // The build and the device

  static isDevelopment(): boolean {
    return ApplicationConstants.environment === "development";
  }

  static isAndroid(): boolean {
    return system.isAndroid();
  }

  static isIos(): boolean {
    return system.isIos();
  }

  /** On Android the API level. */
  static getIosVersion(): number {
    return system.systemVersion();
  }

  static majorOSVersion(): number {
    return Number.parseInt(DeviceConstants.osVersion, 10);
  }

  static hasSignInWithApple(): boolean {
    return system.isIos() && system.systemVersion() >= SIGN_IN_WITH_APPLE_VERSION;
  }

  static isDevice(kind: string): boolean {
    return (
      kind === Utils.IPHONEX_DEVICE &&
      system.isIos() &&
      IPHONES_WITH_NOTCH.includes(DeviceConstants.model)
    );
  }

  // Layout

  static isRtl(): boolean {
    return system.isRightToLeft();
  }

  static deviceWidth(): number {
    return system.windowSize().width;
  }

  static deviceHeight(): number {
    return system.windowSize().height;
  }

  static isSmallDevice(): boolean {
    return Utils.deviceHeight() < SMALL_DEVICE_HEIGHT;
  }

  static hasNotch(): boolean {
    return ApplicationModule.hasNotch;
  }

  static hasHomebarIndicator(): boolean {
    return ApplicationModule.hasHomebar;
  }

  static getSupportsAndroidTranslucentStatusBar(): boolean {
    return system.isAndroid() && system.systemVersion() >= TRANSLUCENT_STATUS_BAR_LEVEL;
  }

  static getSupportsAndroidStyleStatusBar(): boolean {
    return system.isAndroid() && system.systemVersion() >= STYLED_STATUS_BAR_LEVEL;
  }

  /** The room that the status bar takes at the top of a screen. */
  static getHeaderPadding(): number {
    if (system.isIos()) {
      return Utils.hasNotch() ? NOTCH_HEIGHT : IOS_STATUS_BAR_HEIGHT;
    }
    return Utils.getSupportsAndroidTranslucentStatusBar()
      ? (system.statusBarHeight() ?? ANDROID_STATUS_BAR_HEIGHT)
      : 0;
  }

  static getFooterPadding(): number {
    return Utils.hasHomebarIndicator() ? HOME_BAR_HEIGHT : 0;
  }

  /** Whether a photo is close enough to the shape of its frame to fill it, cut at the edges. */
  static getShouldPhotoCover(
    frameWidth: number | null | undefined,
    frameHeight: number | null | undefined,
    photoWidth: number | null | undefined,
    photoHeight: number | null | undefined,
  ): boolean {
    if (!frameWidth || !frameHeight || !photoWidth || !photoHeight) {
      return false;
    }
    const frame = frameWidth / frameHeight;
    const photo = photoWidth / photoHeight;
    return photo > frame / COVER_TOLERANCE && photo < frame * COVER_TOLERANCE;
  }
}
