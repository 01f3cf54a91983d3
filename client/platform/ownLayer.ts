import type { ViewStyle } from "react-native";

/**
 * For a view with much content that moves with a finger: a browser then
 * draws it only once, not at each step. Phones do so by themselves.
 */
export const OWN_LAYER: ViewStyle = {};
