import { compareLists, IMAGE, type PluralForms, showForm, TAG, VALUE } from "./catalogueText";

/** What the checks have to know of a language: `notes/<code>.json`. */
export interface LanguageNotes {
  /** Its small letters besides a to z, which serve everywhere for names. "а-я" names them all. */
  readonly letters?: string;
  /** Words that it has in common with English, with a blank between them. */
  readonly sharedWords?: string;
  /** How it writes names that it puts into letters of its own. */
  readonly names?: { readonly [name: string]: readonly string[] };
  /** What would be refused though it is right: the words of the fault, then the texts. */
  readonly right?: { readonly [fault: string]: readonly string[] };
  /** For the twin of another catalogue: the texts that read otherwise there, by section. */
  readonly ownTexts?: { readonly [section: string]: readonly string[] | "any" };
}

/** Sister services, other companies and what they make. */
const NAMES = `Vandu Ornu QEL Quellora Yvra Orbelin VirirEriva LiveMe Facebook Instagram WhatsApp
  Messenger Twitter LinkedIn Google Apple iTunes iPhone Android Klarna PayPal Visa Mastercard Maestro
  Diners Troy`
  .split(/\s+/)
  .concat("Play Store", "App Store", "Windows Live", "American Express", "Cartes Bancaires");

/** Every language says these. */
const INTERNATIONAL = "ok sms vip d h min m s".split(" ");

/** Where the source writes a number as a word, a figure may stand. */
const FIGURES: { readonly [figure: string]: RegExp } = {
  1: /\b(one|an?)\b/i,
  2: /\b(two|twice|double)\b/i,
  3: /\bthree\b/i,
  100: /\bhundred\b/i,
};

/** So many English words in a row are no coincidence. */
const ENGLISH_RUN = 4;

const EMOJI =
  /\p{Extended_Pictographic}[\ufe0f\u{1f3fb}-\u{1f3ff}]*(?:\u200d\p{Extended_Pictographic}\ufe0f?)*/gu;
const NUMBER = /\d+(?:[.,\s]\d{3}(?!\d))*/g;
/** Such a blank keeps a mark, a quotation or a number together. */
const FIXED_BLANK = /(?<=[\d«„])[\u00a0\u202f]|[\u00a0\u202f](?=[\d!?:;»%€–])/g;
const INVISIBLE = /[\p{Cf}\p{Cc}\p{Co}\p{Cn}\u3164\u115f\u1160]|(?! )\p{Z}/gu;
const MIXED_WORD = /[a-z][\u0370-\u052f]|[\u0370-\u052f][a-z]/i;

function findNames(text: string, spellings: (name: string) => readonly string[]): string[] {
  return NAMES.filter((name) => spellings(name).some((spelling) => text.includes(spelling)));
}

/** A card, while the feature of this name is translated. */
const DISCOVER_CARD = "settings.paymentmethod_discover";

const wordsOf = (text: string): string[] =>
  NAMES.reduce((left, name) => left.replace(new RegExp(`\\b${name}\\b`, "gi"), " "), text)
    .toLowerCase()
    .match(/[\p{L}\p{M}'’]+/gu) ?? [];

function findEnglish(text: string, source: string, sharedWords: string): string[] {
  const mayStay = [...INTERNATIONAL, ...sharedWords.split(" ")];
  const words = wordsOf(text);
  const sourceWords = wordsOf(source);
  const isAlike = words.join(" ") === sourceWords.join(" ");
  if (isAlike && words.some((word) => !mayStay.includes(word))) {
    return ["is left in English"];
  }
  const sourceLine = ` ${sourceWords.join(" ")} `;
  const run = isAlike
    ? undefined
    : words
        .map((_, index) => words.slice(index, index + ENGLISH_RUN).join(" "))
        .find(
          (line, index) => index + ENGLISH_RUN <= words.length && sourceLine.includes(` ${line} `),
        );
  return run ? [`leaves "${run}" in English`] : [];
}

const startsWith = (kind: string) => new RegExp(`^[^\\p{L}\\p{N}${VALUE}]*\\p{${kind}}`, "u");

function findCaseFaults(text: string, source: string, language: string): string[] {
  const upper = text.toLocaleUpperCase(language);
  // "8x" stays as it is in capitals too.
  const isUpper = upper === text.replace(/(?<=\d)x/g, "X");
  // In Hebrew or Chinese a Latin name is all that could be in capitals.
  const hasCase = upper !== text.toLocaleLowerCase(language) && !/\p{Lo}/u.test(text);
  if (!hasCase || !/\p{L}/u.test(source)) {
    return [];
  }
  if (source.replace(/(?<=\d)x/g, "X") === source.toUpperCase()) {
    return isUpper ? [] : ["isn't in capitals"];
  }
  if (isUpper && (text.match(/\p{L}/gu) ?? []).length > 3) {
    return ["is in capitals"];
  }
  return startsWith("Ll").test(text) && startsWith("Lu").test(source)
    ? ["begins with a small letter"]
    : [];
}

function findLetterFaults(text: string, language: string, letters: string): string[] {
  const plain = text.replace(EMOJI, VALUE);
  const known = new RegExp(`[a-z${letters}]`, "u");
  const foreign = (plain.toLocaleLowerCase(language).match(/[\p{L}\p{M}\p{Nd}]/gu) ?? []).filter(
    (letter) => !/\d/.test(letter) && !known.test(letter),
  );
  const codeOf = (sign: string) => sign.codePointAt(0)?.toString(16).padStart(4, "0");
  return [
    ...foreign.map((letter) => `has the foreign letter ${letter} (${codeOf(letter)})`),
    ...(plain.replace(FIXED_BLANK, " ").match(INVISIBLE) ?? []).map(
      (sign) => `has the invisible sign ${codeOf(sign)}`,
    ),
    ...(MIXED_WORD.test(plain) ? ["mixes two alphabets in one word"] : []),
    ...(/ {2}/.test(plain) ? ["has two blanks in a row"] : []),
  ];
}

/** A form that serves a single count may write it. */
function findNumberFaults(text: string, source: string, ownCount: number | null): string[] {
  const read = (shown: string) => [
    ...new Set((shown.match(NUMBER) ?? []).map((number) => number.replace(/\D/g, ""))),
  ];
  const numbers = read(text);
  const expected = read(source);
  const mayBeMore = (number: string) =>
    !expected.includes(number) && (number === String(ownCount) || FIGURES[number]?.test(source));
  return compareLists(
    "number",
    numbers.filter((number) => !mayBeMore(number)),
    expected,
  );
}

/** A language's own word for "Afrikaans" may well be "Afrikaans". */
function isLanguageName(path: string, text: string, source: string, language: string): boolean {
  const [section, code = ""] = path.split(".");
  if (section !== "mothertongue") {
    return false;
  }
  const nameIn = (reader: string) =>
    new Intl.DisplayNames([reader], { type: "language" }).of(code) ?? code;
  const own = nameIn(language);
  return nameIn("en") !== source || own === code || own.toLowerCase() === text.toLowerCase();
}

/**
 * What a reader would stumble over: English, changed facts, wrong capitals, letters from elsewhere.
 */
export function findWordingFaults(
  path: string,
  text: string,
  source: string,
  code: string,
  forms: PluralForms,
  { letters = "", names = {}, sharedWords = "" }: LanguageNotes,
): string[] {
  if (text === "" || source === "") {
    return [];
  }
  const language = code.replace(/_.*/, "");
  const isEnglish = language === "en" || language === "middle";
  // "January" is "januar" and "1月" elsewhere.
  const isMonth = path.startsWith("dates.month_");
  const faults = new Set<string>();
  const show = (whole: string, form: number, gender: number) =>
    showForm(whole, form, gender)
      .replace(IMAGE, VALUE)
      .replace(TAG, "")
      .replace("%d", VALUE)
      .trim();
  const english = show(source, 1, 0);
  const sourceNames = findNames(english.toLowerCase(), (name) => [name.toLowerCase()]);
  const spellings = (name: string) => [name, name.toUpperCase(), ...(names[name] ?? [])];
  const mayBeEnglish = (shown: string) =>
    isEnglish || path === DISCOVER_CARD || isLanguageName(path, shown, english, language);
  for (let form = 0; form < forms.count; form++) {
    for (const gender of [0, 1]) {
      const shown = show(text, form, gender);
      const ownCount = form < forms.ofOneNumber ? form + (forms.ofOneNumber === 1 ? 1 : 0) : null;
      const found = [
        ...(mayBeEnglish(shown) ? [] : findEnglish(shown, english, sharedWords)),
        ...(isMonth ? [] : findNumberFaults(shown, english, ownCount)),
        ...compareLists("name", findNames(shown, spellings), sourceNames),
        ...compareLists("emoji", shown.match(EMOJI) ?? [], english.match(EMOJI) ?? []),
        ...(isMonth ? [] : findCaseFaults(shown, english, isEnglish ? "en" : language)),
        ...findLetterFaults(shown, isEnglish ? "en" : language, letters),
      ];
      for (const fault of found) {
        faults.add(fault);
      }
    }
  }
  return [...faults];
}
