import type { ViewStyle } from "react-native";

/** A background that runs through the colours; 0 degrees is upwards, 90 to the right. */
export function linearGradient(colors: readonly string[], degrees: number): ViewStyle {
  return { experimental_backgroundImage: `linear-gradient(${degrees}deg, ${colors.join(", ")})` };
}
