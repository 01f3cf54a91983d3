/*
 * Checks the line of languages that a member searches in, and the name found for the language of
 * the phone. Both work on texts from the catalogues, which have to be started first.
 */
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { FilterEntry } from "../../../model/searches";
import { loadCatalogue } from "../../../translations";
import { findOwnLanguage, searchLanguages } from "./searchLanguages";

beforeAll(() => TranslationHelper.start());

const names = { en: "English", nl: "Dutch", fr: "French" };
const possibleOptions = Object.entries(names).map(([key, value]) => ({ key, value }));
const languages = (...selectedOptions: string[]) =>
  Object.assign(new FilterEntry(), { possibleOptions, selectedOptions });

// The member's own language leads, and a set drops its repetition. "fr", "xx", "nl" become Dutch,
// French: the order is that of the possible options, and an unknown key falls out.
test.each([
  ["the member's own alone", languages(), "English"],
  ["those chosen in the order of the list", languages("fr", "xx", "nl"), "English, Dutch, French"],
  ["the member's own once", languages("en", "nl"), "English, Dutch"],
  ["none that can't be chosen", null, ""],
])("the list of languages shows %s", (_, entry, text) => {
  expect(searchLanguages(entry, "English")).toBe(text);
});

test("names the language of a phone from Brazil, not its code", async () => {
  // "pt_BR" is cut to "pt" for the lookup. If no catalogue named it, the whole code would come
  // back.
  await loadCatalogue("pt_BR");
  const locale = TranslationHelper.getLocale();
  TranslationHelper.setLocale("pt_BR");
  expect(findOwnLanguage()).toBe("Português");
  TranslationHelper.setLocale(locale);
});
