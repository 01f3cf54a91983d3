import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { DeviceEventEmitter, Text } from "react-native";
import { AboveKeyboard } from "./AboveKeyboard";
import { PageTop } from "./PageTop";

test.each([0, 24])(
  "ends where the keyboard begins, on a page that starts %d points below the top",
  async (top) => {
    render(
      <PageTop value={top}>
        <AboveKeyboard>
          <Text>Message</Text>
        </AboveKeyboard>
      </PageTop>,
    );
    const page = screen.root;
    const layout = { y: 0, height: 800 - top };
    await act(async () => fireEvent(page, "layout", { nativeEvent: { layout }, persist() {} }));
    const endCoordinates = { screenY: 500, height: 300 };
    await act(async () => {
      DeviceEventEmitter.emit("keyboardDidShow", { endCoordinates });
    });
    expect(page).toHaveStyle({ paddingBottom: 300 });
  },
);
