/*
 * Renders a plain and an explicitly scaling text after the toolkit's component has been replaced,
 * and compares what reaches each one.
 */
import { render, screen } from "@testing-library/react-native";
import { PixelRatio, Text } from "react-native";
import { keepTextSizeOnIos, textScale } from "./textScale";

test("texts on an iPhone keep their size, and their room, unless a view asks for the system's", () => {
  // With a system scale of 2, a result of 1 proves the setting ignored.
  jest.spyOn(PixelRatio, "getFontScale").mockReturnValue(2);
  expect(textScale()).toBe(1);
  keepTextSizeOnIos();
  render(
    <>
      <Text>fixed</Text>
      <Text allowFontScaling>scaled</Text>
    </>,
  );
  expect(screen.getByText("fixed").props.allowFontScaling).toBe(false);
  expect(screen.getByText("scaled").props.allowFontScaling).toBe(true);
});
