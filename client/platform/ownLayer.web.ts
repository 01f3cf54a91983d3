/*
 * Tells the browser beforehand that the view's `transform` will change.
 */
import type { ViewStyle } from "react-native";

export const OWN_LAYER = { willChange: "transform" } as ViewStyle;
