import type { ViewProps, ViewStyle } from "react-native";

/** In pixels. After a shorter way browsers send a click, which the toolkit reports as a press. */
const CLICK_REACH = 15;

/** Otherwise the browser would scroll when the finger moves, and no longer tell where it lifts. */
const KEEP_FINGER = { touchAction: "pinch-zoom" } as ViewStyle;

/**
 * For a view over a whole page that any press closes. In a
 * browser a swipe is no press, so members would swipe in vain.
 */
export function pressByDrag(onPress: () => void): ViewProps {
  return {
    style: KEEP_FINGER,
    onPointerDown: ({ nativeEvent: down }) => {
      const end = new AbortController();
      const lift = ({ clientX, clientY }: PointerEvent) => {
        end.abort();
        if (Math.hypot(clientX - down.clientX, clientY - down.clientY) > CLICK_REACH) {
          onPress();
        }
      };
      addEventListener("pointerup", lift, { signal: end.signal });
      addEventListener("pointercancel", () => end.abort(), { signal: end.signal });
    },
  };
}
