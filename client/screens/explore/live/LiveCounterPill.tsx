/*
 * Draws a black pill with the number of shares and a share icon, which is a button as a whole. It
 * keeps no state: the number comes from outside, and a press is only passed on.
 */
import { memo } from "react";
import { Image, StyleSheet, Text } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { whiteFocusRingInside } from "../../../ui/kit/focusRing";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly shares: number;
  /**
   * Should stay the same function between renders, or `memo` can't spare any drawing.
   */
  readonly onPress: () => void;
}

/** How often a stream was shared, and the way to share it. */
export const LiveCounterPill = memo(function LiveCounterPill({ shares, onPress }: Props) {
  // The label replaces the bare number for screen readers, which couldn't tell from it what the
  // button does. `hitSlop` widens the area that can be pressed, as the pill itself is low.
  return (
    <TouchableOpacity
      accessibilityLabel={`${Translation.get("explore.live_share_title")} ${shares}`}
      hitSlop={spacing.x1_5}
      onPress={onPress}
      style={styles.pill}
    >
      <Text style={styles.text}>{shares}</Text>
      <Image source={ExploreResources.images.share()} style={styles.icon} />
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  pill: {
    ...whiteFocusRingInside,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1_5,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: color.black,
  },
  text: { ...font.caption, color: color.white },
  icon: { width: 16, height: 16, marginStart: 4 },
});
