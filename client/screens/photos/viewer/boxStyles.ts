import { StyleSheet } from "react-native";
import { Utils } from "../../../core/Utils";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/** Where the photos begin: on iOS they go on behind the status bar. */
export const BOX_TOP = Utils.isIos() ? 0 : Utils.getHeaderPadding();

/** White on a photo, which may be white itself. */
export const boxStyles = StyleSheet.create({
  onPhoto: {
    color: color.white,
    textShadowColor: mixin.color(color.black, 0.5),
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
});
