/*
 * Checks that listed joins its parts with commas, skips null and isolates right-to-left names.
 */
import { listed } from "./isolate";

test.each([
  [["Tom", 25], "Tom, 25"],
  [["Tom", null], "Tom"],
  [["ليلى", 25], "\u200e\u2068ليلى\u2069, 25"],
  [["\u202eTom\u2069", 25], "Tom, 25"],
])("%j stand beside each other in their order", (parts, line) => {
  expect(listed(...parts)).toBe(line);
});
