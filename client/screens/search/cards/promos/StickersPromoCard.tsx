/*
 * Draws the sticker promotion: a picture in each lower corner and a centred column with the panda,
 * the texts and a ringed arrow. PromoFrame gets the props and the ground, and takes the content as
 * a function. The title comes from titleOfPromo, the same text from which heightOfPromo estimates
 * the height of the card.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../../core/texts/Translation";
import { SearchResources } from "../../../../ui/images/SearchResources";
import DefaultStyle from "../../../../ui/theme";
import { type PromoCardProps, PromoFrame } from "./PromoFrame";
import { STICKER_TITLE } from "./promoMeasures";
import { titleOfPromo } from "./promoTexts";

const { color, font, mixin, spacing } = DefaultStyle;
const { images, promo: pictures } = SearchResources;

/** Leads to the sticker store. */
export function StickersPromoCard(props: PromoCardProps) {
  // The corner pictures come before the column so that the column is drawn over them where they
  // meet.
  return (
    <PromoFrame {...props} ground={styles.ground}>
      {() => (
        <>
          <Image source={pictures.stickersLeft()} style={styles.left} />
          <Image source={pictures.stickersRight()} style={styles.right} />
          <View style={styles.column}>
            <Image source={pictures.panda()} style={styles.panda} />
            <Text style={styles.title}>{titleOfPromo(props.promo)}</Text>
            <Translation
              get="search.promo_stickers_subtitle"
              style={{ default: styles.subtitle, b: font.captionBold }}
            />
            <View style={styles.ring}>
              <Image source={images.chevron()} tintColor={color.white} style={styles.chevron} />
            </View>
          </View>
        </>
      )}
    </PromoFrame>
  );
}

/**
 * These sizes have a counterpart in promoMeasures, which works out the height before the card is
 * drawn: the 35 on either side of the title are the 70 that its layout takes off the width. A
 * change of margins, panda or fonts needs a look at the numbers there. The corner pictures are
 * positioned absolutely, so they add nothing to the column's height.
 */
const styles = StyleSheet.create({
  ground: { borderWidth: 0, backgroundColor: color.searchCardPromoInvisible },
  column: { alignItems: "center", gap: spacing.x0_5 },
  panda: {
    width: 64,
    height: 64,
    marginBottom: spacing.x0_5,
    borderRadius: 32,
    boxShadow: `0px 2px 6px ${mixin.color(color.black, 0.2)}`,
  },
  title: {
    ...font.subheadingMedium,
    ...STICKER_TITLE,
    marginHorizontal: 35,
    textAlign: "center",
    color: color.white,
  },
  subtitle: {
    ...font.caption,
    marginHorizontal: spacing.x5,
    textAlign: "center",
    color: color.white,
  },
  ring: {
    marginTop: spacing.x0_5,
    borderWidth: 1,
    borderRadius: 13,
    borderColor: color.white,
  },
  chevron: { width: 24, height: 24, transform: [{ rotate: "180deg" }] },
  left: { position: "absolute", left: 0, bottom: 0, width: 122, height: 69 },
  right: { position: "absolute", right: 0, bottom: 0, width: 122, height: 71 },
});
