import type { Catalogue } from "./index";

/** The catalogue in which every text is written first. */
const SOURCE = "middle";

/**
 * How many forms a `plural` call has in a language, and how many of them, from the first on, serve
 * one count only. Those may write the number themselves: "1 more person", "%d more people".
 */
export const PLURAL_FORMS: {
  readonly [code: string]: readonly [forms: number, ofOneCount: number];
} = {
  middle: [2, 1],
  ar: [6, 3],
  ar_f: [6, 3],
  bg: [2, 1],
  cs: [3, 1],
  da: [2, 1],
  de: [2, 1],
  el: [2, 1],
  en: [2, 1],
  en_US: [2, 1],
  es: [2, 1],
  et: [2, 1],
  fi: [2, 1],
  fr: [2, 1],
  he: [2, 1],
  he_f: [2, 1],
  hr: [3, 0],
  hu: [2, 1],
  id: [1, 0],
  it: [2, 1],
  ja: [1, 0],
  ko: [1, 0],
  lt: [3, 0],
  lv: [3, 0],
  ms: [1, 0],
  nl: [2, 1],
  no: [2, 1],
  pl: [3, 1],
  pt: [2, 1],
  pt_BR: [2, 1],
  ro: [3, 1],
  ru: [3, 0],
  sk: [3, 1],
  sl: [4, 0],
  sq: [2, 1],
  sr: [3, 0],
  sv: [2, 1],
  th: [1, 0],
  tl: [2, 0],
  tr: [2, 0],
  uk: [3, 0],
  vi: [1, 0],
  zh: [1, 0],
};

/** These keep the texts that nobody has translated yet as the source has them, marks and all. */
const WITH_UNTRANSLATED = ["ar", "ar_f", "bg"];

/** Texts that name buttons, which members then look for on the screen. */
const NAMED_BUTTONS: { readonly [key: string]: readonly string[] } = {
  "explore.xsell_terms": ["explore.xsell_continue"],
  "landing.login_terms_and_conditions": ["landing.continue_with_facebook", "landing.login"],
  "landing.signup_fb_terms_and_conditions": ["registration.finish"],
  "landing.signup_terms_and_conditions": ["landing.continue_with_facebook", "landing.signup"],
  "liveme.confirm_consent_body": ["liveme.dialog_button_yes"],
  "liveme.dialog_page_2_message_3": ["liveme.dialog_button_consent_continue"],
  "settings.dialog_paymentmethod_creditcard": ["settings.dialog_paymentmethod_cta_remove"],
  "settings.dialog_paymentmethod_paypal": ["settings.dialog_paymentmethod_cta_remove"],
};

const MARKED = /^([^|]*)\|\|([1-9]\d*)\|\|([^|]+)\|\|$/;
const UNTRANSLATED = /^%%((?:(?!%%).)+)%%$/;
const ANY_MARK = /\|\||%%/;

const INSERT = /\{\{([^\s(){}]+)(?:\(([^\t\r\n]*?)\))?\}\}/g;
/**
 * The value that a call is about, then texts or bare words. A text can't hold its own quote mark,
 * and one in apostrophes no full stop: it would be read as the path to a value.
 */
const CALL_ARGUMENTS = /^([\w.]+)((?:\s*,\s*(?:"[^"]*"|'[^'.]*'|\w+))*)$/;
const CALL_TEXT = /"[^"]*"|'[^']*'/g;
const TAG = /<(\/?)(\w+)((?: \w+=(?:"[^"<>]*"|'[^'<>]*'))*)>/g;

interface Call {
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

function stripMark(text: string): string {
  return text.replace(MARKED, "$1$3").replace(UNTRANSLATED, "$1");
}

function readText(text: string): ReadText {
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

/** What makes two calls the same in every language: all but the words of their texts. */
function describeCall({ helper, about, texts, source }: Call): string {
  if (helper !== "plural" && helper !== "gender") {
    return source.replace(/\s+/g, " ");
  }
  const marks = [...new Set(texts.map((text) => `${text[0]}…${text[0]}`))].join(" and ");
  return `{{${helper}(${about}, ${marks})}}`;
}

/** The text as a member gets it for one plural form and one gender, with the values left out. */
function showForm(text: string, form: number, gender: number): string {
  return text.replace(INSERT, (source: string) => {
    const [call] = readText(source).calls;
    const index = call?.helper === "plural" ? form : gender;
    return (call?.texts[Math.min(index, call.texts.length - 1)] ?? "").slice(1, -1);
  });
}

/** The tags in a text, or null when they are not closed in order. */
function readTags(text: string): string[] | null {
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
  return open.length > 0 || /[<>]/.test(text.replace(TAG, "")) ? null : tags;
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

function compareLists(what: string, found: readonly string[], expected: readonly string[]) {
  return [
    ...subtract(expected, found).map((item) => `lacks ${what} ${item}`),
    ...subtract(found, expected).map((item) => `has ${what} ${item}, which the source lacks`),
  ];
}

/** Names of the product and of what it sells may stand as often as the language likes. */
function countOnce(values: readonly string[]): string[] {
  const isProductName = (value: string) => value.startsWith("__");
  return [
    ...values.filter((value) => !isProductName(value)),
    ...new Set(values.filter(isProductName)),
  ];
}

function findFormFaults(call: Call, sourceCalls: readonly Call[], code: string): string[] {
  const [forms, ofOneCount] = PLURAL_FORMS[code] ?? [0, 0];
  const { helper, about, texts, source } = call;
  const expected = helper === "plural" ? forms : 2;
  if (texts.length !== expected) {
    return [`has ${texts.length} forms instead of ${expected} in ${source}`];
  }
  if (helper === "gender") {
    return [];
  }
  // "%d people like you. Do you like {{plural(count, "them", "them")}}?"
  const mayHideCount = sourceCalls.some(
    (other) =>
      other.helper === helper &&
      other.about === about &&
      !other.texts.some((text) => text.includes("%d")),
  );
  return texts.flatMap((text, index) => {
    const counts = text.split("%d").length - 1;
    const isFine = counts === 1 || (counts === 0 && (mayHideCount || index < ofOneCount));
    return isFine ? [] : [`shows the count ${counts} times in form ${index + 1} of ${source}`];
  });
}

function findTagFaults(text: string, source: string, code: string): string[] {
  const expected = readTags(showForm(source, 0, 0)) ?? [];
  const [forms] = PLURAL_FORMS[code] ?? [1];
  const faults = new Set<string>();
  for (let form = 0; form < forms; form++) {
    for (const gender of [0, 1]) {
      const tags = readTags(showForm(text, form, gender));
      for (const fault of tags
        ? compareLists("tag", tags, expected)
        : ["has tags that are not closed in order"]) {
        faults.add(fault);
      }
    }
  }
  return [...faults];
}

function findTextFaults(text: string, source: string, code: string): string[] {
  if (text === "" || source === "") {
    return text === source ? [] : [text === "" ? "is empty" : "should be empty"];
  }
  const found = readText(text);
  const expected = readText(source);
  const isFormed = ({ helper }: Call) => helper === "plural" || helper === "gender";
  return [
    ...found.faults,
    ...compareLists("value", countOnce(found.values), countOnce(expected.values)),
    ...compareLists("call", found.calls.map(describeCall), expected.calls.map(describeCall)),
    ...found.calls.filter(isFormed).flatMap((call) => findFormFaults(call, expected.calls, code)),
    ...findTagFaults(text, source, code),
  ];
}

/** Members see no marks, but the source needs them: each names its text to the translators. */
function findMarkFaults(text: string, code: string, ids: Set<string>): string[] {
  if (code !== SOURCE) {
    return ANY_MARK.test(text) ? ["carries a translator's mark"] : [];
  }
  const id = text.match(MARKED)?.[2];
  if (id === undefined) {
    return ANY_MARK.test(stripMark(text)) ? ["has a broken translator's mark"] : [];
  }
  const isTaken = ids.has(id);
  ids.add(id);
  return isTaken ? [`has the id ${id} of another text`] : [];
}

function findOrderFaults(what: string, found: readonly string[], expected: readonly string[]) {
  const known = found.filter((name) => expected.includes(name));
  const present = expected.filter((name) => found.includes(name));
  const misplaced = known.findIndex((name, index) => name !== present[index]);
  return [
    ...compareLists(what, found, expected),
    ...(misplaced < 0
      ? []
      : [`has ${what} ${known[misplaced]} where ${present[misplaced]} should stand`]),
  ];
}

function findButtonFaults(catalogue: Catalogue): string[] {
  const find = (path: string) => {
    const [section = "", key = ""] = path.split(".");
    return stripMark(catalogue[section]?.[key] ?? "");
  };
  return Object.entries(NAMED_BUTTONS).flatMap(([key, buttons]) =>
    buttons
      .filter((button) => !find(key).includes(find(button)))
      .map((button) => `${key}: doesn't name the button "${find(button)}" (${button}) as it reads`),
  );
}

/**
 * Holds a catalogue against the source texts and tells everything that would leave a member with
 * a wrong, broken or English text. The source texts can be held against themselves.
 */
export function findCatalogueFaults(
  code: string,
  catalogue: Catalogue,
  source: Catalogue,
): string[] {
  if (!PLURAL_FORMS[code]) {
    return [`no plural forms are known for "${code}"`];
  }
  const ids = new Set<string>();
  const faults = findOrderFaults("section", Object.keys(catalogue), Object.keys(source));
  for (const [section, sourceTexts] of Object.entries(source)) {
    const texts = catalogue[section];
    if (!texts) {
      continue;
    }
    const inSection = findOrderFaults("key", Object.keys(texts), Object.keys(sourceTexts));
    faults.push(...inSection.map((fault) => `${section}: ${fault}`));
    for (const [key, sourceText] of Object.entries(sourceTexts)) {
      const text = texts[key];
      const isUntranslated = text === sourceText && UNTRANSLATED.test(sourceText);
      if (text !== undefined && !(isUntranslated && WITH_UNTRANSLATED.includes(code))) {
        const inText = [
          ...findMarkFaults(text, code, ids),
          ...findTextFaults(stripMark(text), stripMark(sourceText), code),
        ];
        faults.push(...inText.map((fault) => `${section}.${key}: ${fault}`));
      }
    }
  }
  return [...faults, ...findButtonFaults(catalogue)];
}
