import { cutText } from "./cutText";
import { monthName, secondsSince } from "./dateTexts";
import { mapEmoticons } from "./emoticons";
import { decodeNamedEntities } from "./markup";
import { pluralForm } from "./plurals";
import { TranslationHelper } from "./TranslationHelper";
import { NOT_GIVEN, readField } from "./template";

const MINUTE_S = 60;
const HOUR_S = 3600;
const DAY_S = 86_400;
const MONTH_S = 30 * DAY_S;
const YEAR_S = 365 * DAY_S;

/** Seconds since 1970, as a number or as text: the server sends both. */
type UnixTime = number | string | null;

const GENDERS: readonly unknown[] = ["MALE", "FEMALE", "UNKNOWN"];

/** Stands for a tag while a text is measured; the private character occurs in no real text. */
const TAG_MARK = "\ue000";

const XML_ENTITIES = new Map([
  ["&", "&amp;"],
  ["<", "&lt;"],
  [">", "&gt;"],
  ['"', "&quot;"],
  ["'", "&apos;"],
  ["\u201c", "&ldquo;"],
  ["\u201d", "&rdquo;"],
]);

function toDate(time: UnixTime): Date {
  return new Date(Number(time) * 1000);
}

/** Milliseconds since 1970, a text like "2020-01-05 07:08:09", or seconds since 1970 as text. */
function readDate(date: number | string): Date {
  if (typeof date === "number") {
    return new Date(date);
  }
  // A day without a time would be read as one in Greenwich, and end earlier or later here.
  const [, day, time = "00:00"] = /^(\d{4}-\d\d-\d\d)(?:[ T](.+))?$/.exec(date) ?? [];
  return day ? new Date(`${day}T${time}`) : toDate(date);
}

/** How names, numbers and times are written. Texts call these functions by name. */
export class ViewHelper {
  /** `who` is a member's record or a gender. */
  static gender(who: unknown, male: string, female: string): string {
    const gender = GENDERS.includes(who) ? who : readField(who, "gender");
    if (gender === NOT_GIVEN || gender === null || gender === undefined) {
      console.error(`incorrect value[${who}] for gender viewHelper`);
      return male;
    }
    return String(gender).toUpperCase() === "FEMALE" ? female : male;
  }

  /** The form that fits the count in the member's language, with the count for its "%d". */
  static plural(count: number | string | null, ...forms: string[]): string {
    const number = Number(count);
    const form = forms[pluralForm(TranslationHelper.getLocale(), number)] ?? forms[1];
    if (form === undefined) {
      throw new Error(`No plural form for ${number}`);
    }
    return form.replace("%d", String(number));
  }

  static ucfirst(text: string): string {
    return text.charAt(0).toUpperCase() + text.slice(1);
  }

  static strtolower(text: string): string {
    return text.toLowerCase();
  }

  /** By the rules of the member's language: a Turkish "i" keeps its dot. */
  static strtoupper(text: string): string {
    const [language] = TranslationHelper.getLocale().split("_");
    return text.toLocaleUpperCase(language);
  }

  static numberformat(
    number: number | string,
    decimalSeparator: string,
    thousandsSeparator: string,
    withDecimals: boolean,
  ): string {
    const value = Number(number) || 0;
    const [whole = "", decimals = ""] = Math.abs(value).toFixed(2).split(".");
    const grouped = whole.replace(/\B(?=(?:\d{3})+$)/g, () => thousandsSeparator);
    return (value < 0 ? "-" : "") + grouped + (withDecimals ? decimalSeparator + decimals : "");
  }

  /** The clock time, "HH:MM:SS". */
  static dateformat(time: number | string): string {
    const date = readDate(time);
    return [date.getHours(), date.getMinutes(), date.getSeconds()]
      .map(ViewHelper.addLeadingZero)
      .join(":");
  }

  /** "smart" writes two decimals, and none where they would be zeros. */
  static round(value: number | string, precision: number | "smart" = 0): number | string {
    const number = Number(value);
    if (precision !== "smart") {
      return number.toFixed(precision);
    }
    const whole = Math.round(number);
    const rounded = number.toFixed(2);
    return rounded === whole.toFixed(2) ? whole : rounded;
  }

  static modulo(a: number, b: number): number {
    return a % b;
  }

  static age(birthDate: number | string): number {
    const birth = readDate(birthDate);
    const today = new Date();
    const months = today.getMonth() - birth.getMonth();
    const hadBirthday = months > 0 || (months === 0 && today.getDate() >= birth.getDate());
    return today.getFullYear() - birth.getFullYear() - (hadBirthday ? 0 : 1);
  }

  /** Shortens marked-up text without cutting a tag in two: each tag counts as three characters. */
  static ellipse(text: string, maximum: number): string {
    const tags: string[] = [];
    let short = text
      .replaceAll("\n", "")
      .replace(/<\w+[^>]*>/g, (tag) => `${TAG_MARK}${tags.push(tag) - 1}]`);
    if (short.length > maximum) {
      const opens = (position: number) => /[[\ue000]/.test(short.charAt(position));
      const dropped = [1, 2].find((count) => opens(maximum - count)) ?? 0;
      short = `${cutText(short, maximum - dropped)}…`;
    }
    return short.replace(/\ue000(\d*)(\]?)/g, (_mark, index, isWhole) =>
      isWhole ? (tags[index] ?? "") : "",
    );
  }

  static ifthen<Value>(condition: unknown, yes: Value, no: Value): Value {
    return condition === true ? yes : no;
  }

  /** How long ago, in words. In the mode "month" anything older than that is not counted. */
  static ago(time: UnixTime, short = false, mode = "month"): string {
    const seconds = secondsSince(time);
    const suffix = short ? "_short" : "";
    const inUnits = (unit: string, length: number) =>
      TranslationHelper.get(`dates.${unit}_ago${suffix}`, { [unit]: Math.round(seconds / length) });

    if (seconds < MINUTE_S) {
      return TranslationHelper.get(short ? "dates.now_short" : "dates.just_now");
    }
    if (seconds < HOUR_S) {
      return inUnits("minutes", MINUTE_S);
    }
    if (seconds < DAY_S) {
      return inUnits("hours", HOUR_S);
    }
    if (mode === "month" && seconds > MONTH_S) {
      return TranslationHelper.get("dates.over_a_month");
    }
    if (seconds < YEAR_S) {
      return inUnits("days", DAY_S);
    }
    return inUnits("years", YEAR_S);
  }

  /** When a message of a conversation was written. */
  static formatDateTimeConversation(time: UnixTime): string {
    const seconds = secondsSince(time);
    const date = toDate(time);
    const hours = ViewHelper.addLeadingZero(date.getHours());
    const minutes = ViewHelper.addLeadingZero(date.getMinutes());

    if (seconds < MINUTE_S) {
      return TranslationHelper.get("dates.just_now");
    }
    if (seconds < DAY_S) {
      return `${hours}:${minutes}`;
    }
    if (seconds < 2 * DAY_S) {
      return TranslationHelper.get("dates.yesterday_at", { hours, minutes });
    }
    const day = `${date.getDate()} ${monthName(date)}`;
    const year = date.getFullYear();
    return year === new Date().getFullYear() ? day : `${day} ${year}`;
  }

  /** "January 5, 2020" */
  static dateFromTimestamp(time: UnixTime): string {
    const date = toDate(time);
    return `${monthName(date)} ${date.getDate()}, ${date.getFullYear()}`;
  }

  /** A message as its writer meant it. The result is plain text, not markup. */
  static formatConversationMessage(message: unknown): string {
    if (typeof message !== "string") {
      console.warn(`Not a string[${typeof message}][${message}]`);
      return "";
    }
    // Entities go first: `mapEmoticons` would find a ";)" at the end of one.
    return mapEmoticons(decodeNamedEntities(message));
  }

  static addLeadingZero(number: number): string {
    return number < 10 ? `0${number}` : String(number);
  }

  static mapEmoticons(text: string): string {
    return mapEmoticons(text);
  }

  static escapeRegExp(text: string): string {
    return text.replace(/[.*+?^=!:${}()|[\]/\\]/g, "\\$&");
  }

  /** For values that the server reads. Text that is shown as markup needs `escapeMarkup`. */
  static escapeXml(text: string): string {
    return text.replace(/[&<>"'\u201c\u201d]/g, (character) => XML_ENTITIES.get(character) ?? "");
  }

  static unEscapeXml(text: string): string {
    return decodeNamedEntities(text);
  }

  static isIOnline(member: unknown): boolean {
    return readField(member, "isOnline") === true;
  }

  /** A dot for a member (or a flag) that is online. What the server left out counts as offline. */
  static onlineIndicator(member: unknown): string {
    const isRecord = typeof member === "object" && member !== null;
    const isOnline = isRecord ? readField(member, "isOnline") : member;
    if (typeof isOnline !== "boolean" && isOnline !== null) {
      throw new Error(`incorrect value[${member}], typeof[${typeof member}]`);
    }
    return isOnline ? "<online> ●</online>" : "<View />";
  }
}
