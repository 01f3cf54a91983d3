import type { TextInput, TextStyle } from "react-native";
import { isIos } from "./system";

/** Makes the keyboard drop the word that it is still composing, or a sent message comes back. */
export function dropComposedText(field: TextInput): void {
  field.setNativeProps({ keyboardType: "email-address" });
  field.setNativeProps({ keyboardType: "default" });
}

/** Systems do it by themselves. */
export function putCaretAtEnd(_field: TextInput): void {}

/** Whether a field tells its text's height. In a browser the toolkit would measure all fields for it. */
export const tellsTextHeight = true;

/** Null where a field reports the height of its text by itself. */
export function measureTextHeight(_field: TextInput): number | null {
  return null;
}

/** How high an empty field is: large letters can break its hint into lines. */
export const fitHint = (leastHeight: number): TextStyle => ({ minHeight: leastHeight });

/** How high a written field is. An iPhone's fits its text by itself, but never again once it is given a height. */
export const fitText = (height: number, leastHeight: number): TextStyle =>
  isIos() ? fitHint(leastHeight) : { height };
