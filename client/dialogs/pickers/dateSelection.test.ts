/*
 * Holds the wheels' selection against the calendar: days are cut to the month, dates to the
 * earliest one, and the time of day survives.
 */
import { dateOf, earliestDate, selectionOf } from "./dateSelection";

const at = (...values: [number, number, number, number?]) => new Date(...values);
const earliest = at(1937, 0, 1);

test.each([
  [
    "the 31st of a shorter month is its last day",
    { year: 2023, month: 1, day: 31 },
    at(2023, 1, 28, 9),
  ],
  ["a leap year has one more", { year: 2024, month: 1, day: 31 }, at(2024, 1, 29, 9)],
  ["a date to come stays", { year: 2090, month: 11, day: 31 }, at(2090, 11, 31, 9)],
  ["nothing is earlier than the earliest date", { year: 1936, month: 5, day: 3 }, earliest],
])("%s", (_name, selection, date) => {
  // The given time falls on a 31st, so year, month and day must be set together: February set
  // alone would roll over into March.
  expect(dateOf(selection, at(1991, 0, 31, 9), earliest)).toEqual(date);
});

test("a date that wasn't changed keeps its exact time", () => {
  const preset = new Date(1_234);
  expect(dateOf(selectionOf(preset), preset, earliest)).toEqual(preset);
});

test("the earliest date is ninety years back, on 29 February a day later", () => {
  expect(earliestDate(at(2027, 5, 3, 14))).toEqual(at(1937, 5, 3, 14));
  // 1938 is no leap year, so the day rolls over to 1 March.
  expect(earliestDate(at(2028, 1, 29))).toEqual(at(1938, 2, 1));
});
