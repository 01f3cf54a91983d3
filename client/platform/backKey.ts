import { BackHandler, ToastAndroid } from "react-native";
import { isAndroid } from "./system";

/** Whether the system has a back key. Without one, some screens need a back arrow of their own. */
export const HAS_BACK_KEY = isAndroid();

/**
 * Listeners are asked one after another, the newest first, until one returns
 * true. If none does, the app closes. The result ends the listening.
 */
export function onBackKey(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", listener);
  return () => subscription.remove();
}

export function leaveApp(): void {
  BackHandler.exitApp();
}

/** Shows a short text of the system at the bottom of the screen. iOS has none. */
export function showSystemToast(text: string): void {
  if (isAndroid()) {
    ToastAndroid.show(text, ToastAndroid.SHORT);
  }
}
