import {
  type Call,
  compareLists,
  MARKED,
  type PluralForms,
  readTags,
  readText,
  showForm,
  stripMark,
  UNTRANSLATED,
} from "./catalogueText";
import { findWordingFaults, type LanguageNotes } from "./findWordingFaults";
import type { Catalogue } from "./index";

/** The catalogue in which every text is written first. */
const SOURCE = "middle";

/** These keep the texts that nobody has translated yet as the source has them, marks and all. */
const WITH_UNTRANSLATED = ["ar", "ar_f", "bg"];

/** Here a call may write its texts in other quote marks than the source does. */
const WITH_OWN_QUOTES = "hu id it ja ko lt lv ms nl no pl pt pt_BR ro ru".split(" ");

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

/** One button in two places, besides those that the source writes alike but for the capitals. */
const SAME_LABELS = [["explore.xsell_continue", "registration.xsell_continue"]] as const;

/** What makes two calls the same in every language: all but the words of their texts. */
function describeCall({ helper, about, texts, source }: Call, code: string): string {
  if (helper !== "plural" && helper !== "gender") {
    return source.replace(/\s+/g, " ");
  }
  const quotes = texts.map((text) =>
    WITH_OWN_QUOTES.includes(code) ? "…" : `${text[0]}…${text[0]}`,
  );
  return `{{${helper}(${about}, ${[...new Set(quotes)].join(" and ")})}}`;
}

/** Names of the product and of what it sells may stand as often as the language likes. */
function countOnce(values: readonly string[]): string[] {
  const isProductName = (value: string) => value.startsWith("__");
  return [
    ...values.filter((value) => !isProductName(value)),
    ...new Set(values.filter(isProductName)),
  ];
}

function findFormFaults(call: Call, sourceCalls: readonly Call[], forms: PluralForms): string[] {
  const { helper, about, texts, source } = call;
  const expected = helper === "plural" ? forms.count : 2;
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
    const isFine = counts === 1 || (counts === 0 && (mayHideCount || index < forms.ofOneNumber));
    return isFine ? [] : [`shows the count ${counts} times in form ${index + 1} of ${source}`];
  });
}

function findTagFaults(text: string, source: string, forms: PluralForms): string[] {
  const expected = readTags(showForm(source, 0, 0)) ?? [];
  const faults = new Set<string>();
  for (let form = 0; form < forms.count; form++) {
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

function findTextFaults(text: string, source: string, code: string, forms: PluralForms): string[] {
  if (text === "" || source === "") {
    return text === source ? [] : [text === "" ? "is empty" : "should be empty"];
  }
  const found = readText(text);
  const expected = readText(source);
  const describe = (call: Call) => describeCall(call, code);
  const isFormed = ({ helper }: Call) => helper === "plural" || helper === "gender";
  return [
    ...found.faults,
    ...compareLists("value", countOnce(found.values), countOnce(expected.values)),
    ...compareLists("call", found.calls.map(describe), expected.calls.map(describe)),
    ...found.calls.filter(isFormed).flatMap((call) => findFormFaults(call, expected.calls, forms)),
    ...findTagFaults(text, source, forms),
  ];
}

const ANY_MARK = /\|\||%%/;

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

type Find = (path: string) => string;

const finderIn =
  (catalogue: Catalogue): Find =>
  (path) => {
    const [section = "", key = ""] = path.split(".");
    return stripMark(catalogue[section]?.[key] ?? "");
  };

function findButtonFaults(find: Find): string[] {
  return Object.entries(NAMED_BUTTONS).flatMap(([key, buttons]) =>
    buttons
      .filter((button) => !find(key).includes(find(button)))
      .map((button) => `${key}: doesn't name the button "${find(button)}" (${button}) as it reads`),
  );
}

/** The phone's system and the place decide whether a label is in capitals, never what it says. */
function findLabelFaults(find: Find, findSource: Find, paths: readonly string[], code: string) {
  const language = code.replace(/_.*/, "");
  const plain = (text: string) =>
    text.replace(/(__\w+)Uppercase/g, "$1").toLocaleUpperCase(language);
  const pairs = paths.flatMap((path) => {
    const twin = path.replace(/_android$/, "_ios").replace(/_caps$/, "");
    const isLabel = twin !== path && plain(findSource(path)) === plain(findSource(twin));
    return isLabel ? [[path, twin] as const] : [];
  });
  return [...pairs, ...SAME_LABELS]
    .filter(([path, twin]) => plain(find(path)) !== plain(find(twin)))
    .map(([path, twin]) => `${path}: says something else than ${twin}`);
}

/**
 * Whoever speaks to women, or lives overseas, reads the same texts but for those that are named.
 */
function findTwinFaults(
  find: Find,
  findTwin: Find,
  paths: readonly string[],
  notes: LanguageNotes,
) {
  const { ownTexts = {} } = notes;
  return paths.flatMap((path) => {
    const [section = "", key = ""] = path.split(".");
    const own = ownTexts[section];
    const isSame = find(path) === findTwin(path);
    if (own === "any" || isSame !== Boolean(own?.includes(key))) {
      return [];
    }
    return [`${path}: reads ${isSame ? "as" : "otherwise than"} in the twin catalogue`];
  });
}

/** Leaves out what the notes call right, and tells which of these notes are no longer needed. */
function withoutRight(faults: readonly string[], { right = {} }: LanguageNotes): string[] {
  const notes = Object.entries(right).flatMap(([fault, paths]) =>
    paths.map((path) => `${path}: ${fault}`),
  );
  return [
    ...faults.filter((fault) => !notes.includes(fault)),
    ...notes.filter((note) => !faults.includes(note)).map((note) => `noted without need: ${note}`),
  ];
}

/**
 * Holds a catalogue against the source texts and tells everything that would leave a member with
 * a wrong, broken or English text. The source texts can be held against themselves. `twin` is the
 * catalogue of the same language from which this one differs in a few texts; what both have is
 * looked at there.
 */
export function findCatalogueFaults(
  code: string,
  forms: PluralForms,
  catalogue: Catalogue,
  source: Catalogue,
  notes: LanguageNotes = {},
  twin: Catalogue | null = null,
): string[] {
  const ids = new Set<string>();
  const faults = findOrderFaults("section", Object.keys(catalogue), Object.keys(source));
  const paths: string[] = [];
  for (const [section, sourceTexts] of Object.entries(source)) {
    const texts = catalogue[section];
    if (!texts) {
      continue;
    }
    const inSection = findOrderFaults("key", Object.keys(texts), Object.keys(sourceTexts));
    faults.push(...inSection.map((fault) => `${section}: ${fault}`));
    for (const [key, sourceText] of Object.entries(sourceTexts)) {
      const text = texts[key];
      if (text === undefined) {
        continue;
      }
      paths.push(`${section}.${key}`);
      const isUntranslated = text === sourceText && UNTRANSLATED.test(sourceText);
      if (text === twin?.[section]?.[key] || (isUntranslated && WITH_UNTRANSLATED.includes(code))) {
        continue;
      }
      const [plainText, plainSource] = [stripMark(text), stripMark(sourceText)];
      const inText = [
        ...findMarkFaults(text, code, ids),
        ...findTextFaults(plainText, plainSource, code, forms),
        ...findWordingFaults(`${section}.${key}`, plainText, plainSource, code, forms, notes),
      ];
      faults.push(...inText.map((fault) => `${section}.${key}: ${fault}`));
    }
  }
  const find = finderIn(catalogue);
  return withoutRight(
    [
      ...faults,
      ...findButtonFaults(find),
      ...findLabelFaults(find, finderIn(source), paths, code),
      ...(twin ? findTwinFaults(find, finderIn(twin), paths, notes) : []),
    ],
    notes,
  );
}
