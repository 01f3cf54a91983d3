import { Animated, Easing } from "react-native";
import { hasAnimationThread } from "../platform/animation";

const DURATION_MS = 200;

/** Fades in and grows a little while the value goes from 0 to 1. */
export const growing = (shown: Animated.Value) => ({
  opacity: shown,
  transform: [{ scale: shown.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] }) }],
});

/** Brings the value to 1 or 0. Settles also when a newer animation takes over. */
export function animate(value: Animated.Value, isShown: boolean): Promise<void> {
  const animation = Animated.timing(value, {
    toValue: isShown ? 1 : 0,
    duration: DURATION_MS,
    easing: Easing.out(Easing.quad),
    useNativeDriver: hasAnimationThread,
  });
  return new Promise((resolve) => animation.start(() => resolve()));
}
