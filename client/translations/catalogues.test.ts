import { pluralForm } from "../core/plurals";
import { TranslationHelper } from "../core/TranslationHelper";
import { CATALOGUE_GRAMMAR, fillTemplate, readField, splitTemplate } from "../core/template";
import { findCatalogueFaults, PLURAL_FORMS } from "./findCatalogueFaults";
import {
  CATALOGUE_CODES,
  type Catalogue,
  getCatalogue,
  hasCatalogue,
  loadCatalogue,
} from "./index";

const SHIPPED = CATALOGUE_CODES.filter(hasCatalogue);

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

beforeAll(async () => {
  await Promise.all(SHIPPED.map(loadCatalogue));
  TranslationHelper.init();
});

test.each(SHIPPED)("%s keeps to the source texts", (code) => {
  expect(findCatalogueFaults(code, read(code), read("middle"))).toEqual([]);
});

test.each(SHIPPED)("every text of %s can be filled", (code) => {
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

test("knows how many plural forms each language picks from", () => {
  const formsOf = (code: string) => {
    const counts = new Map<number, number>();
    for (let count = 0; count <= 1000; count++) {
      const form = pluralForm(languageOf(code), count);
      counts.set(form, (counts.get(form) ?? 0) + 1);
    }
    const forms = [...counts.keys()].sort();
    return [forms.length, forms.findIndex((form) => counts.get(form) !== 1)];
  };
  expect(PLURAL_FORMS).toEqual(
    Object.fromEntries(CATALOGUE_CODES.map((code) => [code, formsOf(code)])),
  );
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
  expect(findCatalogueFaults("fr", catalogue, source)).toMatchInlineSnapshot(`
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
  "first.empty: should be empty",
  "first.marked: carries a translator's mark",
  "first.count: shows the count 0 times in form 2 of {{plural(count, 'un jour', 'des jours')}}",
  "first.path: can't read the arguments of {{gender(user, 'Il.', 'Elle.')}}",
  "first.path: lacks call {{gender(user, '…')}}",
  "second: lacks key c",
  "second: has key d, which the source lacks",
  "second: has key b where a should stand",
]
`);
  const untranslated = { a: { b: "%%{{plural(count, '%d day', '%d days')}}%%" } };
  expect(findCatalogueFaults("ar", untranslated, untranslated)).toEqual([]);
  const marks = { a: { b: "||8||B||", c: "||8||C||", d: "||9|D||", e: "%%E%", f: "F" } };
  expect(findCatalogueFaults("middle", marks, marks)).toMatchInlineSnapshot(`
[
  "a.c: has the id 8 of another text",
  "a.d: has a broken translator's mark",
  "a.e: has a broken translator's mark",
]
`);
});
