import type { TextInputProps } from "react-native";

/**
 * For a text field of several lines in which Enter sends the text. On a phone it begins a new line.
 */
export function onEnter(_send: () => void): Pick<TextInputProps, "onKeyPress"> {
  return {};
}
