/*
 * Lays out the cards of the explore screen one below another, at nearly the size they have there,
 * for one made-up member. Common props are gathered in card and extended in partnerCard, and
 * single examples override what they need. What the handlers report goes into one text, shown in
 * the heading of the first example. The heart at the end restarts its animation with each press.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { XSell } from "../../../model/crossSells";
import { User } from "../../../model/members";
import { Photo } from "../../../model/photos";
import { Story } from "../../../model/stories";
import { ExplorePromo } from "../../../screens/explore/ExplorePromo";
import { ExploreTutorial } from "../../../screens/explore/ExploreTutorial";
import { LoadingStoryCard } from "../../../screens/explore/LoadingStoryCard";
import { OrnuCountdownCard } from "../../../screens/explore/offers/OrnuCountdownCard";
import { OrnuXSellCard } from "../../../screens/explore/offers/OrnuXSellCard";
import { PickMePromoCard } from "../../../screens/explore/offers/PickMePromoCard";
import { QelXSellCard } from "../../../screens/explore/offers/QelXSellCard";
import { WomConsentCard } from "../../../screens/explore/offers/WomConsentCard";
import { YvraXSellCard } from "../../../screens/explore/offers/YvraXSellCard";
import { SuperLikeHeartAnimation } from "../../../screens/explore/SuperLikeHeartAnimation";
import { ExploreResources } from "../../../ui/images/ExploreResources";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { drawnFace } from "../drawnFace";
import { Example } from "../Example";

const { color, spacing } = DefaultStyle;

/** The height of header and tab bar together. */
const AROUND_CARDS = 107;

/**
 * One drawing is used for the member's picture in all three sizes and for the tutorial.
 */
const face = drawnFace("#8c4fe6");
/**
 * The long hyphenated name tests how the cards wrap or shorten their texts.
 */
const ann = Object.assign(new User(), {
  firstName: "Maximiliane-Friederike",
  gender: "FEMALE",
  avatar: Object.assign(new Photo(), { fullUrl: face, smallUrl: face, thumbnailUrl: face }),
});

/**
 * Encoding the whole drawing is necessary because the tones contain a hash, which would otherwise
 * end the data and begin a fragment.
 */
const ring = (tone: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 72"><circle cx="36" cy="36" r="28" fill="none" stroke="${tone}" stroke-width="6"/></svg>`)}`;

/**
 * Makes a story that carries what the consent card reads: the number of the partner and a ring in
 * the given tone. The two examples differ in nothing else.
 */
const consent = (xSellPartner: number, tone: string) =>
  Object.assign(new Story(), {
    xSell: Object.assign(new XSell(), {
      xSellPartner,
      womConsentAssets: { staticImage: ring(tone) },
    }),
  });

export default function ExploreCardsSection() {
  // Written by the cards and by the tutorial, but visible only in the topmost heading, so scroll
  // up to see the effect of a press further down.
  const [told, setTold] = useState("nothing yet");
  // Counts the presses, and serves both as key and as switch for the animation of the heart. A new
  // key makes React mount a fresh animation instead of updating the finished one. onAnimatedIn
  // returns true for odd counts, so the first press gives true, the second false, and the two
  // endings can be compared in turn.
  const [hearts, setHearts] = useState(0);
  // Read on each render and not at load, so a render after a change of the window uses the new
  // size.
  const height = Utils.deviceHeight() - AROUND_CARDS;
  // Each card is told it is active, although on this page many are mounted together, so that none
  // waits for its turn.
  const card = {
    active: true,
    containerSize: { width: Utils.deviceWidth(), height },
    onActivated: () => {},
  };
  // The empty story satisfies the type for cards that get all they show from other props. The
  // consent cards pass their own story after the spread; placed before it, that story would be
  // overwritten by this one.
  const partnerCard = {
    ...card,
    story: new Story(),
    user: ann,
    onPressContinue: () => setTold("on to the partner"),
    onPressSkip: () => setTold("skipped"),
  };
  // Cards with a countdown prop appear twice, without and with it, so both states can be seen next
  // to each other.
  return (
    <View style={styles.section}>
      <Example name={`Pick me: ${told}`}>
        <PickMePromoCard
          {...card}
          story={new ExplorePromo(ExplorePromo.TYPE_PICKME)}
          user={ann}
          onPressCta={() => setTold("wants to be seen")}
        />
      </Example>
      <Example name="Ornu, on purple">
        <OrnuXSellCard {...partnerCard} />
      </Example>
      <Example name="Ornu">
        <OrnuCountdownCard {...partnerCard} />
      </Example>
      <Example name="Ornu, before the end">
        <OrnuCountdownCard {...partnerCard} countdown />
      </Example>
      <Example name="Qel">
        <QelXSellCard {...partnerCard} />
      </Example>
      <Example name="Qel, before the end">
        <QelXSellCard {...partnerCard} countdown />
      </Example>
      <Example name="Yvra">
        <YvraXSellCard {...partnerCard} />
      </Example>
      <Example name="Consent of a member of Qel">
        <WomConsentCard {...partnerCard} story={consent(1, "#00DCDA")} />
      </Example>
      <Example name="Consent of a member of Ornu">
        <WomConsentCard {...partnerCard} story={consent(2, "#8227FF")} />
      </Example>
      <Example name="Loading">
        <LoadingStoryCard containerSize={card.containerSize} />
      </Example>
      <Example name="Tutorial">
        <ExploreTutorial
          photoUri={face}
          onClose={() => setTold("let's go")}
          style={{ height: Utils.deviceHeight() }}
        />
      </Example>
      <Example name="Super-like: press it">
        <TouchableOpacity
          accessibilityLabel="Super-like"
          onPress={() => setHearts(hearts + 1)}
          style={styles.heart}
        >
          <SuperLikeHeartAnimation
            key={hearts}
            source={ExploreResources.images.heartAnimation()}
            onAnimatedIn={() => hearts % 2 === 1}
            onAnimatedOut={() => {}}
          />
        </TouchableOpacity>
      </Example>
    </View>
  );
}

/**
 * The dark ground of the heart sets it off from the page, and the padding enlarges the area that
 * can be pressed.
 */
const styles = StyleSheet.create({
  /** Cards reach the edges of the screen. */
  section: { marginHorizontal: -spacing.x2 },
  heart: { alignItems: "center", padding: spacing.x4, backgroundColor: color.body },
});
