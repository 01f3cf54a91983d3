import { BackHandler, ToastAndroid } from "react-native";
import { isAndroid } from "./system";

/** Screens that leave the way back to the system's key need an arrow where there is none. */
export const HAS_BACK_KEY = isAndroid();

/**
 * Listeners are asked newest first; the first that answers true ends the walk. When none does, the
 * app closes. The result ends it.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", listener);
  return () => subscription.remove();
}

export function leaveApp(): void {
  BackHandler.exitApp();
}

/** A short text of the system at the bottom of the screen; iOS has none. */
export function showSystemToast(text: string): void {
  if (isAndroid()) {
    ToastAndroid.show(text, ToastAndroid.SHORT);
  }
}
