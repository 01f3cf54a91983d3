/*
 * Draws a promotion's title through `Translation`, with a bold style for its `b` parts.
 */
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../../core/texts/Translation";
import type { Promo } from "../../../../model/promos";
import DefaultStyle from "../../../../ui/theme";
import { TITLE } from "./promoMeasures";
import { titleOfPromo } from "./promoTexts";

const { color, font } = DefaultStyle;

/** The title of a promotion, beside its picture. */
export function PromoTitle({ promo }: { readonly promo: Promo }) {
  return (
    <View style={styles.place}>
      <Translation
        process={titleOfPromo(promo)}
        style={{ default: styles.title, b: styles.bold }}
      />
    </View>
  );
}

/**
 * `flex: 1` gives the title the width that the picture leaves, so long text wraps there. `TITLE`
 * comes after the font and wins where both set a value.
 */
const styles = StyleSheet.create({
  place: { flex: 1 },
  title: { ...font.body, ...TITLE, color: color.body },
  bold: font.bodyBold,
});
