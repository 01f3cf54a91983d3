import { Keyboard } from "react-native";
import { isIos } from "./system";

export type KeyboardListener = (height: number, durationMs?: number) => void;

/**
 * Calls the listener when the keyboard comes or goes: on iOS
 * before it moves, on Android afterwards. The result ends it.
 */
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

/** For forms: it makes room for the answer. */
export const dismissScreenKeyboard = dismissKeyboard;

/** Whether a keyboard comes up on the screen when the member begins to type. */
export const hasScreenKeyboard = (): boolean => true;

/** Longer than a keyboard takes to move. A physical one never tells that it has. */
const MOVE_MS = 500;

/** Waits until the keyboard has come or gone; on iOS, until it begins to. */
export function untilKeyboard(event: "show" | "hide"): Promise<void> {
  return new Promise((resolve) => {
    const end = onKeyboard(event, () => settle());
    const timer = setTimeout(() => settle(), MOVE_MS);
    const settle = () => {
      end();
      clearTimeout(timer);
      resolve();
    };
  });
}

/** Ends when the keyboard has gone. Before that there is no room for what takes its place. */
export async function hideKeyboard(): Promise<void> {
  if (Keyboard.isVisible()) {
    const isHidden = untilKeyboard("hide");
    dismissKeyboard();
    await isHidden;
  }
}
