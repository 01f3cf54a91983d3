import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import DefaultStyle from "../../../ui/theme";
import { cardFrame } from "../cardFrame";
import { useActivation } from "../useActivation";

const { color } = DefaultStyle;

export interface OfferProps<Offer> {
  /** The card on top, while the member plays. */
  readonly active: boolean;
  /** Handed back with every call. */
  readonly story: Offer;
  /** The place for the card, which keeps a margin inside it. */
  readonly containerSize: { readonly height: number; readonly width: number };
  readonly onActivated: (story: Offer) => void;
}

interface Props<Offer> extends OfferProps<Offer> {
  readonly style?: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A card of the stack that offers something in place of showing a member. */
export function OfferCard<Offer>(props: Props<Offer>) {
  const { active, story, containerSize, onActivated, style, children } = props;
  useActivation(active, () => onActivated(story));
  return (
    <View style={{ height: containerSize.height }}>
      <View style={[styles.card, style]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...cardFrame,
    borderWidth: 1,
    borderColor: "#dddddd",
    backgroundColor: color.white,
  },
});
