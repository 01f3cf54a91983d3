import { Animated } from "react-native";
import { onKeyboard } from "../platform/keyboard";

/** Moves with the height that the keyboard takes from the screen. The result ends it. */
export function followKeyboard(height: Animated.Value): () => void {
  const moveTo = (toValue: number, duration = 0) =>
    Animated.timing(height, { toValue, duration, useNativeDriver: false }).start();
  const ends = [
    onKeyboard("show", moveTo),
    onKeyboard("hide", (_height, duration) => moveTo(0, duration)),
  ];
  return () => {
    for (const end of ends) {
      end();
    }
  };
}
