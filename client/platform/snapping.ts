import type { ViewStyle } from "react-native";

interface Snapping {
  readonly list: ViewStyle;
  readonly row: ViewStyle;
}

/** Styles that a list needs besides `snapToInterval`, to come to rest with a row in its middle. */
export const snapping = (_axis: "x" | "y"): Snapping => ({ list: {}, row: {} });
