import type { ViewStyle } from "react-native";

/**
 * For a view whose height or width is about to change: the
 * change takes this long, and the views around it move along.
 */
export function foldWithin(ms: number): ViewStyle {
  return { transitionProperty: "height, width", transitionDuration: `${ms}ms` } as ViewStyle;
}
