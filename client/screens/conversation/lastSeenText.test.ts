/*
 * Checks the wording on both sides of the 30-day limit, and for a member without a last visit.
 */
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { Person } from "../../model/members";
import { ProfileDetails } from "../../model/profiles";
import { lastSeenText } from "./lastSeenText";

const DAY_S = 24 * 60 * 60;

beforeAll(() => TranslationHelper.start());

test.each([
  ["Last seen 5 minutes ago", 300],
  ["Last seen 29 days ago", 29 * DAY_S],
  ["Last seen over a month ago", 30 * DAY_S],
  ["Last seen over a month ago", null],
])("%s", (text, age) => {
  // The time is a string of whole seconds. Time that passes during the test only adds to the age,
  // so exactly 30 days can't slip under the limit.
  const lastOnline = age === null ? null : String(Math.floor(Date.now() / 1000) - age);
  const profileDetails = Object.assign(new ProfileDetails(), { lastOnline });
  const user = Object.assign(new Person(), { gender: "MALE", profileDetails });
  expect(lastSeenText(user)).toBe(text);
});
