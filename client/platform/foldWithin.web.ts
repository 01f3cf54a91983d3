import type { ViewStyle } from "react-native";

/** For a height or width that is about to change: it takes that long, and the others move along. */
export function foldWithin(ms: number): ViewStyle {
  return { transitionProperty: "height, width", transitionDuration: `${ms}ms` } as ViewStyle;
}
