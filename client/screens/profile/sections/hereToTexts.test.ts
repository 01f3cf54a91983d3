/*
 * Checks the title, the wanted people and the distance of a search filter as finished English
 * sentences, so a key missing from the catalogue shows up as well.
 */
import { Translation } from "../../../core/texts/Translation";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { SearchFilter } from "../../../model/searches";
import { hereToTitle, whereText, whoText } from "./hereToTexts";

// The texts have to be started before a case looks one up.
beforeAll(() => TranslationHelper.start());

const location = { name: "Gent", country: "Belgium" };
const { get } = Translation;

// 25 has a text for each unit. 9998 is not among the listed radiuses and falls back to "Near", and
// 9997 needs no place. With neither gender set, the last case reads "Men".
test.each<[object, string, string, string, string]>([
  [
    { hereTo: 1, genderMale: true, genderFemale: true, radius: 25 },
    "I'm here to date",
    "Everyone, aged 18 to 99",
    "Within 25 km of Gent, Belgium",
    "Within 15 miles of Gent, Belgium",
  ],
  [
    { hereTo: 3, genderFemale: true, radius: 9999 },
    "I'm here to make friends",
    "Women, aged 18 to 99",
    "In the whole country",
    "In the whole country",
  ],
  [
    { hereTo: 4, genderMale: true, radius: 9998 },
    "I want to meet",
    "Men, aged 18 to 99",
    "Near Gent, Belgium",
    "Near Gent, Belgium",
  ],
  [{ hereTo: 0, radius: 9997 }, "I want to meet", "Men, aged 18 to 99", "Worldwide", "Worldwide"],
])("the member's search filter has the right words: %o", (fields, title, who, km, miles) => {
  const filter = SearchFilter.fromJson({ minAge: 18, maxAge: 99, location, ...fields });
  const texts = [whoText(filter), whereText(filter, true), whereText(filter, false)];
  expect([get(hereToTitle(filter)), ...texts.map((text) => get(text.get, text.values))]).toEqual([
    title,
    who,
    km,
    miles,
  ]);
});
