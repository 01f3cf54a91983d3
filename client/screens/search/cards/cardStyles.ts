import { StyleSheet } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

export const CARD_RADIUS = spacing.x1;

/** What the cards of the grid have in common. */
export const cardStyles = StyleSheet.create({
  /** The ground of a card without a photo. */
  plain: {
    overflow: "hidden",
    borderRadius: CARD_RADIUS,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: mixin.color(color.black, 0.22),
    backgroundColor: color.cardBackground,
  },
});
