import { StyleSheet } from "react-native";
import { Utils } from "../../../core/Utils";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;

/** Where the photos begin: on iOS they go on behind the status bar. */
export const BOX_TOP = Utils.isIos() ? 0 : Utils.getHeaderPadding();

/** White on a photo, which may be white itself. */
export const boxStyles = StyleSheet.create({
  onPhoto: {
    color: color.white,
    textShadowColor: color.black,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 4,
  },
});
