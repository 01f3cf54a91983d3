/*
 * Shows an icon, a message and a button that calls `onRetry`. It keeps no state of its own:
 * whether the row appears, and what a retry does, is up to the list that renders it.
 */
import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import { AlertText, GradientButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const CIRCLE = 64;
/**
 * The width from which the text starts before it grows or shrinks. Wrapping is decided by it: once
 * 120, the gap and the button no longer fit side by side, the button moves to the next line.
 */
const LEAST_TEXT = 120;

/** The last row of a list whose next page could not be loaded. */
export function ActivityErrorRow({ onRetry }: { readonly onRetry: () => unknown }) {
  // Completes the key of the button's text, so the translations need both `button_retry_ios` and
  // `button_retry_android`.
  const system = Utils.isIos() ? "ios" : "android";
  return (
    <View style={styles.row}>
      <View style={styles.circle}>
        <Image source={ActivityCenterV2Resources.images.errorIcon()} style={styles.icon} />
      </View>
      <View style={styles.content}>
        <AlertText style={styles.text}>
          {Translation.get("activitycenter.listitem_error_something_went_wrong")}
        </AlertText>
        <GradientButton
          text={Translation.get(`activitycenter.button_retry_${system}`)}
          onPress={onRetry}
          numberOfLines={2}
          style={styles.button}
        />
      </View>
    </View>
  );
}

/**
 * The row has a least height, not a fixed one, so it can grow when the button wraps below the
 * text. The circle's radius is half its side, 32 of 64.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x1_5,
    minHeight: 88,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
    backgroundColor: color.white,
  },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: CIRCLE / 2,
    backgroundColor: color.loadingGrey,
  },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.38) },
  // A long button goes below the text, which would otherwise break after each syllable.
  content: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: spacing.x1_5,
    rowGap: spacing.x1,
  },
  text: { ...font.body, flexGrow: 1, flexShrink: 1, flexBasis: LEAST_TEXT, color: color.grey },
  button: { flexShrink: 1, minHeight: 32, borderRadius: 16 },
});
