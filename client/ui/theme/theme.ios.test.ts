/*
 * Checks the theme on an iPhone without a notch, where 20 + 10 makes 30.
 */
import DefaultStyle from "./index";

test("iOS takes weights as numbers and moves headers below the status bar", () => {
  expect(DefaultStyle.font.bodyMedium).toEqual({ fontSize: 14, fontWeight: "600" });
  expect(DefaultStyle.mixin.iosHeaderTopOffset(10)).toEqual({ top: 30 });
});
