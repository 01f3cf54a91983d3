import { AccessibilityInfo } from "react-native";

/** Has the phone's screen reader say it. In a browser the role "alert" of what appears does so. */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
