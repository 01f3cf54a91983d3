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

/** Whether a keyboard comes up on the screen when the member begins to type. */
export const hasScreenKeyboard = (): boolean => true;

/** Longer than it takes. One that is part of the machine never tells. */
const MOVE_MS = 500;

/** Until it has come or gone, on iOS until it begins to. */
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

/** For what takes its place: before it has gone there is no room. */
export async function hideKeyboard(): Promise<void> {
  if (Keyboard.isVisible()) {
    const isHidden = untilKeyboard("hide");
    dismissKeyboard();
    await isHidden;
  }
}
