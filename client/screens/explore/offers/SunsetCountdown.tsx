/*
 * Draws the inside of a card that asks the member to move to the app given by `destination`. The
 * partner found for it decides the logo, the text of the main button and what TimeUntilClosing is
 * told. `active` is passed on as `isRunning`, which ties the clock to the card being on top. Both
 * buttons hand `story` back to the caller. The result is a fragment, so the parent has to supply
 * the frame and the column in which its parts share the height.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { partnerAt } from "../../../dialogs/partners";
import { TimeUntilClosing } from "../../../dialogs/TimeUntilClosing";
import type { XSellDestination } from "../../../model/crossSells";
import type { User } from "../../../model/members";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import { NeutralButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { OfferWords } from "./OfferWords";
import type { XSellProps } from "./XSellAdvert";

const { color, font, spacing } = DefaultStyle;
const { images } = OrnuXSellResources;

const SIDE = 18;
/** On a lower card, the picture of the crowd would be too small to make anybody out. */
const LEAST_HEIGHT_WITH_CROWD = 500;

/**
 * For cards that can switch between advert and countdown. They need `user` in both cases, though
 * only the countdown reads it.
 */
export interface SunsetProps extends XSellProps {
  /** The card tells when the service closes, in place of advertising. */
  readonly countdown?: boolean | null;
  readonly user: User;
}

/**
 * The card has already decided by `countdown` before it draws this, and names the partner instead.
 */
interface Props extends Omit<SunsetProps, "countdown"> {
  readonly destination: XSellDestination;
}

/** Asks the member to move to a sibling app as long as there is time. */
export function SunsetCountdown({
  destination,
  active,
  story,
  containerSize,
  user,
  onPressContinue,
  onPressSkip,
}: Props) {
  // `partner.key` also ends the key of the button's text: "qel" gives
  // "migration.sunset_countdown_modal_cta_qel". Another partner would need a text with such a key,
  // and would get the Ornu logo, as only "qel" is told apart.
  const partner = partnerAt(destination);
  const { firstName } = user;
  // The crowd depends on the height of the container: at 500 it is drawn, at 499 it is left out.
  return (
    <>
      <View style={styles.middle}>
        <OfferWords style={styles.words}>
          <Image
            source={partner.key === "qel" ? images.logoQelSmall() : images.logoOrnuSmall()}
            resizeMode="contain"
            style={partner.key === "qel" && styles.qelLogo}
          />
          <Text style={styles.title}>
            {Translation.get("migration.sunset_countdown_modal_title", { firstName })}
          </Text>
          <Text style={styles.text}>
            {Translation.get("migration.sunset_countdown_modal_intro")}
          </Text>
          <TimeUntilClosing partner={partner} isRunning={active} style={styles.text} />
        </OfferWords>
        <NeutralButton
          text={Translation.get(`migration.sunset_countdown_modal_cta_${partner.key}`)}
          onPress={() => onPressContinue(0, story)}
          style={styles.continue}
        />
        <NeutralButton
          text={Translation.get("explore.xsell_skip")}
          onPress={() => onPressSkip(story)}
          style={styles.skip}
          textStyle={styles.skipText}
        />
      </View>
      {containerSize.height >= LEAST_HEIGHT_WITH_CROWD && (
        <Image source={images.countdownModal()} resizeMode="contain" style={styles.crowd} />
      )}
    </>
  );
}

/**
 * `middle` takes up spare height. If height is lacking, the crowd gives way long before it,
 * because of its far greater `flexShrink`. Unshrunk, the crowd is 120% of the width and half as
 * high as wide: on a card 360 wide, that makes 432 by 216.
 */
const styles = StyleSheet.create({
  middle: { flexGrow: 1, flexShrink: 1 },
  words: { alignItems: "center", paddingTop: 30, paddingHorizontal: SIDE },
  qelLogo: { width: 200, height: 50 },
  title: {
    ...font.subtitleBold,
    marginTop: 24,
    textAlign: "center",
    color: color.shadesofblack,
  },
  text: {
    ...font.body,
    marginTop: 20,
    lineHeight: 20,
    textAlign: "center",
    color: color.shadesofblack,
  },
  continue: {
    alignSelf: "center",
    margin: spacing.x2,
    paddingHorizontal: 40,
    backgroundColor: "#00B241",
  },
  skip: {
    alignSelf: "center",
    marginBottom: spacing.x1,
    paddingHorizontal: 20,
    backgroundColor: "#ddd",
  },
  skipText: { ...font.subheadingBold, color: "#222" },
  /** Wider than the card: the people at the sides stand half behind its edges. */
  crowd: { alignSelf: "center", width: "120%", height: "auto", aspectRatio: 2, flexShrink: 1000 },
});
