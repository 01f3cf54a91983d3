import type { TextInputProps } from "react-native";

/** For a field of several lines in which Enter sends. On a phone it begins a line. */
export function onEnter(_send: () => void): Pick<TextInputProps, "onKeyPress"> {
  return {};
}
