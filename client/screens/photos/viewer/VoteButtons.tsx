/*
 * Lays two buttons side by side over the bottom of its parent and hands each press straight to the
 * callback it was given. It keeps no state, so what a vote does is up to the parent.
 */
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core";
import { Utils } from "../../../core/Utils";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { DiscoverButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { spacing } = DefaultStyle;

interface Props {
  readonly onPressDislike: () => void;
  readonly onPressLike: () => void;
}

/** The yes and no of the explore game, under the photos of the member on its card. */
export function VoteButtons({ onPressDislike, onPressLike }: Props) {
  const { discoverButtonNo, discoverButtonYes } = ExploreResources.images;
  return (
    <View style={[styles.row, { bottom: spacing.x3 + Utils.getFooterPadding() }]}>
      <DiscoverButton
        accessibilityLabel={Translation.get("questions.question_no_lowercase")}
        imageSource={discoverButtonNo()}
        onPress={onPressDislike}
      />
      <DiscoverButton
        accessibilityLabel={Translation.get("questions.question_yes_lowercase")}
        imageSource={discoverButtonYes()}
        onPress={onPressLike}
      />
    </View>
  );
}

/**
 * The row spans the full width but, with `box-none`, takes no touches itself: only the buttons do,
 * so presses beside them reach what lies underneath.
 */
const styles = StyleSheet.create({
  row: {
    position: "absolute",
    left: 0,
    right: 0,
    flexDirection: "row",
    justifyContent: "center",
    gap: spacing.x2,
    pointerEvents: "box-none",
  },
});
