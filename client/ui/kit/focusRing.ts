import type { ViewStyle } from "react-native";
import DefaultStyle from "../theme";

const { color } = DefaultStyle;

/** For what reaches the edge of a card or of the screen, which would cut off a ring around it. */
export const focusRingInside: ViewStyle = { outlineOffset: -2 };

/** On a strong colour, where the usual ring can't be seen. */
export const whiteFocusRingInside: ViewStyle = { ...focusRingInside, outlineColor: color.white };
