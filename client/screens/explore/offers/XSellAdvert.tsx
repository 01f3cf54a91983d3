/*
 * Lays out the advert that the cards of several partners share: a row with logo and label, words
 * that can scroll, two buttons and a banner. What differs between partners comes in through
 * `look`, so those cards hold data and a frame, but no layout of the advert. Whether the device is
 * small is asked on each render, and decides if the emoji and the second description appear.
 * Presses go straight to the caller together with `story`. Reporting that the card is on top is
 * left to the frame around it.
 */
import { Image, StyleSheet, Text, type TextStyle, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { Story } from "../../../model/stories";
import { OrnuXSellResources } from "../../../ui/images/OrnuXSellResources";
import type { Picture } from "../../../ui/images/Picture";
import { NeutralButton } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import type { OfferProps } from "./OfferCard";
import { OfferWords } from "./OfferWords";

const { font, spacing } = DefaultStyle;

/**
 * Also part of the sum for the wide button: `middle` already pads by 10, so a margin of 46 - 10 =
 * 36 puts the button 46 from the edge.
 */
const EDGE = 10;

export interface XSellProps extends OfferProps<Story> {
  /** `index` is always 0. */
  readonly onPressContinue: (index: number, story: Story) => void;
  readonly onPressSkip: (story: Story) => void;
}

/**
 * Both colours come after the shared styles where they are used, and so win over them.
 */
interface ButtonLook {
  readonly body: string;
  readonly label: string;
}

/** The differences between the adverts of the partners. Texts are given by their keys. */
export interface AdvertLook {
  /**
   * A function, so that the picture is asked for when the advert is drawn, not when the constant
   * with the look is built.
   */
  readonly logo?: () => Picture;
  readonly banner: () => Picture;
  readonly title: string;
  /**
   * Small devices show only the first, so whatever must be read belongs there.
   */
  readonly descriptions: readonly [string, string];
  readonly continueText: string;
  readonly emojiSize: number;
  readonly label: TextStyle;
  readonly titleStyle: TextStyle;
  readonly text: TextStyle;
  /**
   * For the parts of the descriptions marked `b`. It doesn't touch the title.
   */
  readonly bold?: TextStyle;
  /** For the one description that small devices have room for. */
  readonly onlyText?: TextStyle;
  readonly continueButton: ButtonLook;
  readonly skipButton: ButtonLook;
  /** The button that leads to the partner is as wide as the card. */
  readonly hasWideButton?: boolean;
}

/**
 * The cards spread all of their props into this component, but it relies on these three alone.
 */
interface Props extends Pick<XSellProps, "story" | "onPressContinue" | "onPressSkip"> {
  readonly look: AdvertLook;
}

/** Advertises a sibling app. If the card is too low for everything, the picture shrinks first. */
export function XSellAdvert({ look, story, onPressContinue, onPressSkip }: Props) {
  const [first, second] = look.descriptions;
  const hasRoom = !Utils.isSmallDevice();
  // The second description uses this as it is. The first gets `onlyText` added at the end of
  // `default`, where its colour wins over that of `text`. With enough room, `false` stands there
  // instead and changes nothing.
  const words = { default: [styles.centred, look.text], b: look.bold };
  // A fragment, so that the three parts become direct children of the card or panel and share its
  // height among them.
  return (
    <>
      <View style={styles.top}>
        {look.logo && <Image source={look.logo()} />}
        <Text style={[styles.label, look.label]}>
          {Translation.get("explore.xsell_advertisment")}
        </Text>
      </View>
      <View style={styles.middle}>
        <OfferWords style={styles.words}>
          {hasRoom && (
            <Image
              source={OrnuXSellResources.images.qelEmoji()}
              resizeMode="contain"
              style={[styles.emoji, { width: look.emojiSize, height: look.emojiSize }]}
            />
          )}
          <Text style={[styles.centred, look.titleStyle]}>{Translation.get(look.title)}</Text>
          <Translation
            get={first}
            style={{ ...words, default: [words.default, !hasRoom && look.onlyText] }}
          />
          {hasRoom && <Translation get={second} style={words} />}
        </OfferWords>
        <NeutralButton
          text={Translation.get(look.continueText)}
          onPress={() => onPressContinue(0, story)}
          style={[
            styles.button,
            styles.continue,
            look.hasWideButton && styles.wide,
            { backgroundColor: look.continueButton.body },
          ]}
          textStyle={[font.bodyBold, { color: look.continueButton.label }]}
        />
        <NeutralButton
          text={Translation.get("explore.xsell_skip")}
          onPress={() => onPressSkip(story)}
          style={[styles.button, { backgroundColor: look.skipButton.body }]}
          textStyle={{ color: look.skipButton.label }}
        />
      </View>
      <Image source={look.banner()} resizeMode="contain" style={styles.banner} />
    </>
  );
}

/**
 * The automatic margin of `label` pushes it to the right, with or without a logo. The banner is
 * half as high as it is wide, 180 on a width of 360, as long as there is room. If `middle` and the
 * banner were equally high and 100 were lacking, the banner would lose about 99.9 of it, since it
 * shrinks a thousand times as readily.
 */
const styles = StyleSheet.create({
  top: { flexDirection: "row", alignItems: "flex-start", padding: EDGE },
  label: { ...font.captionBold, marginLeft: "auto" },
  middle: { flexGrow: 1, flexShrink: 1, justifyContent: "center", paddingHorizontal: EDGE },
  words: { gap: 12 },
  emoji: { alignSelf: "center" },
  centred: { textAlign: "center" },
  button: {
    alignSelf: "center",
    maxWidth: "100%",
    marginBottom: spacing.x1,
    paddingHorizontal: 20,
  },
  continue: { marginTop: spacing.x3 },
  wide: { alignSelf: "stretch", marginHorizontal: 46 - EDGE },
  banner: { alignSelf: "center", width: "100%", height: "auto", aspectRatio: 2, flexShrink: 1000 },
});
