/*
 * Gives a browser the gradient as plain CSS, under `backgroundImage` instead of React Native's
 * experimental name.
 */
import type { ViewStyle } from "react-native";

export function linearGradient(colors: readonly string[], degrees: number): ViewStyle {
  const style = { backgroundImage: `linear-gradient(${degrees}deg, ${colors.join(", ")})` };
  return style as ViewStyle;
}
