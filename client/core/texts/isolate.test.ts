/*
 * Pins the exact invisible signs that `listed`, `isolate` and `besideLabel` put around a value, or
 * leave out.
 */
import { besideLabel, isolate, listed } from "./isolate";

test.each([
  [["Tom", 25], "Tom, 25"],
  [["Tom", null], "Tom"],
  [["ليلى", 25], "\u200e\u2068ليلى\u2069, 25"],
  [["\u202eTom\u2069", 25], "Tom, 25"],
])("%j stand beside each other in their order", (parts, line) => {
  expect(listed(...parts)).toBe(line);
});

test.each([
  ["+31 6 87654321", "\u2066+31 6 87654321\u2069"],
  ["100", "100"],
  ["Tom", "Tom"],
])("%s reads in a line of Arabic as anywhere else", (value, isolated) => {
  expect(isolate(value, true)).toBe(isolated);
  expect(isolate(value, false)).toBe(value);
});

test("a value stands on the side of its label", () => {
  expect(besideLabel("البريد الإلكتروني", "emma@post.example")).toBe("\u200femma@post.example");
  expect(besideLabel("E-mail", "emma@post.example")).toBe("emma@post.example");
});
