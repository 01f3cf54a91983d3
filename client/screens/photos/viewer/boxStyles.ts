import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/** White on a photo, which may be white itself. */
export const boxStyles = StyleSheet.create({
  onPhoto: {
    color: color.white,
    textShadowColor: mixin.color(color.black, 0.5),
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
});
