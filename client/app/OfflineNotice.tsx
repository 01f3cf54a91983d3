import { StyleSheet, View } from "react-native";
import { Translation } from "../core/texts/Translation";
import { Utils } from "../core/Utils";
import { AlertText } from "../ui/kit/AlertText";
import DefaultStyle from "../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** The app moves down by this height to make room for the notice. */
export const NOTICE_HEIGHT = 24;
/** How far the system's setting may enlarge the text. Larger letters would be cut off. */
const LARGEST_TEXT = 1.5;

/** Stays above everything while the phone has no connection. */
export function OfflineNotice() {
  return (
    <View style={[styles.notice, { paddingTop: Utils.getHeaderPadding() }]} pointerEvents="none">
      <View style={styles.line}>
        <AlertText maxFontSizeMultiplier={LARGEST_TEXT} numberOfLines={1} style={styles.text}>
          {Translation.get("shared.no_internet_connection")}
        </AlertText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: color.body,
  },
  line: { height: NOTICE_HEIGHT, justifyContent: "center", paddingHorizontal: spacing.x1 },
  text: { ...font.captionMedium, color: color.white, textAlign: "center" },
});
