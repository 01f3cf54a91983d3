import type { ViewStyle } from "react-native";

export interface Triangle {
  readonly width: number;
  readonly height: number;
  /** In degrees, clockwise around its middle. */
  readonly tilt: number;
  readonly color: string;
}

/** The style of a view that is a triangle. Untilted it stands on its tip. */
export function tiltedTriangle({ width, height, tilt, color }: Triangle): ViewStyle {
  return {
    borderTopWidth: height,
    borderLeftWidth: width / 2,
    borderRightWidth: width / 2,
    borderTopColor: color,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
    transform: [{ rotate: `${tilt}deg` }],
  };
}
