import type { ViewStyle } from "react-native";
import DefaultStyle from "../../ui/theme";
import { ExploreCardConstants } from "./ExploreCardConstants";

/** Between a card and the edges of its place in the stack. */
export const CARD_MARGIN = DefaultStyle.spacing.x1;

/** The shape of every card, whatever it shows. */
export const cardFrame: ViewStyle = {
  position: "absolute",
  top: CARD_MARGIN,
  left: CARD_MARGIN,
  right: CARD_MARGIN,
  bottom: CARD_MARGIN,
  overflow: "hidden",
  borderRadius: ExploreCardConstants.CARD_BORDER_RADIUS,
};
