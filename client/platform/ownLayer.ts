import type { ViewStyle } from "react-native";

/**
 * For a view with much in it that fingers move: a browser then draws it once, not for each step. Phones
 * do so by themselves.
 */
export const OWN_LAYER: ViewStyle = {};
