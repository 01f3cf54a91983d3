import type { TextStyle, ViewStyle } from "react-native";
import { linearGradient } from "../../../platform/gradient";
import DefaultStyle from "../../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

/** Between a photo and the edges of its place in the stack. */
export const CARD_MARGIN = spacing.x1;

/** Text that has to be read on any photo. */
export const onPhoto: TextStyle = {
  color: color.white,
  textShadowColor: mixin.color(color.black, 0.5),
  textShadowOffset: { width: 0, height: 0.5 },
  textShadowRadius: 2,
};

/** Darkens the edge of a photo behind what stands there. */
export const shade = (edge: "top" | "bottom", alpha: number): ViewStyle => ({
  position: "absolute",
  left: CARD_MARGIN,
  right: CARD_MARGIN,
  [edge]: 0,
  ...linearGradient([mixin.color(color.black, alpha), "transparent"], edge === "top" ? 180 : 0),
});
