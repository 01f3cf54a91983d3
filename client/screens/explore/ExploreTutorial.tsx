/*
 * Covers the cards with a short lesson: tap to write, swipe left to skip, swipe right to like. The
 * blurred photo lies at the back, a dark veil over it carries the texts, and the whole veil is one
 * touch area that calls `onClose`. It keeps no state of its own, so it goes only when its parent
 * stops drawing it.
 */
import { memo } from "react";
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { ViewHelper } from "../../core/texts/ViewHelper";
import { pressByDrag } from "../../platform/pressByDrag";
import { ExploreResources } from "../../ui/images/ExploreResources";
import { RemotePicture, TouchableWithoutFeedback } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = ExploreResources;

const BLUR_RADIUS = 2.5;

interface Props {
  /**
   * The parent decides where the tutorial lies; nothing in here gives the outer view a position or
   * a size.
   */
  readonly style?: StyleProp<ViewStyle>;
  /**
   * A new function on each render would defeat `memo` and draw the tutorial again.
   */
  readonly onClose: () => void;
  /** The address of the photo that lies blurred behind it. */
  readonly photoUri?: string | null;
}

/** Shows a new member what to do with the cards. Any press closes it. */
export const ExploreTutorial = memo(function ExploreTutorial({
  style,
  onClose,
  photoUri = null,
}: Props) {
  // The arrows invite the member to swipe, so a drag has to close the tutorial as well as a tap
  // does. The result holds handlers and a style, which is why the veil below merges `drag.style`
  // with its own.
  const drag = pressByDrag(onClose);
  // Later siblings lie on top, so the photo has to come before the veil. The pill looks like a
  // button but has no handler: a press on it reaches the touch area around everything.
  return (
    <View style={style}>
      <RemotePicture picture={photoUri} blurRadius={BLUR_RADIUS} style={styles.photo} />
      <TouchableWithoutFeedback onPress={onClose}>
        <View {...drag} style={[styles.veil, drag.style]}>
          <View style={[styles.row, styles.tap]}>
            <Text style={styles.text}>{Translation.get("explore.tutorial_tapToMessage")}</Text>
            <Image source={images.tutorialTap()} style={styles.hand} />
          </View>
          <View style={[styles.row, styles.swipes]}>
            <View style={[styles.swipe, styles.skip]}>
              <Image source={images.tutorialSwipeLeft()} style={styles.arrow} />
              <Text style={styles.text}>{Translation.get("explore.tutorial_skip")}</Text>
            </View>
            <View style={[styles.swipe, styles.like]}>
              <Image source={images.tutorialSwipeRight()} style={styles.arrow} />
              <Text style={styles.text}>{Translation.get("explore.tutorial_like")}</Text>
            </View>
          </View>
          <View style={[styles.row, styles.end]}>
            <View style={styles.pill}>
              <Text style={styles.text}>
                {ViewHelper.strtoupper(Translation.get("explore.tutorial_go"))}
              </Text>
            </View>
          </View>
        </View>
      </TouchableWithoutFeedback>
    </View>
  );
});

/**
 * The three rows share the height equally, 200 each in a window of 600. At 300, a third would be
 * 100, so the first row takes its minimum of 140 and the other two get 80 each.
 */
const styles = StyleSheet.create({
  photo: { ...StyleSheet.absoluteFill, width: "100%", height: "100%", backgroundColor: color.body },
  /** On a bright photo nobody could read white texts. */
  veil: { flex: 1, backgroundColor: mixin.color(color.black, 0.45) },
  row: { flex: 1, alignItems: "center" },
  /** In a low window, a third of the height would leave the text below the status bar. */
  tap: { justifyContent: "flex-end", minHeight: 140 },
  hand: { width: 58, height: 75, marginTop: 12 },
  swipes: { flexDirection: "row", paddingHorizontal: spacing.x3 },
  swipe: { flex: 1 },
  skip: { alignItems: "flex-start" },
  like: { alignItems: "flex-end" },
  arrow: { width: 72, height: 19, marginBottom: 24 },
  end: { justifyContent: "center" },
  pill: {
    paddingVertical: spacing.x1,
    paddingHorizontal: spacing.x4,
    borderWidth: 1,
    borderColor: color.white,
    borderRadius: spacing.x2_5,
  },
  text: {
    ...font.subheading,
    textAlign: "center",
    color: color.white,
    textShadowColor: mixin.color(color.black, 0.25),
    textShadowOffset: { width: 0, height: 2 },
    textShadowRadius: 4,
  },
});
