/*
 * Checks keepPlaces with strings whose letters are both row and key, so each case reads as shown
 * order, new order and result.
 */
import { keepPlaces } from "./keepPlaces";

test.each([
  ["a row that has moved up", "abcd", "cabd", "abcd"],
  ["one that is new above, and one that has gone", "abcd", "xabd", "xabd"],
  ["a further page", "abcd", "dabcxy", "abcdxy"],
  ["another list", "abcd", "xyz", "xyz"],
  ["all at once", "abcd", "xdyabz", "xyabdz"],
])("rows keep their places with %s", (_, shown, rows, expected) => {
  expect(keepPlaces([...shown], [...rows], (row) => row).join("")).toBe(expected);
});
