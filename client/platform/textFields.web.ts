import type { TextInput } from "react-native";

/** A browser ends the composing when the field's text is replaced. */
export function dropComposedText(_field: TextInput): void {}

/** The toolkit tells when a text outgrows its field, but never when it needs less room again. */
export function measureTextHeight(field: TextInput): number | null {
  const element: unknown = field;
  if (!(element instanceof HTMLTextAreaElement)) return null;
  const { height } = element.style;
  element.style.height = "0";
  const textHeight = element.scrollHeight;
  element.style.height = height;
  return textHeight;
}
