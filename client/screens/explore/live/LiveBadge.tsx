/*
 * Draws a small badge with a coloured label beside or above a grey field with an eye and the
 * number of viewers. The gradient of the label is exported, so that other parts of a live stream
 * can wear the same colours.
 */
import { memo } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { linearGradient } from "../../../platform/gradient";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import DefaultStyle from "../../../ui/theme";

const { color, font, sizes, spacing } = DefaultStyle;

/**
 * Also the ground of the streamer's own chat bubbles; a change here shows there too.
 */
export const LIVE_GRADIENT = linearGradient([color.brand, "#ffa500 90%"], 135);

interface Props {
  readonly views: number;
  /**
   * Each value is also the key of a style below, which gives the matching corner radius. Another
   * direction would need a style of that name.
   */
  readonly direction?: "column" | "row";
}

/** Says that a video is live, and how many watch it. */
export const LiveBadge = memo(function LiveBadge({ views, direction = "column" }: Props) {
  return (
    <View style={[styles.badge, styles[direction], { flexDirection: direction }]}>
      <View style={styles.label}>
        <Text style={styles.text}>{Translation.get("explore.live_badge")}</Text>
      </View>
      <View style={styles.count}>
        <Image source={ExploreResources.images.eye()} style={styles.eye} />
        <Text style={styles.text}>{views}</Text>
      </View>
    </View>
  );
});

/**
 * The label and the count paint their own square backgrounds, so `badge` has to clip them, or the
 * rounded corners of `column` and `row` wouldn't be seen.
 */
const styles = StyleSheet.create({
  badge: { overflow: "hidden" },
  column: { borderRadius: sizes.x0_5 },
  row: { borderRadius: sizes.x1_5 },
  label: { ...LIVE_GRADIENT, alignItems: "center", paddingHorizontal: spacing.x1 },
  count: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1,
    backgroundColor: "#424242",
  },
  eye: { width: 16, height: 16, marginEnd: 4 },
  text: { ...font.caption, color: color.white },
});
