/*
 * Draws the hint above an activity list that tells which swipes answer an entry, with the text
 * between the pictures of the swipes.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { ActivityCenterV2Resources } from "../../../ui/images/ActivityCenterV2Resources";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;
const { images } = ActivityCenterV2Resources;

/** Explains the swipes: to both sides, or only to the left where there is nothing to say yes to. */
export function SwipeInstructions({ hasYes }: { readonly hasYes: boolean }) {
  // Right-to-left layouts have pictures of their own, chosen here for both sides.
  const isRtl = Utils.isRtl();
  // The left swipe is always shown. With `hasYes` false, the text key becomes
  // "activitycenter.swipe_instructions_no" and the right picture is dropped, so text and pictures
  // tell of the same swipes.
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <Image source={isRtl ? images.swipeLeftRtl() : images.swipeLeft()} />
        <Text style={styles.text}>
          {Translation.get(`activitycenter.swipe_instructions${hasYes ? "" : "_no"}`)}
        </Text>
        {hasYes && <Image source={isRtl ? images.swipeRightRtl() : images.swipeRight()} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: spacing.x2, backgroundColor: color.white },
  box: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x1,
    padding: spacing.x1,
    borderRadius: 8,
    backgroundColor: color.loadingGrey,
  },
  text: { ...font.caption, flexShrink: 1, color: color.grey, textAlign: "center" },
});
