/*
 * Adapts loosely typed arguments from texts to the parameters that ViewHelper expects. An entry
 * converts what it gets by text, numberOrText, Number or Boolean and calls the ViewHelper method
 * of the same name, while conditions, members and messages pass through as they are. The record
 * ends up in a Map, so that a lookup by name finds its own entries alone: "constructor", which a
 * plain object inherits, gives undefined.
 */
import { ViewHelper } from "./ViewHelper";

type Helper = (...values: unknown[]) => unknown;

/**
 * Null and undefined become an empty text, but 0 and false stay readable as "0" and "false".
 */
const text = (value: unknown) => String(value ?? "");
/**
 * Keeps a number a number, so that 12 and "12" still differ for the helper that gets them.
 */
const numberOrText = (value: unknown) => (typeof value === "number" ? value : text(value));

const HELPERS: { readonly [name: string]: Helper } = {
  gender: (who, male, female) => ViewHelper.gender(who, text(male), text(female)),
  plural: (count, ...forms) => ViewHelper.plural(Number(count), ...forms.map(text)),
  ucfirst: (value) => ViewHelper.ucfirst(text(value)),
  strtolower: (value) => ViewHelper.strtolower(text(value)),
  strtoupper: (value) => ViewHelper.strtoupper(text(value)),
  numberformat: (number, decimalSeparator, thousandsSeparator, withDecimals) =>
    ViewHelper.numberformat(
      Number(number),
      text(decimalSeparator),
      text(thousandsSeparator),
      Boolean(withDecimals),
    ),
  dateformat: (time) => ViewHelper.dateformat(numberOrText(time)),
  // The word "smart" has to go through unchanged, since Number would make NaN of it. A precision
  // left out counts as 0.
  round: (value, precision) =>
    ViewHelper.round(Number(value), precision === "smart" ? precision : Number(precision ?? 0)),
  modulo: (a, b) => ViewHelper.modulo(Number(a), Number(b)),
  age: (birthDate) => ViewHelper.age(numberOrText(birthDate)),
  ellipse: (value, maximum) => ViewHelper.ellipse(text(value), Number(maximum)),
  ifthen: (condition, yes, no) => ViewHelper.ifthen(condition, yes, no),
  // A mode left out stays undefined, whereas null turns into an empty text.
  ago: (time, short, mode) =>
    ViewHelper.ago(Number(time), Boolean(short), mode === undefined ? mode : text(mode)),
  formatDateTimeConversation: (time) => ViewHelper.formatDateTimeConversation(Number(time)),
  dateFromTimestamp: (time) => ViewHelper.dateFromTimestamp(Number(time)),
  formatConversationMessage: (message) => ViewHelper.formatConversationMessage(message),
  addLeadingZero: (number) => ViewHelper.addLeadingZero(Number(number)),
  mapEmoticons: (value) => ViewHelper.mapEmoticons(text(value)),
  escapeRegExp: (value) => ViewHelper.escapeRegExp(text(value)),
  escapeXml: (value) => ViewHelper.escapeXml(text(value)),
  unEscapeXml: (value) => ViewHelper.unEscapeXml(text(value)),
  isIOnline: (member) => ViewHelper.isIOnline(member),
  onlineIndicator: (member) => ViewHelper.onlineIndicator(member),
};

/**
 * The functions that texts may call, with their arguments brought into shape. Texts come from
 * outside too: they reach what is listed here and nothing else.
 */
export const TEMPLATE_HELPERS: ReadonlyMap<string, Helper> = new Map(Object.entries(HELPERS));
