import { AccessibilityInfo } from "react-native";

/**
 * Has a phone's screen reader say the text. In a browser,
 * texts that appear have the role "alert" instead.
 */
export function announce(text: string): void {
  AccessibilityInfo.announceForAccessibility(text);
}
