import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { DeviceEventEmitter, ScrollView, Text } from "react-native";
import { FormScrollView } from "./FormScrollView";

test("the button at the end of a form that fills the page stays above an iPhone's keyboard", () => {
  render(
    <FormScrollView style={{ flexGrow: 1 }}>
      <Text>Continue</Text>
    </FormScrollView>,
  );
  fireEvent(screen.root, "layout", { nativeEvent: { layout: { y: 100, height: 700 } } });
  const endCoordinates = { screenY: 500, height: 300 };
  act(() => {
    DeviceEventEmitter.emit("keyboardWillShow", { endCoordinates });
  });
  const { contentContainerStyle } = screen.UNSAFE_getByType(ScrollView).props;
  expect(contentContainerStyle).toContainEqual({ marginBottom: 300 });
});
