import { StatusBar } from "react-native";
import { isAndroid } from "./system";

export interface StatusBarLook {
  readonly style?: "dark-content" | "light-content";
  readonly hidden?: boolean;
  /** Android only. */
  readonly color?: string;
}

/** Changes what is given and leaves the rest; a browser has no status bar. */
export function setStatusBar({ style, hidden, color }: StatusBarLook): void {
  if (style !== undefined) {
    StatusBar.setBarStyle(style, true);
  }
  if (hidden !== undefined) {
    StatusBar.setHidden(hidden, "fade");
  }
  if (color !== undefined && isAndroid()) {
    StatusBar.setBackgroundColor(color, true);
  }
}
