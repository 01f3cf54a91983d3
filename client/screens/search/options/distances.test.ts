/*
 * Follows a saved radius through `findDistance` and `distanceKey` to the words in the catalogue,
 * once in kilometres and once in miles. Distances with a meaning of their own read the same in
 * both.
 */
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { distanceKey, findDistance, offeredDistances } from "./distances";

beforeAll(() => TranslationHelper.start());

test.each([
  ["a distance", 25, "NL", "Within 25 km", "Within 15 miles"],
  ["the city", 0, "NL", "The whole city", "The whole city"],
  ["one that is offered no longer", 200, "NL", "Within 200 km", "Within 120 miles"],
  ["a state", 9998, "US", "The whole state", "The whole state"],
  ["a state after a move to another country", 9998, "NL", "Worldwide", "Worldwide"],
  ["a country", 9999, "NL", "The whole country", "The whole country"],
  ["one that nobody knows", 10, "NL", "Worldwide", "Worldwide"],
])("tells %s in words", (_, radius, countryiso, ...texts) => {
  // The radius of 10 is unknown, and `findDistance` warns of it before it falls back to worldwide.
  jest.spyOn(console, "warn").mockImplementation();
  const location = { countryiso } as never;
  const distance = findDistance({ radius, location });
  expect(
    [true, false].map((isMetric) => TranslationHelper.get(distanceKey(distance, isMetric))),
  ).toEqual(texts);
  // The state is the one entry that only the US has: 6 + 1 = 7.
  expect(offeredDistances({ radius, location })).toHaveLength(countryiso === "US" ? 7 : 6);
});
