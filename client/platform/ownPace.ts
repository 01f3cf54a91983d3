import { AccessibilityInfo } from "react-native";

/**
 * Tells whether the member needs more time, since a screen reader
 * reads to them what others see at a glance. The result ends it.
 */
export function followOwnPace(listener: (isOwnPace: boolean) => void): () => void {
  AccessibilityInfo.isScreenReaderEnabled().then(listener, () => {});
  const change = AccessibilityInfo.addEventListener("screenReaderChanged", listener);
  return () => change.remove();
}
