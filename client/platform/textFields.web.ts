import type { TextInput, TextStyle } from "react-native";

/** A browser ends the composing when the field's text is replaced. */
export function dropComposedText(_field: TextInput): void {}

/**
 * In a field that appears with a text, the caret is in front of it. To select the end would
 * make some browsers focus the field, but setting the text again moves the caret there, too.
 */
export function putCaretAtEnd(field: TextInput): void {
  const element: unknown = field;
  if (element instanceof HTMLTextAreaElement) {
    const { value } = element;
    element.value = "";
    element.value = value;
    if (value !== "") {
      element.scrollTop = element.scrollHeight;
    }
  }
}

export const tellsTextHeight = false;

/**
 * The toolkit tells when a text outgrows its field, but never when it needs less room again.
 * Measured in a copy: a field that collapses for a moment lets the page around it jump.
 */
export function measureTextHeight(field: TextInput): number | null {
  const element: unknown = field;
  if (!(element instanceof HTMLTextAreaElement)) {
    return null;
  }
  const copy = element.cloneNode() as HTMLTextAreaElement;
  const { style } = copy;
  style.position = "absolute";
  style.visibility = "hidden";
  style.height = "0";
  style.width = `${element.offsetWidth}px`;
  copy.value = element.value;
  element.after(copy);
  const borders = copy.offsetHeight - copy.clientHeight;
  const textHeight = copy.scrollHeight + borders;
  copy.remove();
  return textHeight;
}

const knowsHints = globalThis.CSS?.supports("field-sizing", "content") ?? false;

/** Without "field-sizing", browsers would make the field two lines high, whatever its hint. */
export const fitHint = (leastHeight: number): TextStyle =>
  knowsHints
    ? Object.assign({ minHeight: leastHeight }, { fieldSizing: "content" })
    : { height: leastHeight };

export const fitText = (height: number, _leastHeight: number): TextStyle => ({ height });
