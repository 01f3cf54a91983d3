import type { ViewStyle } from "react-native";

interface Snapping {
  readonly list: ViewStyle;
  readonly row: ViewStyle;
}

/** What a list needs beside `snapToInterval` so that it comes to rest with a row in its middle. */
export const snapping: Snapping = { list: {}, row: {} };
