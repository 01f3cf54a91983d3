/*
 * Puts either the countdown to the closing or the advert for Qel into an OfferCard, depending on
 * `countdown`. The advert lies on a panel of its own with a gradient and a shadow, while the
 * countdown stands directly on the card. Frame and body share the same remaining props, and `user`
 * goes to the countdown alone.
 */
import { StyleSheet, View } from "react-native";
import { linearGradient } from "../../../platform/gradient";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import DefaultStyle from "../../../ui/theme";
import { OfferCard } from "./OfferCard";
import { SunsetCountdown, type SunsetProps } from "./SunsetCountdown";
import { type AdvertLook, XSellAdvert } from "./XSellAdvert";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = OrnuXSellResources;

const DARK = "#1d222a";

/**
 * Neither `bold` nor `onlyText` is given, so the first description looks the same on small devices
 * as on others.
 */
const LOOK: AdvertLook = {
  logo: images.logoQelSmall,
  banner: images.qelBanner,
  title: "explore.qel_title",
  descriptions: ["explore.qel_description1", "explore.qel_description2"],
  continueText: "explore.qel_cta",
  emojiSize: 96,
  label: { color: "#737880" },
  titleStyle: { ...font.subtitleMedium, color: DARK },
  text: { ...font.bodyMedium, fontSize: 15, color: DARK },
  continueButton: { body: "#FF1495", label: color.white },
  skipButton: { body: "#12DCDA", label: "#333333" },
  hasWideButton: true,
};

/** Advertises Qel, or asks the member to move there before this service closes. */
export function QelXSellCard({ countdown, user, ...props }: SunsetProps) {
  // During the countdown, the style is `false`, which React Native skips. The padding thus
  // surrounds only the panel of the advert.
  return (
    <OfferCard {...props} style={!countdown && styles.card}>
      {countdown ? (
        <SunsetCountdown {...props} user={user} destination="DESTINATION_QEL" />
      ) : (
        <View style={styles.panel}>
          <XSellAdvert {...props} look={LOOK} />
        </View>
      )}
    </OfferCard>
  );
}

/**
 * `flex: 1` stretches the panel over the height that the padding of the card leaves.
 */
const styles = StyleSheet.create({
  card: { padding: spacing.x1 },
  panel: {
    flex: 1,
    paddingHorizontal: spacing.x1,
    paddingTop: spacing.x0_5,
    borderRadius: 12,
    boxShadow: `2px 2px 6px ${mixin.color(color.black, 0.35)}`,
    ...linearGradient(["#d9d9d9", "#ffffff", "#d9d9d9"], 135),
  },
});
