/*
 * Draws one tab of a bar: an icon, an optional count and whatever children the caller adds. Two
 * moving values drive the motion and never mix: one follows isActive and fades colours and the
 * count, the other follows the finger and shrinks the icon. The icon is drawn twice, in the plain
 * colour below and in the brand colour above, and only the opacity of the upper one changes. The
 * component keeps no state of its own about which tab is active; a press calls onPress, and the
 * fade starts when isActive comes back changed.
 */
import { type ReactNode, useContext, useEffect } from "react";
import { Easing, Image, StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { choiceStop } from "../../../platform/choiceGroups";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { ThemeContext } from "../../../ui/theme/currentTheme";
import { Badge } from "./Badge";

const FADE_MS = 200;
const PRESS_MS = 100;
const RELEASE_MS = 200;
const PRESSED_SCALE = 0.9;

/**
 * The moving value is the scale itself: 0.9 maps to 0.9 and 1 to 1. A change of PRESSED_SCALE
 * therefore needs no change anywhere else.
 */
const SHRINKING: Look = { at: [PRESSED_SCALE, 1], scale: [PRESSED_SCALE, 1] };
/** The value is 1 while the tab is the active one, otherwise 0. */
const APPEARING: Look = { at: [0, 1], opacity: [0, 1] };
/**
 * The mirror of APPEARING on the same value: at 0 the count is fully visible, at 1 it is gone, so
 * it fades out while the brand colour fades in.
 */
const LEAVING: Look = { at: [0, 1], opacity: [1, 0] };

interface Props {
  /**
   * Also the start of what a screen reader says, so it needs to be text that is already
   * translated.
   */
  readonly title: string;
  readonly icon: Picture;
  readonly isActive: boolean;
  /** A picture with colours of its own keeps them. */
  readonly isTinted?: boolean;
  /**
   * At 0 or below there is no badge, and the spoken label is the title alone.
   */
  readonly counter: number;
  /** Whether the count stays while the member is looking at the tab. */
  readonly keepsCounter: boolean;
  readonly onPress: () => void;
  /** A badge other than the counter. */
  readonly children?: ReactNode;
}

/**
 * With the title "Inbox" and a counter of 3, the spoken label is "Inbox", a comma and the
 * formatted count, so a screen reader gets the number that others see in the badge. The label
 * keeps the count even while the badge is faded out on the active tab.
 */
export function HomeTabBarItem(props: Props) {
  const { title, icon, isActive, isTinted = true, counter, keepsCounter, onPress } = props;
  const { theme } = useContext(ThemeContext);
  // Begins at the value that fits the first isActive, so a tab that is active from the start shows
  // its brand colour at once instead of fading in.
  const active = useMovingValue(isActive ? 1 : 0);
  // Rests at 1. Pressing takes it to 0.9 in 100 ms, and letting go takes it back to 1 in 200 ms
  // with a bounce.
  const scale = useMovingValue(1);

  // Runs again when isActive changes, not on each render: a new count leaves a fade that is under
  // way alone.
  useEffect(() => {
    run(active, { to: isActive ? 1 : 0, ms: FADE_MS, easing: Easing.in(Easing.ease) });
  }, [active, isActive]);

  // Badge and label share this one text, so they can't show different numbers.
  const count = String(Utils.formatCounter(counter));
  // Gives false for a picture with its own colours, which React Native skips in a list of styles.
  // Such a picture is then drawn twice alike, and the fade between the two can't be seen.
  const tint = (tintColor: string) => isTinted && { tintColor };
  // The badge and the children lie outside the shrinking view, so a press changes the size of the
  // icon but not theirs. An activeOpacity of 1 leaves the shrinking as the only answer to a press.
  // With keepsCounter the badge gets no look, and so doesn't fade with the active value.
  return (
    <TouchableOpacity
      {...choiceStop(isActive)}
      accessibilityRole="tab"
      accessibilityLabel={counter > 0 ? `${title}, ${count}` : title}
      aria-selected={isActive}
      onPress={onPress}
      onPressIn={() => run(scale, { to: PRESSED_SCALE, ms: PRESS_MS })}
      onPressOut={() => run(scale, { to: 1, ms: RELEASE_MS, easing: Easing.bounce })}
      activeOpacity={1}
      style={styles.tab}
    >
      <View style={styles.icon}>
        <MovingView follows={scale} look={SHRINKING}>
          <Image
            source={icon}
            resizeMode="contain"
            style={[styles.icon, tint(theme.color.bottomBarIcon)]}
          />
          <MovingView follows={active} look={APPEARING} style={styles.over}>
            <Image
              source={icon}
              resizeMode="contain"
              style={[styles.icon, tint(theme.color.brand)]}
            />
          </MovingView>
        </MovingView>
        {counter > 0 && (
          <MovingView
            follows={active}
            look={keepsCounter ? undefined : LEAVING}
            style={StyleSheet.absoluteFill}
          >
            <Badge text={count} />
          </MovingView>
        )}
        {props.children}
      </View>
    </TouchableOpacity>
  );
}

/**
 * The same 28 by 28 style sizes the box and both pictures, so the upper picture covers the lower
 * one exactly and the badge's absolute fill has the icon's bounds. Without the absolute position
 * in "over", the second picture would be laid out below the first.
 */
const styles = StyleSheet.create({
  // The margin leaves room for the focus ring.
  tab: { flex: 1, marginVertical: 5, alignItems: "center", justifyContent: "center" },
  icon: { width: 28, height: 28 },
  over: { position: "absolute" },
});
