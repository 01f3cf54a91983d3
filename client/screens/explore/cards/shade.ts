import type { ViewStyle } from "react-native";
import { linearGradient } from "../../../platform/gradient";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/** Darkens the edge of a photo, so that white texts can be read there. */
export const shade = (edge: "top" | "bottom"): ViewStyle => ({
  position: "absolute",
  left: 0,
  right: 0,
  [edge]: 0,
  height: 96,
  ...linearGradient([mixin.color(color.black, 0.35), "transparent"], edge === "top" ? 180 : 0),
});
