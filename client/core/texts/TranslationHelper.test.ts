/*
 * Fills texts from a small set of invented catalogues and compares the results, errors and
 * direction marks. A lookup tries the downloaded table, then that of the locale, then the base,
 * which is "middle" here. The helper keeps its tables, locale and gender in static fields, so it
 * is started again in English before each test, and a test that needs another language or table
 * sets it up itself.
 */
import { DeviceConstants } from "../../platform/constants";
import { TranslationHelper } from "./TranslationHelper";

const NAMES = {
  premiumname: "Premium",
  vipname: "VIP",
  premiumNameUppercase: "PREMIUM",
  boostname: "Boost",
  boostnameUppercase: "BOOST",
};

const mockCatalogues: Record<string, Record<string, Record<string, string>>> = {
  middle: {
    shared: { ...NAMES, default: "" },
    texts: {
      gift: "||349||Send a gift to {{firstName}}||",
      prefixed: "🎉 🌎||1776||You can now chat on {{__siteName}}!||",
      untranslated: "%%Welcome to {{__siteName}}%%",
      path: "<b>{{fromUser.firstName}}</b> from {{fromUser.location.name}}",
      calls:
        "{{gender(fromUser, 'his, own', \"her, own\")}} {{plural(count, '%d day', '%d days')}}{{onlineIndicator(fromUser.isOnline)}}",
      default_gender: "{{gender(__userGender, 'He', 'She')}}",
      upper: "{{strtoupper(__siteName)}} {{strtoupper(unnamed)}}",
      twice: "{{amount}} + {{amount}} = {{ amount }}",
      dotted_quotes: "{{gender(fromUser, 'One. Two', 'x')}}",
      unknown_call: "{{constructor(firstName)}}",
      only_base: "||1||Base||",
      only_base_name: "||2||To {{firstName}}||",
      number: "{{amount}} {{flag}}",
    },
  },
  en: { shared: NAMES, texts: { gift: "Give {{firstName}} a gift" } },
  ar: { shared: NAMES, texts: { gift: "male {{gender(__userGender, 'm', 'f')}}" } },
  ar_f: { shared: NAMES, texts: { gift: "female {{gender(__userGender, 'm', 'f')}}" } },
  ko: { shared: NAMES, texts: { gift: "{{gender(firstName, 'a.b', 'c')}}", only_base: "KO" } },
  he: {
    shared: { ...NAMES, premiumname: "פרימיום" },
    texts: { product: "{{__premiumName}}", page: "{{__siteName}} {{__premiumName}}" },
  },
};

// Jest lifts this call above the imports and accepts the outer table in the factory because its
// name begins with `mock`. The imports run before that table has its value, so the functions read
// it only when called.
jest.mock("../../translations", () => ({
  hasCatalogue: (code: string) => Object.hasOwn(mockCatalogues, code),
  loadCatalogue: async () => {},
  getCatalogue: (code: string) => mockCatalogues[code] ?? null,
}));
jest.mock("../../platform/constants", () => ({
  ApplicationConstants: { appName: "Vandu" },
  DeviceConstants: { language: "en" },
}));

/**
 * Starting sets the gender value back to "MALE" but leaves the flag that picks the catalogue.
 * Without clearing the flag first, a test that follows one about women would combine their
 * catalogue with the gender of a man.
 */
async function start(language: string) {
  TranslationHelper.setIsFemale(false);
  Object.assign(DeviceConstants, { language });
  await TranslationHelper.start();
}

const ann = {
  firstName: "Ann",
  gender: "FEMALE",
  isOnline: true,
  location: { name: "Rome" },
  nothing: null,
};

beforeEach(() => start("en"));

// Values go in literally: "$&" and "{{price}}" inside a name are neither replacement patterns nor
// inserts. The helper's own `__siteName` beats the caller's "Other". Zero and false are shown,
// while null and undefined leave nothing, so "{{amount}} {{flag}}" shrinks to one space. `unnamed`
// has no value and reaches the call as its own text.
test.each([
  ["gift", { firstName: "Ann" }, "Give Ann a gift"],
  ["gift", { firstName: "$& {{price}} $1" }, "Give $& {{price}} $1 a gift"],
  ["prefixed", { __siteName: "Other" }, "🎉 🌎You can now chat on Vandu!"],
  ["untranslated", {}, "Welcome to Vandu"],
  ["path", { fromUser: ann }, "<b>Ann</b> from Rome"],
  ["calls", { fromUser: ann, count: 1 }, "her, own 1 day<online> ●</online>"],
  [
    "calls",
    { fromUser: { gender: "MALE", isOnline: null }, count: "2" },
    "his, own 2 days<View />",
  ],
  ["default_gender", {}, "He"],
  ["upper", undefined, "VANDU UNNAMED"],
  ["twice", { amount: 2 }, "2 + 2 = {{ amount }}"],
  ["number", { amount: 0, flag: false }, "0 false"],
  ["number", { amount: null, flag: undefined }, " "],
])("fills %s with %j", (key, values, expected) => {
  expect(TranslationHelper.get(`texts.${key}`, values)).toBe(expected);
});

// The error raised is that of the base table, since failures in the tables before it are
// swallowed. Plain objects inherit "constructor" and "__proto__", which must still count as not
// found. In a catalogue text the dot in 'One. Two' turns the argument into a path, hence the
// property "One".
test.each([
  ["nowhere.gift", {}, "Translation feature[nowhere] not found"],
  ["texts.missing", {}, "Translation key[texts][missing] not found"],
  ["texts.__proto__", {}, "Translation key[texts][__proto__] not found"],
  ["constructor.name", {}, "Translation feature[constructor] not found"],
  ["texts.gift", {}, "Missing assignment[firstName] in translation[texts][gift]"],
  ["texts.path", { fromUser: { location: ann } }, "invalid property[firstName] in object"],
  ["texts.path", { fromUser: null }, "invalid property[firstName] in object"],
  ["texts.dotted_quotes", { fromUser: ann }, "invalid property[One] in object"],
  ["texts.unknown_call", ann, "Unknown viewHelper[constructor]"],
])("%s with %j fails", (key, values, message) => {
  expect(() => TranslationHelper.get(key, values)).toThrow(new Error(message));
});

test("a name in Arabic doesn't turn the sentence around", () => {
  expect(TranslationHelper.get("texts.gift", { firstName: "ليلى" })).toBe(
    "Give \u200e\u2068ليلى\u2069 a gift",
  );
});

// Layout often takes the direction of a paragraph from its first strong letter, so an Arabic
// sentence that begins with "Ann" needs U+200F in front. The third one begins with an Arabic
// letter and gets no mark. The locale is still "en": the text itself decides.
test.each([
  ["{{firstName}} يحبك.", "\u200fAnn يحبك."],
  ["Ornu ينتظرك.", "\u200fOrnu ينتظرك."],
  ["أرسل هدية إلى {{firstName}}", "أرسل هدية إلى Ann"],
])("the sentence %s runs from right to left whatever it begins with", (text, shown) => {
  TranslationHelper.setTranslations({ texts: { text } });
  expect(TranslationHelper.get("texts.text", ann)).toBe(shown);
});

test("texts with names of products run in the direction of the language", async () => {
  await start("he");
  expect(TranslationHelper.get("texts.product")).toBe("פרימיום");
  // This text has no letters of its own, and once filled it begins with the Latin "Vandu", so it
  // needs the mark that the product name alone does without.
  expect(TranslationHelper.get("texts.page")).toBe("\u200fVandu פרימיום");
});

test.each([
  ["ليلى", "أرسل هدية لليلى"],
  ["ليلى 25", "أرسل هدية ل\u200f\u2068ليلى 25\u2069"],
])(
  "the name %s is joined to the letter before it, unless it could turn the sentence around",
  (name, shown) => {
    // An isolate would stand between the prefix and the name and part their letters, so it is used
    // only for the name with digits.
    TranslationHelper.setTranslations({ texts: { text: "أرسل هدية ل{{firstName}}" } });
    expect(TranslationHelper.get("texts.text", { firstName: name })).toBe(shown);
  },
);

// The dot in `MARKED` doesn't match a line break. With "A\nB" filled in, the pattern can't reach
// the closing bars, and nothing is stripped.
test("a translator's mark stays if the text has a line break", () => {
  const text = TranslationHelper.get("texts.only_base_name", { firstName: "A\nB" });
  expect(text).toBe("||2||To A\nB||");
});

describe("the downloaded table", () => {
  test("wins where it can be filled, an empty text included", () => {
    expect(TranslationHelper.get("texts.only_base")).toBe("Base");
    // `ann` has no field "other", so the downloaded "gift" fails and the lookup goes on to the
    // English catalogue.
    TranslationHelper.setTranslations({
      texts: { only_base: "", twice: "{{amount}}!", gift: "{{other}}" },
    });
    expect(TranslationHelper.get("texts.only_base")).toBe("");
    expect(TranslationHelper.get("texts.twice", { amount: 1 })).toBe("1!");
    expect(TranslationHelper.get("texts.gift", ann)).toBe("Give Ann a gift");

    // A new table replaces the previous one as a whole, while null leaves it in place.
    TranslationHelper.setTranslations({ texts: { only_base: "New" } });
    TranslationHelper.setTranslations(null);
    expect(TranslationHelper.get("texts.only_base")).toBe("New");
    expect(TranslationHelper.get("texts.untranslated")).toBe("Welcome to Vandu");
  });

  test("can't break the texts, whatever it holds, and reaches only the given values", () => {
    for (const table of ["texts", [], { texts: null }, { texts: { only_base: 1 } }]) {
      TranslationHelper.setTranslations(table);
      expect(TranslationHelper.get("texts.only_base")).toBe("Base");
    }
    // A result other than "Base" would mean that the insert was filled. Inherited fields, and
    // those of strings such as `length`, must stay out of reach even though `fromUser` is given.
    for (const insert of [
      "__proto__",
      "toString",
      "fromUser.constructor",
      "fromUser.constructor.name",
      "fromUser.firstName.length",
      "constructor(fromUser)",
      "toString(fromUser)",
      "get(fromUser)",
      "strtoupper(fromUser.__proto__)",
      "strtoupper(,)",
    ]) {
      TranslationHelper.setTranslations({ texts: { only_base: `{{${insert}}}` } });
      expect(TranslationHelper.get("texts.only_base", { fromUser: ann })).toBe("Base");
    }
  });
});

test("women get their own catalogue where the language has one, and no downloaded texts", async () => {
  await start("ar");
  TranslationHelper.setTranslations({ texts: { only_base: "Downloaded" } });
  TranslationHelper.setIsFemale(false);
  expect(TranslationHelper.get("texts.only_base")).toBe("Downloaded");
  expect(TranslationHelper.get("texts.gift")).toBe("male m");

  TranslationHelper.setIsFemale(true);
  expect(TranslationHelper.get("texts.only_base")).toBe("Base");
  expect(TranslationHelper.get("texts.gift")).toBe("female f");
  // Changing the locale keeps the gender value. English has no catalogue for women here, so "She"
  // comes from the base text with `__userGender` still "FEMALE".
  TranslationHelper.setLocale("en");
  expect(TranslationHelper.get("texts.default_gender")).toBe("She");
});

// "iw" is the older code for Hebrew. A language without a catalogue falls back to English.
test.each([
  ["iw", "he"],
  ["ko", "ko"],
  ["nb", "en"],
  ["__proto__", "en"],
])("a device with the language %s shows the texts of %s", async (language, locale) => {
  await start(language);
  expect(TranslationHelper.getLocale()).toBe(locale);
  expect(TranslationHelper.get("texts.untranslated")).toBe("Welcome to Vandu");
});

test("the base text is shown if a translation has a dot in an argument between apostrophes", async () => {
  await start("ko");
  expect(TranslationHelper.get("texts.gift", ann)).toBe("Send a gift to Ann");
  expect(TranslationHelper.get("texts.only_base")).toBe("KO");
});

// Rule texts have inserts in single braces, and braces around anything else stay as written.
// Unlike in the catalogues, a dot between quotes is plain text, and translators' marks are not
// stripped.
describe("rule texts", () => {
  test.each([
    ["Like {firstName} on {__siteName}", "Like Ann on Vandu"],
    ["{person.firstName} {not an insert}", "Ann {not an insert}"],
    ["{plural(count, \"%d. day\", '%d. days')} {gender(person, 'his', 'her')}", "2. days her"],
    ["||1||{firstName}||", "||1||Ann||"],
  ])("fills %s", (text, expected) => {
    const values = { firstName: "Ann", count: 2, person: ann };
    expect(TranslationHelper.getRuleTranslation(text, values)).toBe(expected);
  });

  test.each([
    ["", "Trying to translate empty rule translation"],
    [undefined, "Trying to translate empty rule translation"],
    ["{firstName}", "Missing assignment[firstName] in rule translation"],
    ["{a.constructor}", "invalid property[a] in object"],
    ["{valueOf(a)}", "Unknown viewHelper[valueOf]"],
  ])("%s is logged and shown as nothing", (text, message) => {
    const log = jest.spyOn(console, "error").mockImplementation();
    expect(TranslationHelper.getRuleTranslation(text)).toBe("");
    expect(log).toHaveBeenCalledWith("Could not fill a text of the rules", new Error(message));
    log.mockRestore();
  });
});
