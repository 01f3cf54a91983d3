import type { ViewStyle } from "react-native";

interface Snapping {
  readonly list: ViewStyle;
  readonly row: ViewStyle;
}

/** What a list along this axis needs beside `snapToInterval` so that it comes to rest with a row in its middle. */
export const snapping = (_axis: "x" | "y"): Snapping => ({ list: {}, row: {} });
