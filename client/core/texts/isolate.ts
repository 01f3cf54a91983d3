import { isRightToLeft } from "../../platform/system";

/** Letters that run from right to left, as in Arabic and Hebrew. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

const STARTS_TO_THE_LEFT = new RegExp(`^\\P{L}*${RIGHT_TO_LEFT.source}`, "u");

const ONLY_TO_THE_LEFT = new RegExp(`^(?:${RIGHT_TO_LEFT.source}|\\s)+$`);

/** Groups of digits, as in a phone number: a line from right to left would reverse their order. */
const GROUPS_OF_DIGITS = /^\+?\d+(?:[ -]\d+)+$/;

/** Invisible signs that change the direction of the text beside them. */
const TURNING_SIGNS = /[\u202a-\u202e\u2066-\u2069]/g;

export const runsToTheLeft = (text: string): boolean => RIGHT_TO_LEFT.test(text);

export const withoutTurningSigns = (text: string): string => text.replace(TURNING_SIGNS, "");

/**
 * The start of a sentence in Arabic or Hebrew. A line takes its direction from its first letter, so
 * one that begins with a Latin name would show its last words first.
 */
export const leadToTheLeft = (start: string): string =>
  STARTS_TO_THE_LEFT.test(start) ? start : `\u200f${start}`;

/**
 * Puts a value on the same side as its label: in Latin letters it would stand at the other end of
 * the line from an Arabic one.
 */
export const besideLabel = (label: string, value: string): string =>
  runsToTheLeft(label) ? leadToTheLeft(value) : value;

/**
 * Makes a name or a text by a member safe to stand beside other words. One in Arabic would change
 * places with its neighbours, or turn the whole line around if it begins it: so it is set apart by
 * invisible signs, after a mark with the direction of the line. In a line that is Arabic itself, an
 * Arabic name stays as it is: the signs would part it from the "to" that is written together with
 * it.
 */
export function isolate(text: string, isLineToTheLeft = isRightToLeft()): string {
  const plain = withoutTurningSigns(text);
  if (isLineToTheLeft && ONLY_TO_THE_LEFT.test(plain)) {
    return plain;
  }
  if (isLineToTheLeft && GROUPS_OF_DIGITS.test(plain)) {
    return `\u2066${plain}\u2069`;
  }
  const mark = isLineToTheLeft ? "\u200f" : "\u200e";
  return runsToTheLeft(plain) ? `${mark}\u2068${plain}\u2069` : plain;
}

/** Lists values in one line, such as a name and an age. Those that aren't known are left out. */
export const listed = (...parts: readonly (string | number | null | undefined)[]): string =>
  parts
    .filter(Boolean)
    .map((part) => isolate(String(part)))
    .join(", ");
