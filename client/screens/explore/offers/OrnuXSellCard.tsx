/*
 * Draws the advert for Ornu by handing a fixed look to XSellAdvert inside an OfferCard. Both get
 * the same props: the frame needs them to report the card's arrival on top, the advert to hand the
 * story back when a button is pressed.
 */
import { StyleSheet } from "react-native";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import DefaultStyle from "../../../ui/theme";
import { OfferCard } from "./OfferCard";
import { type AdvertLook, XSellAdvert, type XSellProps } from "./XSellAdvert";

const { color, font } = DefaultStyle;

const YELLOW = "#FFE317";

/**
 * There is no `logo`, so the label is alone in the top row, and its automatic left margin keeps it
 * at the right. `onlyText` colours the first description on small devices, where the second is
 * left out.
 */
const LOOK: AdvertLook = {
  banner: OrnuXSellResources.images.ornuBanner,
  title: "explore.ornu_title",
  descriptions: ["explore.ornu_description", "explore.ornu_description2"],
  continueText: "explore.ornu_cta",
  emojiSize: 128,
  label: { color: color.white },
  titleStyle: { ...font.titleBold, fontSize: 30, color: YELLOW },
  text: { ...font.subheading, color: color.white },
  bold: { ...font.titleBold, color: YELLOW },
  onlyText: { color: YELLOW },
  continueButton: { body: YELLOW, label: color.purpleBadge },
  skipButton: { body: "#FA5AAF", label: color.white },
};

/** Advertises Ornu on its own ground. */
export function OrnuXSellCard(props: XSellProps) {
  return (
    <OfferCard {...props} style={styles.card}>
      <XSellAdvert {...props} look={LOOK} />
    </OfferCard>
  );
}

const styles = StyleSheet.create({ card: { backgroundColor: color.purpleBadge } });
