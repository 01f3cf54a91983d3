import { memo, useEffect, useEffectEvent, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { halt, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import DefaultStyle from "../../ui/theme";

const { color, mixin } = DefaultStyle;

const STORY_MS = 6000;
/** Nobody who comes back to a story sees it go at once. */
const LEAST_MS = 1100;
export const TIMER_HEIGHT = 3;

interface Props {
  readonly isRunning: boolean;
  readonly containerSize: { readonly height: number; readonly width: number };
  readonly onElapsed: () => void;
}

/** How much of the time for one story has passed. It goes on where it was halted. */
export const StoryTimer = memo(function StoryTimer({ isRunning, containerSize, onElapsed }: Props) {
  const progress = useMovingValue(0);
  const { width } = containerSize;
  const look = useMemo<Look>(() => ({ at: [0, 1], translateX: [-width, 0] }), [width]);
  const elapse = useEffectEvent(onElapsed);
  useEffect(() => {
    if (isRunning) {
      halt(progress, (at) => {
        const ms = Math.max(LEAST_MS, (1 - at) * STORY_MS);
        run(progress, { to: 1, ms }, () => elapse());
      });
      return () => halt(progress);
    }
  }, [progress, isRunning]);
  return (
    <View aria-hidden style={styles.track}>
      <MovingView follows={progress} look={look} style={styles.bar} />
    </View>
  );
});

const styles = StyleSheet.create({
  track: {
    height: TIMER_HEIGHT,
    overflow: "hidden",
    borderRadius: 2,
    backgroundColor: mixin.color(color.black, 0.13),
  },
  bar: { flex: 1, borderRadius: 2, backgroundColor: mixin.color(color.black, 0.25) },
});
