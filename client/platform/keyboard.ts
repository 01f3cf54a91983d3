import { Keyboard } from "react-native";
import { isIos } from "./system";

export type KeyboardListener = (height: number, durationMs?: number) => void;

/** iOS tells before the keyboard moves, Android after it has. The result ends it. */
export function onKeyboard(event: "show" | "hide", listener: KeyboardListener): () => void {
  const shown = isIos() ? "keyboardWillShow" : "keyboardDidShow";
  const hidden = isIos() ? "keyboardWillHide" : "keyboardDidHide";
  const subscription = Keyboard.addListener(event === "show" ? shown : hidden, (keyboard) =>
    listener(keyboard.endCoordinates.height, keyboard.duration),
  );
  return () => subscription.remove();
}

export function dismissKeyboard(): void {
  Keyboard.dismiss();
}
