/*
 * Shows the member's own picture five times in a row, the middle one larger and fully opaque,
 * above some words and a button with its price. A press hands the promo in `offer.story` to
 * `onPressCta`, and the rest is up to the caller. The component is memoized, so new callbacks on
 * each render of the parent would make it draw anew each time.
 */
import { memo } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { User } from "../../../model/members";
import { NeutralAzureButton, RemotePicture } from "../../../ui/kit";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import type { ExplorePromo } from "../ExplorePromo";
import { OfferCard, type OfferProps } from "./OfferCard";
import { OfferWords } from "./OfferWords";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * Only fills in the text below the button. It isn't passed to `onPressCta`, so a change here
 * alters what the member reads and nothing else.
 */
const COST = 100;

interface Props extends OfferProps<ExplorePromo> {
  readonly user: User;
  readonly onPressCta: (promo: ExplorePromo) => void;
}

/** Offers the member a place in front of a hundred others. */
export const PickMePromoCard = memo(function PickMePromoCard({
  user,
  onPressCta,
  ...offer
}: Props) {
  // A plain function that returns an element. As a component declared in here, it would be a new
  // type on each render, and React would mount all five pictures again.
  const face = (style: object) => (
    <RemotePicture picture={user.avatar} fallback={placeholderOf(user.gender)} style={style} />
  );
  // `user` and `onPressCta` have been taken out, and `offer` still holds all that OfferCard needs
  // to report the card.
  return (
    <OfferCard {...offer} style={styles.card}>
      <View style={[styles.band, styles.faces]}>
        {face(styles.side)}
        {face(styles.side)}
        {face(styles.centre)}
        {face(styles.side)}
        {face(styles.side)}
      </View>
      <View style={styles.band}>
        <OfferWords style={styles.words}>
          <Text style={styles.title}>{Translation.get("explore.promo_pickme_title")}</Text>
          <Text style={styles.description}>
            {Translation.get("explore.promo_pickme_description")}
          </Text>
        </OfferWords>
      </View>
      <View style={[styles.band, styles.end]}>
        <NeutralAzureButton
          text={Translation.get("explore.promo_pickme_cta")}
          onPress={() => onPressCta(offer.story)}
        />
        <Text style={styles.cost}>
          {Translation.get("explore.promo_pickme_cost", { amount: COST })}
        </Text>
      </View>
    </OfferCard>
  );
});

const quiet = mixin.color(color.black, 0.54);

/**
 * The three bands have the same `flex`, so they share the height equally. In the row of faces,
 * `flex` also decides the widths, in the proportion 3:3:4:3:3. In a row 360 wide, the four gaps
 * take 40, and the remaining 320 are split into 60, 60, 80, 60 and 60.
 */
const styles = StyleSheet.create({
  card: {
    borderWidth: 0,
    boxShadow: `0px 0px 4px ${mixin.color(color.black, 0.2)}`,
  },
  band: { flex: 1, justifyContent: "center" },
  faces: { flexDirection: "row", alignItems: "center", gap: 10 },
  side: { flex: 3, width: 90, height: 90, borderRadius: 10, opacity: 0.4 },
  centre: { flex: 4, width: 120, height: 120, borderRadius: 7.5 },
  words: { paddingHorizontal: spacing.x3 },
  title: {
    ...font.titleMedium,
    marginBottom: spacing.x2,
    textAlign: "center",
    color: color.black,
  },
  description: { ...font.subheading, textAlign: "center", color: quiet },
  end: { justifyContent: "flex-end", paddingHorizontal: spacing.x3 },
  cost: {
    ...font.caption,
    marginTop: spacing.x2,
    marginBottom: spacing.x3,
    textAlign: "center",
    color: quiet,
  },
});
