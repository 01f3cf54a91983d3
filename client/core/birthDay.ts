import type { RegistrationCompleteProfile } from "../model/registrations";
import { twoDigits } from "./texts/dateTexts";
import { Utils } from "./Utils";

/** A day of the calendar. A `Date` may be another day in another time zone. */
export interface BirthDay {
  readonly year: number;
  /** 1 to 12. */
  readonly month: number;
  readonly day: number;
}

/** A lower age must be a slip of the finger. The server decides who is old enough to join. */
const LEAST_AGE = 4;
/** How Facebook's answer marks a birth date that it doesn't know. */
const UNKNOWN_AT_FACEBOOK = "01/01/1800";

/** The day that a date has on this phone. */
export const birthDayOf = (date: Date): BirthDay => ({
  year: date.getFullYear(),
  month: date.getMonth() + 1,
  day: date.getDate(),
});

/** At noon, so that no change to summer time moves it to the day before. */
export const dateOf = ({ year, month, day }: BirthDay): Date => new Date(year, month - 1, day, 12);

export const textOfBirthDay = (birthDay: BirthDay): string =>
  Utils.dateFormatByLocale(dateOf(birthDay));

export function readServersBirthDay(profile: RegistrationCompleteProfile): BirthDay | null {
  const [year, month, day] = [profile.birthYear, profile.birthMonth, profile.birthDay].map(Number);
  if (year && month && day) {
    return { year, month, day };
  }
  if (profile.dateOfBirth === null) {
    return null;
  }
  const date = new Date(profile.dateOfBirth * 1000);
  return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate() };
}

/** Facebook writes "MM/DD/YYYY". */
export function readFacebooksBirthDay(text: string | null): BirthDay | null {
  const [, month, day, year] = (text ?? "").match(/^(\d\d)\/(\d\d)\/(\d{4})$/)?.map(Number) ?? [];
  return month && day && year && text !== UNKNOWN_AT_FACEBOOK ? { year, month, day } : null;
}

export const writeForFacebook = ({ year, month, day }: BirthDay): string =>
  [twoDigits(month), twoDigits(day), year].join("/");

/** The age by a birth date that must be a mistake; null when the date may be right. */
export function findImpossibleAge({ year }: BirthDay): number | null {
  const age = new Date().getUTCFullYear() - year;
  return age < LEAST_AGE ? age : null;
}
