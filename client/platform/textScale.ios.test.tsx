import { render, screen } from "@testing-library/react-native";
import { PixelRatio, Text } from "react-native";
import { keepTextSizeOnIos, textScale } from "./textScale";

test("draws text in its own size, unless a view asks for the system's, and makes no more room for it", () => {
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
