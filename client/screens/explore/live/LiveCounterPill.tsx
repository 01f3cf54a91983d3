import { memo } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/** How often a stream was shared. */
export const LiveCounterPill = memo(function LiveCounterPill({ shares }: { shares: number }) {
  return (
    <View style={styles.pill}>
      <Text style={styles.text}>{shares}</Text>
      <Image source={ExploreResources.images.share()} style={styles.icon} />
    </View>
  );
});

const styles = StyleSheet.create({
  pill: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1,
    paddingVertical: 2,
    borderRadius: 12,
    backgroundColor: color.black,
  },
  text: { ...font.caption, color: color.white },
  icon: { width: 16, height: 16, marginStart: 4 },
});
