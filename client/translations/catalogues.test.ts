import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { pluralForm } from "../core/texts/plurals";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { CATALOGUE_GRAMMAR, fillTemplate, readField, splitTemplate } from "../core/texts/template";
import type { PluralForms } from "./catalogueText";
import { findCatalogueFaults } from "./findCatalogueFaults";
import type { LanguageNotes } from "./findWordingFaults";
import { CATALOGUE_CODES, type Catalogue, getCatalogue, loadCatalogue } from "./index";

const MEMBER = { firstName: "Ann", gender: "FEMALE", isOnline: true };
const MEMBERS = "fromUser other person toUser user";
const GENDERS = "friendGender fromUserGender gender myGender otherGender";
const TEXTS = `age body cardNumber city country currencyCode date description discount durationText
  errorCode firstName firstname friendName location locationName otherFirstName packageDescription
  phoneNumber price productName relationshipstatus time timeAgo timer title xSellSiteName xsellName`;
const COUNTS = `amount amountLikers amountViewers answeredCount answeredMutualCount archivedCount
  coins cost count creditCost creditCount credits creditsCount creditsTopupCap dateadd datetime days
  daysLeft expiringDays filteredOutCount highestPossibleMatch hours hoursBlocked index itemsSelected
  likesYouCount maxAge maxChars messageCount minAge minChars minimum minimumPasswordLength minutes
  months people peopleCount percentage privatePhotoCount profileDetailsCompletedCount
  profileDetailsTotalCount questionsCount score seconds superCount theirCount unlockCount
  visitorCount visitorsCount votesRemaining weeks years yourCount`;

const PRODUCTS = "__boostName __boostNameUppercase __premiumName __premiumNameUppercase __vipName";

const give = (names: string, value: unknown) =>
  Object.fromEntries(names.split(/\s+/).map((name) => [name, value]));
const valuesFor = (count: number) => ({
  ...give(MEMBERS, MEMBER),
  ...give(GENDERS, "FEMALE"),
  ...give(TEXTS, "sample"),
  ...give(COUNTS, count),
  ...give(PRODUCTS, "Boost"),
  __siteName: "Vandu",
  __userGender: "MALE",
});

/** The source is English; a regional or female catalogue counts like its language. */
const languageOf = (code: string) => (code === "middle" ? "en" : code.replace(/_.*/, ""));

const read = (code: string): Catalogue => getCatalogue(code) ?? {};

function formsOf(code: string): PluralForms {
  const numbers = new Map<number, number>();
  for (let number = 0; number <= 1000; number++) {
    const form = pluralForm(languageOf(code), number);
    numbers.set(form, (numbers.get(form) ?? 0) + 1);
  }
  const forms = [...numbers.keys()].sort();
  return {
    count: forms.length,
    ofOneNumber: forms.findIndex((form) => numbers.get(form) !== 1),
  };
}

/** "ar_f" is written in the letters of "ar". */
function readNotes(code: string): LanguageNotes {
  const read = (name: string): LanguageNotes => {
    const file = join(__dirname, "notes", `${name}.json`);
    return existsSync(file) ? JSON.parse(readFileSync(file, "utf8")) : {};
  };
  const { letters, names, sharedWords } = read(languageOf(code));
  return { letters, names, sharedWords, ...read(code) };
}

const readTwin = (code: string): Catalogue | null =>
  code === languageOf(code) || languageOf(code) === "en" ? null : getCatalogue(languageOf(code));

beforeAll(async () => {
  await Promise.all(CATALOGUE_CODES.map(loadCatalogue));
  TranslationHelper.init();
});

test.each(CATALOGUE_CODES)("%s keeps to the source texts", (code) => {
  const faults = findCatalogueFaults(
    code,
    formsOf(code),
    read(code),
    read("middle"),
    readNotes(code),
    readTwin(code),
  );
  expect(faults).toEqual([]);
});

test.each(CATALOGUE_CODES)("every text of %s can be filled", (code) => {
  TranslationHelper.setLocale(languageOf(code));
  TranslationHelper.setTranslations(read(code));
  const fill = (path: string, text: string, count: number): string => {
    const values = valuesFor(count);
    try {
      // The lookup alone would quietly take the text of another catalogue when this one fails.
      const template = splitTemplate(text, CATALOGUE_GRAMMAR, () => path);
      fillTemplate(template, (name) => readField(values, name));
      return TranslationHelper.get(path, values);
    } catch (error) {
      return `undefined: ${error}`;
    }
  };
  const unfilled = Object.entries(read(code)).flatMap(([section, texts]) =>
    Object.entries(texts).flatMap(([key, text]) =>
      [0, 1, 2, 5, 11, 100]
        .map((count) => `${section}.${key}: ${fill(`${section}.${key}`, text, count)}`)
        .filter((shown) => /[{}|]|%d|%%|undefined|\[object/.test(shown)),
    ),
  );
  expect(unfilled).toEqual([]);
});

test("finds what a German reader would mind in a text, and accepts the rest", () => {
  const faultsOf = (german: string, english: string) =>
    findCatalogueFaults(
      "de",
      formsOf("de"),
      { a: { b: german } },
      { a: { b: english } },
      { letters: "äöüß" },
    ).map((fault) => fault.replace("a.b: ", ""));
  expect(
    [
      ["Vandu wird am 30. Juni 2022 geschlossen. 🎉", "Vandu closes on June 30, 2022. 🎉"],
      ["{{name}} und du", "You and {{name}}"],
      ["SCHLIESSEN", "CLOSE"],
      ["1.000 Credits für 8x mehr Besuche", "8x more views for 1,000 credits"],
      ["{{plural(n, '1 weitere Person', '%d weitere')}}", "{{plural(n, '1 more', '%d more')}}"],
      ["100-mal", "One hundred times"],
      ["<image>coin</image> Facebook", "<image>coin</image> Facebook"],
    ].flatMap(([german = "", english = ""]) => faultsOf(german, english)),
  ).toEqual([]);
  expect(
    [
      ["No thanks", "No thanks"],
      ["Tut uns leid, your profile could not geladen werden", "Your profile could not be loaded"],
      ["Noch 15 Minuten", "50 minutes left"],
      ["Teile es auf Instagram", "Share it on Facebook"],
      ["Los geht’s 🎉", "Here we go 🚀"],
      ["Schließen", "CLOSE"],
      ["SCHLIESSEN", "Close"],
      ["später", "Later"],
      ["G\u0435hen", "Go"],
      ["Zu\u200brück", "Back"],
      ["<image>Münze</image> Geschenk", "<image>coin</image> Gift"],
    ].map(([german = "", english = ""]) => [german, ...faultsOf(german, english)]),
  ).toMatchInlineSnapshot(`
[
  [
    "No thanks",
    "is left in English",
  ],
  [
    "Tut uns leid, your profile could not geladen werden",
    "leaves "your profile could not" in English",
  ],
  [
    "Noch 15 Minuten",
    "lacks number 50",
    "has number 15, which the source lacks",
  ],
  [
    "Teile es auf Instagram",
    "lacks name Facebook",
    "has name Instagram, which the source lacks",
  ],
  [
    "Los geht’s 🎉",
    "lacks emoji 🚀",
    "has emoji 🎉, which the source lacks",
  ],
  [
    "Schließen",
    "isn't in capitals",
  ],
  [
    "SCHLIESSEN",
    "is in capitals",
  ],
  [
    "später",
    "begins with a small letter",
  ],
  [
    "Gеhen",
    "has the foreign letter е (0435)",
    "mixes two alphabets in one word",
  ],
  [
    "Zu​rück",
    "has the invisible sign 200b",
  ],
  [
    "<image>Münze</image> Geschenk",
    "lacks tag <image>coin</image>",
    "has tag <image>Münze</image>, which the source lacks",
  ],
]
`);
});

test("a catalogue for women differs from its twin where the notes say so, and nowhere else", () => {
  const source = { a: { b: "Try it!", c: "You are invited", d: "Hello" }, e: { f: "Ready?" } };
  const twin = { a: { b: "جرب!", c: "أنت مدعو", d: "مرحبا" }, e: { f: "جاهز؟" } };
  const women = { a: { b: "جربي!", c: "أنت مدعو", d: "أهلا" }, e: { f: "جاهزة؟" } };
  const notes: LanguageNotes = { letters: "ء-ي", ownTexts: { a: ["b", "c"], e: "any" } };
  expect(findCatalogueFaults("ar_f", formsOf("ar_f"), women, source, notes, twin)).toEqual([
    "a.c: reads as in the twin catalogue",
    "a.d: reads otherwise than in the twin catalogue",
  ]);
});

test("tells every fault of a catalogue and where it is", () => {
  const source = {
    first: {
      ok: "||1||{{count}} of {{plural(total, '%d day', '%d days')}}||",
      forms: '||2||{{plural(count, "<b>%d</b> day", "<b>%d</b> days")}} left||',
      calls: "||3||{{gender(user, 'his', 'her')}} {{firstName}} {{__siteName}} {{__siteName}}||",
      tags: "||4||Read the <link id='terms'>terms</link> & <b>go</b>||",
      untranslated: "%%Hello%%",
      empty: "",
      marked: "||5||Hello||",
      count: "||9||{{plural(count, '%d day', '%d days')}}||",
      path: "||10||{{gender(user, 'He', 'She')}}||",
    },
    second: { a: "||6||A||", b: "||7||B||", c: "||8||C||" },
    third: {},
  };
  const catalogue = {
    second: { b: "B", a: "A", d: "D" },
    first: {
      ok: "{{plural(total, '%d jour', '%d jours')}} / {{count}}",
      forms: '{{plural(count, "<b>%d</b> jour", "jours", "%d")}}',
      calls: '{{gender(user, "son", "sa")}} {{ firstName }} {{__siteName}}',
      tags: '<b>Lis les <link id="terms">conditions</b></link> ',
      untranslated: "%%Hello%%",
      empty: "Vide",
      marked: "||5||Salut||",
      count: "{{plural(count, 'un jour', 'des jours')}}",
      path: "{{gender(user, 'Il.', 'Elle.')}}",
    },
  };
  expect(findCatalogueFaults("fr", formsOf("fr"), catalogue, source)).toMatchInlineSnapshot(`
[
  "lacks section third",
  "has section second where first should stand",
  "first.forms: has 3 forms instead of 2 in {{plural(count, "<b>%d</b> jour", "jours", "%d")}}",
  "first.forms: lacks tag <b>",
  "first.calls: holds braces that are no named value and no call",
  "first.calls: lacks value firstName",
  "first.calls: lacks call {{gender(user, '…')}}",
  "first.calls: has call {{gender(user, "…")}}, which the source lacks",
  "first.tags: begins or ends with a blank",
  "first.tags: has tags that are not closed in order",
  "first.untranslated: carries a translator's mark",
  "first.untranslated: is left in English",
  "first.empty: should be empty",
  "first.marked: carries a translator's mark",
  "first.count: shows the count 0 times in form 2 of {{plural(count, 'un jour', 'des jours')}}",
  "first.path: can't read the arguments of {{gender(user, 'Il.', 'Elle.')}}",
  "first.path: lacks call {{gender(user, '…')}}",
  "second: lacks key c",
  "second: has key d, which the source lacks",
  "second: has key b where a should stand",
  "second.a: is left in English",
  "second.b: is left in English",
]
`);
  const untranslated = { a: { b: "%%{{plural(count, '%d day', '%d days')}}%%" } };
  expect(findCatalogueFaults("ar", formsOf("ar"), untranslated, untranslated)).toEqual([]);
  const marks = { a: { b: "||8||B||", c: "||8||C||", d: "||9|D||", e: "%%E%", f: "F" } };
  expect(findCatalogueFaults("middle", formsOf("middle"), marks, marks)).toMatchInlineSnapshot(`
[
  "a.c: has the id 8 of another text",
  "a.d: has a broken translator's mark",
  "a.e: has a broken translator's mark",
]
`);
});
