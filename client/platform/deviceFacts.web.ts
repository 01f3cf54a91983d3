/*
 * Collects what a browser tells about itself, once when the module loads. The user agent gives
 * name and version, the language gives the country, and the id comes from the site's storage.
 * Fixed values fill in what isn't looked up.
 */
import type { DeviceFacts } from "./deviceFacts";
import { hostPage } from "./hostPage";
import { randomId } from "./randomId";

const DEVICE_ID_KEY = "vandu.device-id";

/** The order counts: the user agent of a browser also names some of those that follow. */
const BROWSERS: readonly [name: string, version: RegExp][] = [
  ["Edge", /Edg(?:A|iOS)?\/([\d.]+)/],
  ["Opera", /OPR\/([\d.]+)/],
  ["Samsung Internet", /SamsungBrowser\/([\d.]+)/],
  ["Firefox", /(?:Firefox|FxiOS)\/([\d.]+)/],
  ["Chrome", /(?:Chrome|CriOS)\/([\d.]+)/],
  ["Safari", /Version\/([\d.]+).*Safari/],
];

function browserOf(userAgent: string): { name: string; version: string } {
  for (const [name, version] of BROWSERS) {
    // The first pattern that finds a version wins: with both "Chrome/120.0" and "Edg/120.0" in the
    // user agent, the answer is Edge.
    const found = version.exec(userAgent)?.[1];
    if (found) {
      return { name, version: found };
    }
  }
  return { name: "Browser", version: "" };
}

function deviceId(): string {
  try {
    const stored = localStorage.getItem(DEVICE_ID_KEY);
    if (stored) {
      return stored;
    }
    // If storing fails, the id lasts only until the next load.
    const id = randomId();
    localStorage.setItem(DEVICE_ID_KEY, id);
    return id;
  } catch {
    // The member doesn't let this site store anything.
    return randomId();
  }
}

function countryOf(locale: string): string {
  try {
    // A locale without a region gets its likeliest one: "en" becomes en-Latn-US and gives US. An
    // invalid tag throws.
    return new Intl.Locale(locale).maximize().region ?? "";
  } catch {
    return "";
  }
}

const browser = browserOf(navigator.userAgent);

export const deviceFacts: DeviceFacts = {
  buildId: hostPage.buildId ?? "1",
  buildVersion: hostPage.buildVersion ?? "1.0.0",
  locale: navigator.language ?? "",
  country: countryOf(navigator.language),
  isTablet: false,
  hasNotch: false,
  hasHomebar: false,
  manufacturer: "Browser",
  model: browser.name,
  osVersion: browser.version,
  uuid: deviceId(),
};
