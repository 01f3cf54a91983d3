import type { ViewStyle } from "react-native";

/** For what reaches the edge of a card or of the screen, which would cut off a ring around it. */
export const focusRingInside: ViewStyle = { outlineOffset: -2 };
