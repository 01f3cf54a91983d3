import type { ViewStyle } from "react-native";

/** Cuts off whatever reaches beyond the view. */
export const clipped: ViewStyle = { overflow: "hidden" };
