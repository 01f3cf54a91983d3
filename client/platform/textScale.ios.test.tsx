import { render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { keepTextSizeOnIos } from "./textScale";

test("draws text in its own size, unless a view asks for the system's", () => {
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
