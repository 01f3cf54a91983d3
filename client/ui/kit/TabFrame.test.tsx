/*
 * Checks that the offset `TabFrame` measures for its pages reaches an `AboveKeyboard` inside them.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { DeviceEventEmitter, Text } from "react-native";
import { AboveKeyboard } from "../../platform/AboveKeyboard";
import { TabFrame } from "./TabFrame";

test("a form below a bar of tabs ends where the keyboard begins", () => {
  const layOut = (y: number) => ({ nativeEvent: { layout: { y, height: 610 } } });
  render(
    <TabFrame top={() => <Text>Tabs</Text>} tabs={[]} index={0} onPressTab={() => {}}>
      <AboveKeyboard>
        <Text>Log in</Text>
      </AboveKeyboard>
    </TabFrame>,
  );
  const form = screen.getByText("Log in").parent?.parent ?? screen.root;
  fireEvent(form, "layout", layOut(0));
  fireEvent(form.parent?.parent ?? form, "layout", layOut(190));
  act(() => {
    DeviceEventEmitter.emit("keyboardDidShow", { endCoordinates: { screenY: 500, height: 300 } });
  });
  // The form reports y 0 and height 610, and the pages begin at 190, so its lower edge is at 800.
  // The keyboard begins at 500 and covers 300 of it. Without the offset the result would be 110.
  expect(form).toHaveStyle({ paddingBottom: 300 });
});
