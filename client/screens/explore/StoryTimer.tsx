import { memo } from "react";
import { StyleSheet } from "react-native";
import DefaultStyle from "../../ui/theme";
import { TimerBar } from "../common/TimerBar";

const { color, mixin } = DefaultStyle;

const STORY_MS = 6000;
/** After a pause a story stays at least that long: nobody who comes back sees it go at once. */
const LEAST_MS = 1100;
export const TIMER_HEIGHT = 3;

interface Props {
  readonly isRunning: boolean;
  readonly containerSize: { readonly height: number; readonly width: number };
  readonly onElapsed: () => void;
}

/** How much of the time for one story has passed. */
export const StoryTimer = memo(function StoryTimer({ isRunning, containerSize, onElapsed }: Props) {
  return (
    <TimerBar
      isRunning={isRunning}
      ms={STORY_MS}
      leastMs={LEAST_MS}
      width={containerSize.width}
      onElapsed={onElapsed}
      style={styles.track}
      fillStyle={styles.bar}
    />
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
