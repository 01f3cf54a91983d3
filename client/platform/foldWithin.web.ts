import type { ViewStyle } from "react-native";

/** For a height that is about to change: it takes that long, and what lies below moves along. */
export function foldWithin(ms: number): ViewStyle {
  return { transitionProperty: "height", transitionDuration: `${ms}ms` } as ViewStyle;
}
