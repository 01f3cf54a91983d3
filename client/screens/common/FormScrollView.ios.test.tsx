/*
 * Checks the room that FormScrollView leaves below its content on iOS, by sending keyboard events
 * and a layout by hand.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { DeviceEventEmitter, ScrollView, Text } from "react-native";
import { FormScrollView } from "./FormScrollView";

const OPEN = { screenY: 500, height: 300 };
const CLOSED = { screenY: 800, height: 300 };

const tell = (event: string, endCoordinates: object) =>
  act(() => {
    DeviceEventEmitter.emit(event, { endCoordinates });
  });

function renderForm() {
  render(
    <FormScrollView style={{ flexGrow: 1 }}>
      <Text>Continue</Text>
    </FormScrollView>,
  );
  // The form reaches from 100 to 800. A keyboard whose top is at 500 covers 300 of it, one at 800
  // covers nothing.
  fireEvent(screen.root, "layout", { nativeEvent: { layout: { y: 100, height: 700 } } });
}

/**
 * Reads the second entry of the style array, after the caller's style, so the order in
 * FormScrollView matters here.
 */
const roomBelow = () => screen.UNSAFE_getByType(ScrollView).props.contentContainerStyle[1];

test("the button at the end of a form that fills the page stays above an iPhone's keyboard", () => {
  renderForm();
  tell("keyboardWillShow", OPEN);
  expect(roomBelow()).toEqual({ marginBottom: 300 });
});

test("a page that opens while an iPhone's keyboard goes down has its whole height", () => {
  tell("keyboardWillShow", OPEN);
  tell("keyboardDidShow", OPEN);
  tell("keyboardWillHide", CLOSED);
  renderForm();
  tell("keyboardDidHide", CLOSED);
  expect(roomBelow()).toEqual({ marginBottom: 0 });
});
