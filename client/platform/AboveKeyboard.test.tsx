import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { DeviceEventEmitter, Keyboard, Text } from "react-native";
import { AboveKeyboard } from "./AboveKeyboard";
import { FurtherDown } from "./FurtherDown";

const openKeyboard = () =>
  act(() => {
    DeviceEventEmitter.emit("keyboardDidShow", { endCoordinates: { screenY: 500, height: 300 } });
  });
const closeKeyboard = () =>
  act(() => {
    DeviceEventEmitter.emit("keyboardDidHide", { endCoordinates: { screenY: 800, height: 0 } });
  });

function renderPage(top = 0): void {
  render(
    <FurtherDown by={top}>
      <AboveKeyboard>
        <Text>Message</Text>
      </AboveKeyboard>
    </FurtherDown>,
  );
  fireEvent(screen.root, "layout", { nativeEvent: { layout: { y: 0, height: 800 - top } } });
}

test.each([0, 24])(
  "ends where the keyboard begins, on a page that starts %d points below the top",
  (top) => {
    renderPage(top);
    openKeyboard();
    expect(screen.root).toHaveStyle({ paddingBottom: 300 });
    closeKeyboard();
    expect(screen.root).toHaveStyle({ paddingBottom: 0 });
  },
);

test("ends there also when the keyboard stays open from one page to the next", () => {
  expect(Keyboard.isVisible()).toBe(false);
  openKeyboard();
  renderPage();
  expect(screen.root).toHaveStyle({ paddingBottom: 300 });
});
