/** Translators' marks around a source text. */
export const MARKED = /^([^|]*)\|\|([1-9]\d*)\|\|([^|]+)\|\|$/;
export const UNTRANSLATED = /^%%((?:(?!%%).)+)%%$/;

const INSERT = /\{\{([^\s(){}]+)(?:\(([^\t\r\n]*?)\))?\}\}/g;
/**
 * The value that a call is about, then texts or bare words. A text can't hold its own quote mark,
 * and one in apostrophes no full stop: it would be read as the path to a value.
 */
const CALL_ARGUMENTS = /^([\w.]+)((?:\s*,\s*(?:"[^"]*"|'[^'.]*'|\w+))*)$/;
const CALL_TEXT = /"[^"]*"|'[^']*'/g;
export const TAG = /<(\/?)(\w+)((?: \w+=(?:"[^"<>]*"|'[^'<>]*'))*)>/g;

export interface PluralForms {
  /** The forms that a `plural` call has in a language. */
  readonly count: number;
  /**
   * So many of them, from the first on, serve one number only. Those may write it themselves:
   * "1 more person", "%d more people".
   */
  readonly ofOneNumber: number;
}

export interface Call {
  readonly helper: string;
  readonly about: string;
  readonly texts: readonly string[];
  readonly source: string;
}

interface ReadText {
  readonly values: readonly string[];
  readonly calls: readonly Call[];
  /** What is wrong with the text whatever the source says. */
  readonly faults: readonly string[];
}

export function stripMark(text: string): string {
  return text.replace(MARKED, "$1$3").replace(UNTRANSLATED, "$1");
}

export function readText(text: string): ReadText {
  const values: string[] = [];
  const calls: Call[] = [];
  const faults: string[] = [];
  const plain = text.replace(INSERT, (source: string, helper: string, argumentText?: string) => {
    if (argumentText === undefined) {
      values.push(helper);
      return "";
    }
    const [, about, rest = ""] = argumentText.match(CALL_ARGUMENTS) ?? [];
    if (about === undefined) {
      faults.push(`can't read the arguments of ${source}`);
    } else {
      calls.push({ helper, about, texts: rest.match(CALL_TEXT) ?? [], source });
    }
    return "";
  });
  if (/[{}]/.test(plain)) {
    faults.push("holds braces that are no named value and no call");
  }
  if (/[\t\r\n\u2028\u2029]/.test(text)) {
    faults.push("holds a tab or a line break");
  }
  if (text !== text.trim()) {
    faults.push("begins or ends with a blank");
  }
  return { values, calls, faults };
}

/** Stands where a value would. */
export const VALUE = "•";

/** The text as a member gets it for one plural form and one gender, but for the values. */
export function showForm(text: string, form: number, gender: number): string {
  return text.replace(INSERT, (source: string) => {
    const [call] = readText(source).calls;
    if (call?.helper !== "plural" && call?.helper !== "gender") {
      return VALUE;
    }
    const index = call.helper === "plural" ? form : gender;
    return (call.texts[Math.min(index, call.texts.length - 1)] ?? "").slice(1, -1);
  });
}

/** With the name of the picture. */
export const IMAGE = /<image>[^<]*<\/image>/g;

/** The tags in a text, or null when they are not closed in order. */
export function readTags(text: string): string[] | null {
  const open: string[] = [];
  const tags: string[] = [];
  for (const [tag, isEnd, name = ""] of text.matchAll(TAG)) {
    if (!isEnd) {
      open.push(name);
      tags.push(tag);
    } else if (open.pop() !== name) {
      return null;
    }
  }
  const isClosed = open.length === 0 && !/[<>]/.test(text.replace(TAG, ""));
  return isClosed
    ? [...tags.filter((tag) => tag !== "<image>"), ...(text.match(IMAGE) ?? [])]
    : null;
}

/** What one list holds more often than the other. */
function subtract(items: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return items.filter((item) => {
    const index = left.indexOf(item);
    if (index >= 0) {
      left.splice(index, 1);
    }
    return index < 0;
  });
}

export function compareLists(what: string, found: readonly string[], expected: readonly string[]) {
  return [
    ...subtract(expected, found).map((item) => `lacks ${what} ${item}`),
    ...subtract(found, expected).map((item) => `has ${what} ${item}, which the source lacks`),
  ];
}
