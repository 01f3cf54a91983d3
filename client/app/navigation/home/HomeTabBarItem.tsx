import { type ReactNode, useContext, useEffect, useRef } from "react";
import { Animated, Easing, StyleSheet, View } from "react-native";
import { Utils } from "../../../core/Utils";
import { hasAnimationThread } from "../../../platform/animation";
import { choiceStop } from "../../../platform/choiceGroups";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import { ThemeContext } from "../../../ui/theme/currentTheme";
import { Badge } from "./Badge";

const FADE_MS = 200;
const PRESS_MS = 100;
const RELEASE_MS = 200;
const PRESSED_SCALE = 0.9;

const run = (value: Animated.Value, toValue: number, duration: number, easing = Easing.linear) =>
  Animated.timing(value, {
    toValue,
    duration,
    easing,
    useNativeDriver: hasAnimationThread,
    // Lists wait for interactions to end before they load more.
    isInteraction: false,
  }).start();

interface Props {
  readonly title: string;
  readonly icon: Picture;
  readonly isActive: boolean;
  /** A picture with colours of its own keeps them. */
  readonly isTinted?: boolean;
  readonly counter: number;
  /** Whether the count stays while the member is looking at the tab. */
  readonly keepsCounter: boolean;
  readonly onPress: () => void;
  /** A mark of another kind. */
  readonly children?: ReactNode;
}

export function HomeTabBarItem(props: Props) {
  const { title, icon, isActive, isTinted = true, counter, keepsCounter, onPress } = props;
  const { theme } = useContext(ThemeContext);
  const active = useRef(new Animated.Value(isActive ? 1 : 0)).current;
  const scale = useRef(new Animated.Value(1)).current;

  useEffect(() => {
    run(active, isActive ? 1 : 0, FADE_MS, Easing.in(Easing.ease));
  }, [active, isActive]);

  const count = String(Utils.formatCounter(counter));
  const tint = isTinted && { tintColor: theme.color.brand };
  return (
    <TouchableOpacity
      {...choiceStop(isActive)}
      accessibilityRole="tab"
      accessibilityLabel={counter > 0 ? `${title}, ${count}` : title}
      aria-selected={isActive}
      onPress={onPress}
      onPressIn={() => run(scale, PRESSED_SCALE, PRESS_MS)}
      onPressOut={() => run(scale, 1, RELEASE_MS, Easing.bounce)}
      activeOpacity={1}
      style={styles.tab}
    >
      <View style={styles.icon}>
        <Animated.Image
          source={icon}
          resizeMode="contain"
          style={[styles.icon, { transform: [{ scale }] }]}
        />
        <Animated.Image
          source={icon}
          resizeMode="contain"
          style={[styles.icon, styles.over, tint, { opacity: active, transform: [{ scale }] }]}
        />
        {counter > 0 && (
          <Badge text={count} opacity={keepsCounter ? 1 : Animated.subtract(1, active)} />
        )}
        {props.children}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  // The margin leaves room for the mark of the keyboard's focus.
  tab: { flex: 1, marginVertical: 5, alignItems: "center", justifyContent: "center" },
  icon: { width: 28, height: 28 },
  over: { position: "absolute" },
});
