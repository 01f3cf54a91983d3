import type { KeyboardEvent } from "react";
import type { TextInputProps } from "react-native";
import { hasMouse } from "./mouse";

const COMPOSING = 229;

/**
 * Enter begins a new line if Shift is held, or if the
 * device has no mouse, and so a keyboard on the screen.
 */
export function onEnter(send: () => void): Pick<TextInputProps, "onKeyPress"> {
  const press = (event: KeyboardEvent) => {
    const { isComposing, keyCode } = event.nativeEvent;
    // In Japanese, Enter also completes a word. Safari tells that only by this key code.
    const isWord = isComposing || keyCode === COMPOSING;
    if (event.key === "Enter" && !event.shiftKey && !isWord && hasMouse()) {
      event.preventDefault();
      send();
    }
  };
  return { onKeyPress: press as unknown as TextInputProps["onKeyPress"] };
}
