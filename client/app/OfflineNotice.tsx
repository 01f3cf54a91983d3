import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../core/Translation";
import { Utils } from "../core/Utils";
import DefaultStyle from "../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** How far the app makes room for the notice, below the phone's status bar. */
export const NOTICE_HEIGHT = 24;

/** Stays above everything while the phone has no connection. */
export function OfflineNotice() {
  return (
    <View style={[styles.notice, { paddingTop: Utils.getHeaderPadding() }]} pointerEvents="none">
      <Text accessibilityRole="alert" numberOfLines={1} style={styles.text}>
        {Translation.get("shared.no_internet_connection")}
      </Text>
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
  text: {
    ...font.captionMedium,
    height: NOTICE_HEIGHT,
    lineHeight: NOTICE_HEIGHT,
    paddingHorizontal: spacing.x1,
    color: color.white,
    textAlign: "center",
  },
});
