/*
 * Draws the advert for Yvra: an OfferCard as the frame, and in it XSellAdvert with the look
 * defined here. All props go to both, and there is no countdown to switch to.
 */
import { StyleSheet } from "react-native";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import DefaultStyle from "../../../ui/theme";
import { OfferCard } from "./OfferCard";
import { type AdvertLook, XSellAdvert, type XSellProps } from "./XSellAdvert";

const { color, font, spacing } = DefaultStyle;
const { images } = OrnuXSellResources;

const DARK = "#1d222a";

/**
 * `hasWideButton` stretches only the button that continues. The one to skip stays as wide as its
 * text needs.
 */
const LOOK: AdvertLook = {
  logo: images.logoYvra,
  banner: images.yvraBanner,
  title: "explore.qel_title",
  descriptions: ["explore.yvra_description1", "explore.yvra_description2"],
  continueText: "explore.yvra_cta",
  emojiSize: 96,
  label: { color: "#737880" },
  titleStyle: { ...font.subtitleMedium, color: DARK },
  text: { ...font.bodyMedium, fontSize: 15, color: DARK },
  continueButton: { body: "#1CDFAA", label: color.white },
  skipButton: { body: "#E3AF49", label: color.white },
  hasWideButton: true,
};

/** Advertises Yvra. */
export function YvraXSellCard(props: XSellProps) {
  return (
    <OfferCard {...props} style={styles.card}>
      <XSellAdvert {...props} look={LOOK} />
    </OfferCard>
  );
}

/**
 * `paddingBottom` wins over `padding`, so the banner, which comes last in the advert, reaches down
 * to the lower border of the card.
 */
const styles = StyleSheet.create({ card: { padding: spacing.x1, paddingBottom: 0 } });
