import { type ReactNode, useEffect, useState } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { PromoLogger } from "../../../../controllers";
import type { Promo } from "../../../../model/promos";
import type { SearchCard } from "../../../../model/searches";
import { TouchableOpacity } from "../../../../ui/kit";
import { PressGuard } from "../../../../ui/kit/PressGuard";
import { cardStyles } from "../cardStyles";

export interface PromoCardProps {
  /** On which the promotion came. */
  readonly card: SearchCard;
  readonly promo: Promo;
  /** Further presses wait until the promise has ended. */
  readonly onPress: (card: SearchCard, promo: Promo) => unknown;
  /** Size and margin. */
  readonly style: StyleProp<ViewStyle>;
}

interface Props extends PromoCardProps {
  readonly ground?: StyleProp<ViewStyle>;
  /** `isBusy` while what the press has started runs. */
  readonly children: (isBusy: boolean) => ReactNode;
}

/** All of a promotion is one button, whatever looks like one on it. */
export function PromoFrame({ card, promo, onPress, style, ground, children }: Props) {
  const { promoCode } = promo;
  const [guard] = useState(() => new PressGuard());
  const [isBusy, setIsBusy] = useState(false);

  useEffect(() => {
    // Nobody misses the server's statistics.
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
