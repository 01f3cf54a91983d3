import { ServerClock } from "../../model/ServerClock";
import { TranslationHelper } from "./TranslationHelper";

const MINUTE_S = 60;
const HOUR_S = 60 * MINUTE_S;
const DAY_S = 24 * HOUR_S;
const JUST_NOW_IN_STREAM_S = 5 * MINUTE_S;

const LONG_DATE: Intl.DateTimeFormatOptions = { day: "numeric", month: "long", year: "numeric" };

/** Languages whose catalogue goes by another code than their dates, or is in another script. */
const LANGUAGE_OF_DATES: { [language: string]: string } = { no: "nb", sr: "sr-Latn", tl: "fil" };

/** The month by the catalogue. */
export const monthName = (date: Date): string =>
  TranslationHelper.get(`dates.month_${date.getMonth() + 1}`);

export const twoDigits = (value: number): string => String(value).padStart(2, "0");

/**
 * Counts by the server's clock, which has set the time: by a phone's wrong one, a new message might
 * be hours old.
 */
export const secondsSince = (time: number | string | null): number =>
  (ServerClock.now() ?? Date.now()) / 1000 - Number(time);

/** How long ago a Unix time was. The kind "STREAM" also tells weeks and months. */
export function agoText(time: number | string, kind = ""): string {
  const age = secondsSince(time);
  const days = Math.floor(age / DAY_S);
  const isStream = kind === "STREAM";
  // The phone's clock may be behind the server's: what has just happened is then in the future.
  if (age <= 0 || (isStream && age < JUST_NOW_IN_STREAM_S)) {
    return TranslationHelper.get("dates.just_now");
  }
  if (age < MINUTE_S) {
    return TranslationHelper.get("dates.seconds_ago", { seconds: Math.floor(age) });
  }
  if (age < HOUR_S) {
    return TranslationHelper.get("dates.minutes_ago", { minutes: Math.floor(age / MINUTE_S) });
  }
  if (age < DAY_S) {
    return TranslationHelper.get("dates.hours_ago", { hours: Math.floor(age / HOUR_S) });
  }
  if (days < (isStream ? 7 : 8)) {
    return TranslationHelper.get("dates.days_ago", { days });
  }
  if (!isStream) {
    return TranslationHelper.get("dates.several_weeks_ago");
  }
  return days < 31
    ? TranslationHelper.get("dates.weeks_ago", { weeks: Math.floor(days / 7) })
    : TranslationHelper.get("dates.months_ago", { months: Math.floor(days / 30) });
}

/**
 * Writes dates in a language, with the years and digits of the rest of the app. Null where the
 * system can't: it may lack a rarer language, and would write English. And Android takes no other
 * calendar than the language's own: a Thai date would be 543 years ahead.
 */
export function dateWriter(
  language: string,
  options?: Intl.DateTimeFormatOptions,
): Intl.DateTimeFormat | null {
  const tag = `${language}-u-ca-gregory-nu-latn`;
  if (Intl.DateTimeFormat.supportedLocalesOf(tag).length === 0) {
    return null;
  }
  const year = new Intl.DateTimeFormat(tag, { year: "numeric" }).format(new Date(2033, 10, 22));
  return year.includes("2033") ? new Intl.DateTimeFormat(tag, options) : null;
}

/** The date with the month's name, in the order of the catalogue's language. */
export function longDate(date: Date): string {
  const [catalogue = "", region = ""] = TranslationHelper.getLocale().split("_");
  const language = LANGUAGE_OF_DATES[catalogue] ?? catalogue;
  // "ar_f" is a catalogue for women, not a region.
  const writer = dateWriter(region.length === 2 ? `${language}-${region}` : language, LONG_DATE);
  return writer?.format(date) ?? `${date.getDate()} ${monthName(date)} ${date.getFullYear()}`;
}

/** The time between two Unix times, such as "23h 59m 07s". */
export function hoursMinutesSeconds(until: number, from: number): string {
  const left = Math.max(0, Math.floor(until - from));
  return [
    twoDigits(Math.floor(left / HOUR_S)) + TranslationHelper.get("shared.hour_abbrev"),
    twoDigits(Math.floor((left % HOUR_S) / MINUTE_S)) +
      TranslationHelper.get("shared.minute_abbrev"),
    twoDigits(left % MINUTE_S) + TranslationHelper.get("shared.second_abbrev"),
  ].join(" ");
}
