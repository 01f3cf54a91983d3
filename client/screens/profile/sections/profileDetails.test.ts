/*
 * Checks which detail rows a profile shows and how many count as filled in, with members built
 * from JSON as the model reads it.
 */
import { Person, User } from "../../../model/members";
import { completedCount, detailRows, hasToldMuch } from "./profileDetails";

/**
 * Each argument becomes one category, and each label is its key in capitals.
 */
const categories = (...values: { [key: string]: string | null }[]) => ({
  profileDetails: {
    details: values.map((details) => ({
      details: Object.fromEntries(
        Object.entries(details).map(([key, value]) => [key, { label: key.toUpperCase(), value }]),
      ),
    })),
  },
});

/**
 * Four of the five values count: only the empty text is left out, while null and "0" are kept.
 */
const told = categories(
  { city: "Gent", birthdate: "1 May" },
  { smoking: "", car: null, children: "0" },
);

test.each([
  [
    "the member's own details include the birth date",
    User.fromJson(told),
    "city birthdate smoking car children",
  ],
  [
    "another person's details leave out the birth date",
    Person.fromJson(told),
    "city smoking car children",
  ],
  ["there are no details before the person is known", null, ""],
])("%s", (_who, member, keys) => {
  expect(
    detailRows(member)
      .map(({ key }) => key)
      .join(" "),
  ).toBe(keys);
  expect(completedCount(member)).toBe(member ? 4 : 0);
});

test.each([
  [20, false],
  [21, true],
])("a person with %s details has told much: %s", (count, isMuch) => {
  const details = Object.fromEntries(Array.from({ length: count }, (_, id) => [`d${id}`, "yes"]));
  // The empty entry must not count, or 20 details would already pass the limit.
  const person = Person.fromJson(categories({ ...details, empty: "" }));
  expect(hasToldMuch(person)).toBe(isMuch);
});
