import { isRightToLeft } from "../../platform/system";

/** Letters that run from right to left, as in Arabic and Hebrew. */
const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

const STARTS_TO_THE_LEFT = new RegExp(`^\\P{L}*${RIGHT_TO_LEFT.source}`, "u");

const ONLY_TO_THE_LEFT = new RegExp(`^(?:${RIGHT_TO_LEFT.source}|\\s)+$`);

/** Such as a phone number, whose groups would stand in reverse in a line to the left. */
const GROUPS_OF_DIGITS = /^\+?\d+(?:[ -]\d+)+$/;

/** Signs that nobody sees, and that turn round whatever stands beside them. */
const TURNING_SIGNS = /[\u202a-\u202e\u2066-\u2069]/g;

export const runsToTheLeft = (text: string): boolean => RIGHT_TO_LEFT.test(text);

export const withoutTurningSigns = (text: string): string => text.replace(TURNING_SIGNS, "");

/**
 * The start of a sentence in Arabic or Hebrew. A line takes its direction from its first letter, so one
 * that begins with a Latin name would show its last words first.
 */
export const leadToTheLeft = (start: string): string =>
  STARTS_TO_THE_LEFT.test(start) ? start : `\u200f${start}`;

/** A value on the side of its label: one in Latin letters would stand at the other end from it. */
export const besideLabel = (label: string, value: string): string =>
  runsToTheLeft(label) ? leadToTheLeft(value) : value;

/**
 * What a member has written, or their name, as it may stand beside something else. One in Arabic would
 * change places with its neighbours, or turn the whole line around that it begins: so a mark with the
 * direction of the line goes before it. In a line that is Arabic itself it would only part the letters
 * that are written together, such as a name and the "to" before it.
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

/** Such as a name and an age, as far as they are known. */
export const listed = (...parts: readonly (string | number | null | undefined)[]): string =>
  parts
    .filter(Boolean)
    .map((part) => isolate(String(part)))
    .join(", ");
