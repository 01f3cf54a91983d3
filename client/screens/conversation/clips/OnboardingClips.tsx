/*
 * Draws a dimmed layer with a growing circle, a disc with the clips icon, and texts. Two moving
 * values, both running from 0 to 1 in the same time, drive it: one moves and scales the circle,
 * the other fades the texts in with a late start. Turning visible sets them off, and a press on
 * the disc or on the button below the text reports back to the parent.
 */
import { useEffect, useMemo } from "react";
import { Easing, Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { Utils } from "../../../core/Utils";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import { useWindowSize } from "../../../platform/useWindowSize";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

const GROW_MS = 1_000;
/** The texts fade in during the last quarter of the growing. */
const TEXT_FROM = 0.75;
const ease = Easing.inOut(Easing.ease);
/**
 * Stretches the last quarter over the whole curve: a share of 0.75 gives 0, 0.875 gives 0.5 and 1
 * gives 1. Earlier shares would be negative, such as -2 for 0.25, and are held at 0.
 */
const easeText = (share: number) => ease(Math.max(0, (share - TEXT_FROM) / (1 - TEXT_FROM)));

/** The circle's diameter, in widths of the window. */
const CIRCLE_WIDTHS = 2 * 1.07;
/** From the page's corner to the middle of the icon. */
const CENTRE = { side: 30, bottom: 23 };
const DISC = 112;

/**
 * For the circle alone. The disc shares its path but keeps its full size.
 */
const GROWING: Look = { at: [0, 1], scale: [0, 1] };
const FADING: Look = { at: [0, 1], opacity: [0, 1] };

interface Props {
  readonly visible: boolean;
  /**
   * The component doesn't hide itself: the parent has to answer by setting `visible` to false.
   */
  readonly onSeenOnboarding: () => void;
}

/**
 * Introduces clips over a whole conversation: a circle sweeps in from the corner that has their
 * icon.
 */
export function OnboardingClips({ visible, onSeenOnboarding }: Props) {
  const { width } = useWindowSize();
  const circle = useMovingValue(0);
  const texts = useMovingValue(0);
  useEffect(() => {
    if (visible) {
      run(circle, { to: 1, ms: GROW_MS, easing: ease });
      run(texts, { to: 1, ms: GROW_MS, easing: easeText });
    }
  }, [visible, circle, texts]);

  // In a window 400 wide the radius is 428, so the middle starts 428 to the side and 428 below its
  // resting place. The sideways sign turns with the writing direction.
  const radius = (CIRCLE_WIDTHS * width) / 2;
  // The circle's middle comes from the corner, out of which it grows.
  const arriving = useMemo<Look>(
    () => ({
      at: [0, 1],
      translateX: [Utils.isRtl() ? -radius : radius, 0],
      translateY: [radius, 0],
    }),
    [radius],
  );
  // Only after the hooks, which React needs in the same order at every drawing.
  if (!visible) {
    return null;
  }
  // Also names the disc for screen readers, as its icon has no text.
  const action = Translation.get("messages.tutorial_clips_cta");
  return (
    <View style={styles.layer}>
      <MovingView follows={circle} look={arriving} style={styles.centre}>
        <MovingView
          follows={circle}
          look={GROWING}
          style={[styles.circle, { width: 2 * radius, height: 2 * radius, borderRadius: radius }]}
        />
        <TouchableOpacity
          accessibilityLabel={action}
          onPress={onSeenOnboarding}
          style={styles.disc}
        >
          <Image source={MessagesResources.images.notificationClip()} style={styles.icon} />
        </TouchableOpacity>
      </MovingView>
      <MovingView follows={texts} look={FADING} style={styles.texts}>
        <Text style={styles.description}>
          {Translation.get("messages.tutorial_clips_description")}
        </Text>
        <TouchableOpacity onPress={onSeenOnboarding} style={styles.action}>
          <Text style={styles.actionText}>{action}</Text>
        </TouchableOpacity>
      </MovingView>
    </View>
  );
}

/**
 * The layer cuts off the circle, which is more than twice as wide as the window. The texts end 23
 * + 80 = 103 above the bottom, clear of the disc, whose top is at 23 + 56 = 79.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    overflow: "hidden",
    backgroundColor: mixin.color(color.black, 0.5),
  },
  /** A point without a size: the circle and the disc lie centred around it. */
  centre: {
    position: "absolute",
    right: CENTRE.side,
    bottom: CENTRE.bottom,
    width: 0,
    height: 0,
    alignItems: "center",
    justifyContent: "center",
  },
  circle: { position: "absolute", backgroundColor: color.sanMarino },
  disc: {
    position: "absolute",
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.white,
  },
  icon: { width: 24, height: 24, tintColor: mixin.color(color.black, 0.38) },
  texts: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: CENTRE.bottom,
    paddingHorizontal: 40,
    paddingBottom: 80,
  },
  description: { ...font.body, marginBottom: spacing.x2_5, color: color.white },
  action: { alignSelf: "flex-start" },
  actionText: { ...font.bodyBold, color: "#00FFFF" },
});
