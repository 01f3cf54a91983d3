/*
 * Lays out faces, title and a premium button inside `PromoFrame`, which handles the press and
 * tells the button when to show that it is loading.
 */
import { StyleSheet, View } from "react-native";
import { PremiumButton } from "../../../../ui/kit";
import { FaceSquare } from "./FaceSquare";
import { type PromoCardProps, PromoFrame } from "./PromoFrame";
import { PromoTitle } from "./PromoTitle";
import { GAP, PADDING } from "./promoMeasures";
import { buttonOfPromo } from "./promoTexts";

/** Offers premium, with the faces of new or popular members. */
export function FacesPromoCard(props: PromoCardProps) {
  const { promo } = props;
  // The button gets no handler of its own, since the whole card is pressed. A promotion without a
  // button text leaves its label empty.
  return (
    <PromoFrame {...props}>
      {(isBusy) => (
        <View style={styles.panel}>
          <View style={styles.row}>
            <FaceSquare promo={promo} />
            <PromoTitle promo={promo} />
          </View>
          <PremiumButton text={buttonOfPromo(promo) ?? ""} isLoading={isBusy} />
        </View>
      )}
    </PromoFrame>
  );
}

const styles = StyleSheet.create({
  panel: { padding: PADDING, gap: GAP },
  row: { flexDirection: "row", alignItems: "center", gap: PADDING },
});
