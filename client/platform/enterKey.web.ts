import type { KeyboardEvent } from "react";
import type { TextInputProps } from "react-native";
import { hasMouse } from "./mouse";

const COMPOSING = 229;

/** With Shift it begins a line, and so does the key of a keyboard on the screen. */
export function onEnter(send: () => void): Pick<TextInputProps, "onKeyPress"> {
  const press = (event: KeyboardEvent) => {
    const { isComposing, keyCode } = event.nativeEvent;
    // Whoever writes Japanese ends a word with it, which Safari tells by this code only.
    const isWord = isComposing || keyCode === COMPOSING;
    if (event.key === "Enter" && !event.shiftKey && !isWord && hasMouse()) {
      event.preventDefault();
      send();
    }
  };
  return { onKeyPress: press as unknown as TextInputProps["onKeyPress"] };
}
