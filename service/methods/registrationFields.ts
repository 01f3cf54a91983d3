import { refuse, refuseFields } from "../api/refusal";
import type { World } from "../world/World";

export const PASSWORD_LETTERS = { least: 6, most: 100 };
const NAME_LETTERS = 20;
const AGES = { least: 18, most: 100 };
/** A younger age is no mere typing error: the whole form is refused, not only a field. */
const CHILD_AGE = 16;

const commonPasswords = ["123456", "1234567", "12345678", "password", "qwerty", "111111", "abc123"];
const badWords = /\b(damn|idiot|stupid)\b/i;
const reservedNames = /^(admin|moderator|support|vandu)$/i;

export const isEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim());

/** Unix seconds of a date in UTC; null when there is no such day. */
export function birthDate(year: number, month: number, day: number): number | null {
  const date = new Date(Date.UTC(year, month - 1, day));
  const isDay = date.getUTCMonth() === month - 1 && date.getUTCDate() === day && year > 1800;
  return isDay ? date.getTime() / 1000 : null;
}

/**
 * Whoever registers with such an address has to prove a phone number first, so that this can be
 * tried out.
 */
export const needsPhoneCheck = (email: string): boolean => email.toLowerCase().startsWith("phone");

function nameErrors(name: string): number[] {
  if (name.trim() === "") {
    return [122];
  }
  if (name.length > NAME_LETTERS) {
    return [125];
  }
  if (/https?:|www\.|@/i.test(name)) {
    return [124];
  }
  if (!/^[\p{L}\p{M}' .-]+$/u.test(name)) {
    return [123];
  }
  if (badWords.test(name)) {
    return [126];
  }
  return reservedNames.test(name.trim()) ? [127] : [];
}

function passwordErrors(password: string): number[] {
  if (password.length < PASSWORD_LETTERS.least) {
    return [128];
  }
  return commonPasswords.includes(password.toLowerCase()) ? [137] : [];
}

/** Refuses a form with wrong fields. A password is checked only if there is one. */
export function checkFields(
  world: World,
  fields: { firstName: string; bornAt: number | null; password?: string },
): void {
  const age = fields.bornAt === null ? null : world.ageOf({ bornAt: fields.bornAt });
  if (age !== null && age < CHILD_AGE) {
    refuse(111, "Too young");
  }
  const errors = [
    ...nameErrors(fields.firstName),
    ...(fields.password === undefined ? [] : passwordErrors(fields.password)),
    ...(age === null ? [130] : age < AGES.least ? [131] : age > AGES.most ? [132] : []),
  ];
  if (errors.length > 0) {
    refuseFields(errors);
  }
}
