import type { ViewStyle } from "react-native";
import DefaultStyle from "../theme";

const { color } = DefaultStyle;

/**
 * Draws the outline that marks the keyboard's focus inside a view. For views that reach the edge of
 * a card or of the screen, where an outline around them would be cut off.
 */
export const focusRingInside: ViewStyle = { outlineOffset: -2 };

/** The same in white, for backgrounds on which the usual colour can't be seen. */
export const whiteFocusRingInside: ViewStyle = { ...focusRingInside, outlineColor: color.white };
