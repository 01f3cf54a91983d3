/*
 * Checks the pieces in which a text is returned, with the marked ones at the odd places. A match
 * at the very start leaves an empty piece before it.
 */
import { piecesOfEvery, piecesOfFirst } from "./matches";

test.each([
  ["amster", ["", "Amster", "dam, Netherlands"]],
  ["am", ["", "Am", "sterd", "am", ", Netherlands"]],
  ["", ["Amsterdam, Netherlands"]],
  ["utr", ["Amsterdam, Netherlands"]],
  [".*", ["Amsterdam, Netherlands"]],
])("typed %j marks in the city %j", (typed, pieces) => {
  expect(piecesOfEvery("Amsterdam, Netherlands", typed)).toEqual(pieces);
});

test.each(["(", ")", "[", "]", "{", "}", "*", "+", "?", ".", "|", "^", "$", "\\", "-", "/", "c++"])(
  "typed %j means just that",
  (typed) => {
    // Unescaped, "." would mark every character of "axb" and "(" would throw while the pattern is
    // built.
    expect(piecesOfEvery(`a${typed}b`, typed)).toEqual(["a", typed, "b"]);
    expect(piecesOfEvery("axb", typed)).toEqual(["axb"]);
  },
);

test.each([
  ["Art", ["", "Art", " teacher"]],
  ["teach", ["Art ", "teach", "er"]],
  ["t", ["Ar", "t", " teacher"]],
  ["art", ["Art teacher"]],
  ["", ["Art teacher"]],
])("typed %j marks in the job %j", (typed, pieces) => {
  expect(piecesOfFirst("Art teacher", typed)).toEqual(pieces);
});
