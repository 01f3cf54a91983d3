import type { TextStyle } from "react-native";
import DefaultStyle from "../theme";

const { color } = DefaultStyle;

/** White text on a photo, with a shadow, since the photo may be white itself. */
export const onPhoto: TextStyle = {
  color: color.white,
  textShadowColor: color.black,
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 4,
};
