import type { TextInput, TextStyle } from "react-native";
import { isIos } from "./system";

/**
 * Makes the keyboard drop the word that it is still composing.
 * Otherwise a text that was just sent would come back into the field.
 */
export function dropComposedText(field: TextInput): void {
  field.setNativeProps({ keyboardType: "email-address" });
  field.setNativeProps({ keyboardType: "default" });
}

/** Phones do that by themselves. */
export function putCaretAtEnd(_field: TextInput): void {}

/**
 * Whether fields should report the height of their text. In
 * a browser the toolkit would measure all of them for that.
 */
export const tellsTextHeight = true;

/** Null where a field reports the height of its text by itself. */
export function measureTextHeight(_field: TextInput): number | null {
  return null;
}

/** The height of an empty field. With large letters, its hint may need several lines. */
export const fitHint = (leastHeight: number): TextStyle => ({ minHeight: leastHeight });

/**
 * The height of a field with a text. On an iPhone it fits the text
 * by itself, but not any more once it has been given a height.
 */
export const fitText = (height: number, leastHeight: number): TextStyle =>
  isIos() ? fitHint(leastHeight) : { height };
