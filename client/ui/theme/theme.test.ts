/*
 * Checks the values that a theme derives, run as Android, and the switch between the two themes.
 */
import { Utils } from "../../core/Utils";
import { Theme } from "../../model/configuration";
import { currentTheme } from "./currentTheme";
import DefaultStyle, { QelStyle } from "./index";

const { color, font, mixin } = DefaultStyle;

// An alpha of 1 still gives an rgba string, while 0 and a missing one return the hex colour
// untouched.
test.each([
  ["#000000", 0.54, "rgba(0, 0, 0, 0.54)"],
  ["#373a47", 0.9, "rgba(55, 58, 71, 0.9)"],
  ["#000000", 1, "rgba(0, 0, 0, 1)"],
  ["#000000", 0, "#000000"],
  ["#000000", undefined, "#000000"],
])("the colour %s with the opacity %s is %s", (hex, alpha, expected) => {
  expect(mixin.color(hex, alpha)).toBe(expected);
});

test("Android picks a weight by the name of a family", () => {
  expect(font.bodyMedium).toEqual({
    fontSize: 14,
    fontFamily: "sans-serif-medium",
    fontWeight: "400",
  });
  // 600 has no family of its own and becomes regular, while 700 keeps its number.
  expect(mixin.fontWeight("600")).toEqual({ fontFamily: "sans-serif", fontWeight: "400" });
  expect(mixin.fontWeight("700")).toEqual({ fontFamily: "sans-serif", fontWeight: "700" });
});

test("a role keeps its colour where the palette has another one of the same name", () => {
  expect([color.border, color.borderGrey]).toEqual(["#F0F2F5", "#F0F0F0"]);
  expect([color.verificationFacebook, color.facebook]).toEqual(["#425caf", "#1777f1"]);
});

// `orange` is the palette's colour and `brand` the role that reads it, so both differ.
test("Qel's theme differs only in the brand's colour", () => {
  expect(QelStyle).toEqual({
    ...DefaultStyle,
    color: { ...color, orange: "#00DCDA", brand: "#00DCDA" },
  });
});

test("a header is higher by the room for the status bar", () => {
  const padding = jest.spyOn(Utils, "getHeaderPadding").mockReturnValue(24);
  expect(mixin.iosHeaderSpacing()).toEqual({ paddingTop: 24 });
  // A height of 0 counts as none, so the header can still fit its content.
  expect(mixin.iosHeaderSpacing(0)).toEqual({ paddingTop: 24 });
  expect(mixin.iosHeaderSpacing(null, 16)).toEqual({ paddingTop: 40 });
  // The padding is 24 + 24 = 48, and the content's 48 on top of it make 96.
  expect(mixin.iosHeaderSpacing(48, 24)).toEqual({ paddingTop: 48, height: 96 });
  padding.mockRestore();
});

test("the current theme can be changed", () => {
  // This needs the untouched start value: the name lives in the module, so a test that sets it
  // affects those after it.
  expect([currentTheme.get(), currentTheme.getName()]).toEqual([DefaultStyle, "THEME_DEFAULT"]);
  currentTheme.set(Theme.THEME_QEL);
  expect(currentTheme.get()).toBe(QelStyle);
});
