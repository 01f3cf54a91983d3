/*
 * Fills an OfferCard with one of two bodies, chosen by `countdown`: the countdown to the closing,
 * or the shared advert drawn with the look defined here. What is left of the props without
 * `countdown` and `user` goes to both the frame and the body, so the frame reports when the card
 * comes to the top while the body answers the buttons.
 */
import { StyleSheet } from "react-native";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import DefaultStyle from "../../../ui/theme";
import { OfferCard } from "./OfferCard";
import { SunsetCountdown, type SunsetProps } from "./SunsetCountdown";
import { type AdvertLook, XSellAdvert } from "./XSellAdvert";

const { color, font } = DefaultStyle;
const { images } = OrnuXSellResources;

const LOOK: AdvertLook = {
  logo: images.logoOrnuSmall,
  banner: images.ornuBanner2,
  title: "explore.ornu_title",
  descriptions: ["explore.ornu_description", "explore.ornu_description2"],
  continueText: "explore.ornu_cta_short",
  emojiSize: 96,
  label: { color: color.shadesofblack },
  titleStyle: { ...font.subtitle, color: color.shadesofblack },
  text: { ...font.subheading, color: color.shadesofblack },
  bold: font.titleBold,
  continueButton: { body: "#FFE317", label: color.purpleBadge },
  skipButton: { body: color.purpleBadge, label: color.white },
};

/** Advertises Ornu, or asks the member to move there before this service closes. */
export function OrnuCountdownCard({ countdown, user, ...props }: SunsetProps) {
  // A `countdown` that is null or left out counts as false, so the advert is the default.
  return (
    <OfferCard {...props} style={styles.card}>
      {countdown ? (
        <SunsetCountdown {...props} user={user} destination="DESTINATION_ORNU" />
      ) : (
        <XSellAdvert {...props} look={LOOK} />
      )}
    </OfferCard>
  );
}

/**
 * Replaces just the top edge of the thin grey border that OfferCard draws. The other three sides
 * keep it.
 */
const styles = StyleSheet.create({
  card: { borderTopWidth: 10, borderTopColor: color.purpleBadge },
});
