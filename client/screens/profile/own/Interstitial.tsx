/*
 * A strip of offers that turns by itself every few seconds until the member takes over, with a
 * button to buy and another that leads to the whole profile. The index of the page is kept in
 * reading order; it is turned into a place in the strip only where the strip is drawn or swiped. A
 * timer, a swipe and a screen reader all change that one index, and the latter two also stop the
 * timer for good. A press on the edit button first plays the leaving movement, which the offer and
 * its ground share, and then calls onEdit.
 */
import { memo, useEffect, useMemo, useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import { useMayMove } from "../../../core/useMayMove";
import type { Counters } from "../../../model/badgeCounters";
import type { User } from "../../../model/members";
import { clipped } from "../../../platform/clipped";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { followOwnPace } from "../../../platform/ownPace";
import { sliderThumb } from "../../../platform/sliders";
import { textScale } from "../../../platform/textScale";
import { useMovingValue } from "../../../platform/useMovingValue";
import { useWindowSize } from "../../../platform/useWindowSize";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { PremiumButton, PremiumVipButton, TouchableOpacity } from "../../../ui/kit";
import { SwipedPages } from "../../../ui/kit/SwipedPages";
import DefaultStyle from "../../../ui/theme";
import { whenChanged } from "../sections/whenChanged";
import { type OfferPage, offerPages } from "./offerPages";
import type { ProductsPresenter } from "./ProductsPresenter";

const { color, font, mixin, spacing } = DefaultStyle;

const NEXT_AFTER_MS = 4_000;
const LEAVE_MS = 550;
/** Below this the pages have room for their titles only. */
const SMALL_WINDOW = 535;
/** The height of the pages, with letters of the usual size. */
const HEIGHT = 100;
/**
 * Used when the body text is left out, in a small window or beside a banner.
 */
const HEIGHT_OF_TITLES = 60;

/** The offer fades first, then the ground behind it shrinks away. */
const CONTENT: Look = { at: [0, 0.45], opacity: [1, 0] };
/**
 * Both looks follow the same value from 0 to 1. The content is gone at 0.45 and the ground starts
 * at 0.55, so the two never fade at the same time. At rest the ground is drawn three times as wide
 * as its box.
 */
const GROUND: Look = { at: [0.55, 1], opacity: [1, 0], translateY: [0, 100], scaleX: [3, 1] };

interface Props {
  readonly user: User;
  readonly counters: Counters;
  /** The member has premium already, and is offered more. */
  readonly hasPremium: boolean;
  /**
   * A banner takes room from the page, so the offers are then drawn small whatever the height of
   * the window.
   */
  readonly hasBanner: boolean;
  /**
   * A change of this object alone doesn't draw the offers again, so it should stay the same one
   * for as long as they are shown.
   */
  readonly products: ProductsPresenter;
  /** The member wants to see their whole profile; called when the offer has left. */
  readonly onEdit: () => void;
}

interface PageProps {
  readonly page: OfferPage;
  readonly isSmall: boolean;
}

/**
 * The strip has a fixed height, which is why both texts are cut after two lines and the body is
 * dropped when only the titles have room.
 */
const Page = ({ page: { icon, title, body }, isSmall }: PageProps) => (
  <View style={styles.page}>
    <View style={styles.titleRow}>
      <Image source={icon} style={styles.icon} />
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
    </View>
    {!isSmall && (
      <Text numberOfLines={2} style={styles.body}>
        {body}
      </Text>
    )}
  </View>
);

function Offers(props: Props) {
  const { user, counters, hasPremium, hasBanner, products, onEdit } = props;
  const isSmall = useWindowSize().height < SMALL_WINDOW || hasBanner;
  // Numbers that change under the member's eyes would only distract.
  const [shown] = useState({ user, counters });
  // Built again when hasPremium changes, for example after a purchase, and still with the first
  // user and counters.
  const pages = useMemo(
    () => offerPages(hasPremium, shown.user, shown.counters),
    [hasPremium, shown],
  );
  const [index, setIndex] = useState(0);
  /**
   * The member has swiped, or a screen reader reads the page to them: then it must not change by
   * itself.
   */
  const [isStill, setStill] = useState(false);
  // Grows with the member's letter size, or large text would be cut: at a scale of 1.5 the usual
  // 100 becomes 150.
  const height = (isSmall ? HEIGHT_OF_TITLES : HEIGHT) * textScale();
  const mayMove = useMayMove();
  // 0 while the offer stands, 1 when it has left.
  const leaving = useMovingValue(0);

  // This only ever sets the stillness. When the screen reader is turned off again, the pages stay
  // where they are.
  useEffect(() => followOwnPace((isOwnPace) => isOwnPace && setStill(true)), []);
  // The timer runs only while movement is allowed and the member hasn't taken over; a change of
  // either clears it. It counts from the current index rather than from the one at its start, and
  // goes round at the end: with three pages, 2 is followed by (2 + 1) % 3 = 0.
  useEffect(() => {
    if (mayMove && !isStill) {
      const next = () => setIndex((current) => (current + 1) % pages.length);
      const timer = setInterval(next, NEXT_AFTER_MS);
      return () => clearInterval(timer);
    }
  }, [mayMove, isStill, pages]);

  // Takes an index in reading order, not a place in the strip, so callers that know only the place
  // convert it first.
  const swipe = (next: number) => {
    setStill(true);
    setIndex(next);
  };
  /** The place of a page in the strip, which runs in the direction of the language. */
  const placeOf = (page: number) => (Utils.isRtl() ? pages.length - 1 - page : page);
  // A new list may be shorter than the one the index was counted in: index 3 with two pages gives
  // 1, the last page.
  const current = Math.min(index, pages.length - 1);
  /** Turns the pages for members who can't swipe. */
  const turning = sliderThumb({
    name: pages[current]?.title,
    text: `${current + 1} / ${pages.length}`,
    index: current,
    lastIndex: pages.length - 1,
    // Held at both ends, unlike the timer, so that a screen reader notices where the offers begin
    // and end: a step forward on the last page changes nothing.
    onMove: (steps) => swipe(Math.max(0, Math.min(pages.length - 1, current + steps))),
    // Nothing is left to do at rest, because onMove has already turned the page.
    onRest: () => {},
  });
  // A new array at each drawing, so reversing it in place below leaves pages in reading order.
  // placeOf undoes itself: with three pages from right to left, page 0 stands at place 2, and
  // place 2 gives page 0 again. It therefore serves both the index handed to the strip and the
  // place that comes back from a swipe.
  const strip = pages.map((page) => <Page key={page.name} page={page} isSmall={isSmall} />);
  // The dot of the current page has the full colour, the others a quarter of its opacity.
  const dotColor = hasPremium ? color.premiumVipCarouselIndicator : color.premiumCarouselIndicator;
  return (
    <View style={styles.block}>
      <MovingView follows={leaving} look={CONTENT}>
        <TouchableOpacity
          onPress={() => run(leaving, { to: 1, ms: LEAVE_MS }, onEdit)}
          style={styles.edit}
        >
          <Text style={styles.editText}>{Translation.get("socialprofile.edit_profile")}</Text>
          <Image source={SocialProfileResources.images.pencil()} style={styles.pencil} />
        </TouchableOpacity>
      </MovingView>
      <View style={styles.offer}>
        <MovingView
          follows={leaving}
          look={GROUND}
          style={[styles.ground, hasPremium && styles.vipGround]}
        />
        <MovingView follows={leaving} look={CONTENT}>
          <View style={[styles.pages, { height }]}>
            <SwipedPages
              pages={Utils.isRtl() ? strip.reverse() : strip}
              index={placeOf(current)}
              onSwipe={(place) => swipe(placeOf(place))}
            />
          </View>
          {!isSmall && (
            <View {...turning} style={styles.dots}>
              {pages.map(({ name }, place) => (
                <View
                  key={name}
                  style={[
                    styles.dot,
                    { backgroundColor: place === current ? dotColor : mixin.color(dotColor, 0.25) },
                  ]}
                />
              ))}
            </View>
          )}
          {hasPremium ? (
            <PremiumVipButton
              text={Translation.get("socialprofile.interstitial_premiumvip_button")}
              onPress={products.buyPremiumVip}
              buttonStyle={styles.button}
            />
          ) : (
            <PremiumButton
              text={Translation.get("socialprofile.interstitial_premium_button")}
              onPress={products.buyPremium}
              buttonStyle={styles.button}
            />
          )}
        </MovingView>
      </View>
    </View>
  );
}

/**
 * What premium brings, in place of the profile's sections, until the member asks for these. New
 * counters don't draw it anew, because it goes on showing the first ones.
 */
export const Interstitial = memo(
  Offers,
  whenChanged(({ hasPremium, hasBanner }) => [hasPremium, hasBanner]),
);

/**
 * The ground's box keeps 50 free on either side. In a window 390 wide it measures 290, and three
 * times that, 870, fills the window at rest; while leaving it narrows to the box itself. With a
 * home bar it reaches 50 further down.
 */
const styles = StyleSheet.create({
  block: { flexGrow: 1, ...clipped, backgroundColor: color.white },
  edit: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
  },
  editText: { ...font.bodyMedium, color: color.brand },
  pencil: { width: 16, height: 16, tintColor: color.brand },
  offer: { flexGrow: 1, justifyContent: "center", paddingBottom: spacing.x1 },
  ground: {
    position: "absolute",
    top: 0,
    bottom: Utils.hasHomebarIndicator() ? -50 : 0,
    left: 50,
    right: 50,
    borderTopLeftRadius: 500,
    borderTopRightRadius: 500,
    backgroundColor: color.premiumViralityBackground,
  },
  vipGround: { backgroundColor: color.premiumVipCarouselBackgroundColor },
  pages: { marginTop: spacing.x1 },
  page: { flex: 1, alignItems: "center", paddingHorizontal: spacing.x4 },
  titleRow: { flexDirection: "row", alignItems: "center", gap: spacing.x1 },
  icon: { width: 24, height: 24 },
  title: { ...font.titleMedium, flexShrink: 1, color: color.body },
  body: { ...font.body, marginTop: spacing.x1, color: color.body, textAlign: "center" },
  dots: { alignSelf: "center", flexDirection: "row", gap: 6, marginBottom: spacing.x2 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  button: { alignSelf: "center" },
});
