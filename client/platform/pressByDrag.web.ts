import type { ViewProps, ViewStyle } from "react-native";

/** Up to here browsers make a click of it, which the toolkit tells as a press. */
const CLICK_REACH = 15;

/** Else the browser takes the finger away as soon as it moves. */
const KEEP_FINGER = { touchAction: "pinch-zoom" } as ViewStyle;

/**
 * For a view over a whole page that any press takes away: in a browser a swipe is no press, so members
 * would swipe at the page below in vain.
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
