import { isRightToLeft } from "../../platform/system";

/** Letters that run from right to left, as in Arabic and Hebrew. */
const RTL_LETTER = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

const STARTS_RTL = new RegExp(`^\\P{L}*${RTL_LETTER.source}`, "u");

const ONLY_RTL = new RegExp(`^(?:${RTL_LETTER.source}|\\s)+$`);

/** Groups of digits, as in a phone number: a line from right to left would reverse their order. */
const GROUPS_OF_DIGITS = /^\+?\d+(?:[ -]\d+)+$/;

/** Invisible signs that change the direction of the text beside them. */
const DIRECTION_SIGNS = /[\u202a-\u202e\u2066-\u2069]/g;

export const isRtlText = (text: string): boolean => RTL_LETTER.test(text);

export const withoutDirectionSigns = (text: string): string => text.replace(DIRECTION_SIGNS, "");

/**
 * The start of a sentence in Arabic or Hebrew. A line takes its direction from its first letter, so
 * one that begins with a Latin name would show its last words first.
 */
export const asRtlStart = (start: string): string =>
  STARTS_RTL.test(start) ? start : `\u200f${start}`;

/**
 * Puts a value on the same side as its label: in Latin letters it would stand at the other end of
 * the line from an Arabic one.
 */
export const besideLabel = (label: string, value: string): string =>
  isRtlText(label) ? asRtlStart(value) : value;

/**
 * Makes a name or a text by a member safe to stand beside other words. One in Arabic would change
 * places with its neighbours, or turn the whole line around if it begins it: so it is set apart by
 * invisible signs, after a mark with the direction of the line. In a line that is Arabic itself, an
 * Arabic name stays as it is: the signs would part it from the "to" that is written together with
 * it.
 */
export function isolate(text: string, isRtlLine = isRightToLeft()): string {
  const plain = withoutDirectionSigns(text);
  if (isRtlLine && ONLY_RTL.test(plain)) {
    return plain;
  }
  if (isRtlLine && GROUPS_OF_DIGITS.test(plain)) {
    return `\u2066${plain}\u2069`;
  }
  const mark = isRtlLine ? "\u200f" : "\u200e";
  return isRtlText(plain) ? `${mark}\u2068${plain}\u2069` : plain;
}

/** Lists values in one line, such as a name and an age. Those that aren't known are left out. */
export const listed = (...parts: readonly (string | number | null | undefined)[]): string =>
  parts
    .filter(Boolean)
    .map((part) => isolate(String(part)))
    .join(", ");
