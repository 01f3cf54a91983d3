/*
 * Draws a picture of the swipe and a text side by side, with a thin line below to part them from
 * the list.
 */
import { memo } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Utils } from "../../core/Utils";
import { SettingsResources } from "../../ui/images/SettingsResources";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = SettingsResources;

interface Props {
  /**
   * Shown as it stands, so the caller has to translate it.
   */
  readonly translationLeft: string;
}

/** Shows above a list how to swipe its rows. */
export const PrivacyListSwipeHint = memo(function PrivacyListSwipeHint({ translationLeft }: Props) {
  // Rows are swiped the other way in languages written from right to left, so these have a picture
  // of their own.
  const picture = Utils.isRtl() ? images.swipeLeftRtl() : images.swipeLeft();
  return (
    <View style={styles.hint}>
      <Image source={picture} style={styles.picture} />
      <Text style={styles.text}>{translationLeft}</Text>
    </View>
  );
});

/**
 * `flexShrink` lets a long text wrap beside the picture instead of running out of the row, and
 * `minHeight` lets the hint grow with it.
 */
const styles = StyleSheet.create({
  hint: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x1,
    minHeight: 64,
    paddingHorizontal: spacing.x2,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: mixin.color(color.black, 0.12),
  },
  picture: { width: 38, height: 24 },
  text: { ...font.caption, flexShrink: 1, color: mixin.color(color.black, 0.54) },
});
