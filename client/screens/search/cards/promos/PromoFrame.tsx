import { type ReactNode, useEffect, useState } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { PromoLogger } from "../../../../controllers";
import type { Promo } from "../../../../model/promos";
import type { SearchCard } from "../../../../model/searches";
import { TouchableOpacity } from "../../../../ui/kit";
import { PressGuard } from "../../../../ui/kit/PressGuard";
import { cardStyles } from "../cardStyles";

export interface PromoCardProps {
  /** The card of the grid that holds the promotion. */
  readonly card: SearchCard;
  readonly promo: Promo;
  /** Further presses do nothing until the promise has settled. */
  readonly onPress: (card: SearchCard, promo: Promo) => unknown;
  /** Size and margin. */
  readonly style: StyleProp<ViewStyle>;
}

interface Props extends PromoCardProps {
  readonly ground?: StyleProp<ViewStyle>;
  /** `isBusy` is true until the press has been dealt with. */
  readonly children: (isBusy: boolean) => ReactNode;
}

/** The whole card of a promotion is one button, also where something on it looks like one. */
export function PromoFrame({ card, promo, onPress, style, ground, children }: Props) {
  const { promoCode } = promo;
  const [guard] = useState(() => new PressGuard());
  const [isBusy, setIsBusy] = useState(false);

  useEffect(() => {
    // A failure leaves a gap in the server's statistics, and nothing else.
    PromoLogger.logPromoAction("promoview", promoCode ?? "").catch(() => {});
  }, [promoCode]);

  const press = async () => {
    setIsBusy(true);
    try {
      await onPress(card, promo);
    } finally {
      setIsBusy(false);
    }
  };
  return (
    <TouchableOpacity
      aria-busy={isBusy}
      onPress={() => guard.run(press)}
      style={[cardStyles.plain, styles.frame, ground, style]}
    >
      {children(isBusy)}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({ frame: { justifyContent: "center" } });
