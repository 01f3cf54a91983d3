/*
 * Fits the shared `TimerBar` to the width of the window and calls `onEnded` when the time is up.
 */
import { StyleSheet } from "react-native";
import { Utils } from "../../../core/Utils";
import { useWindowSize } from "../../../platform/useWindowSize";
import DefaultStyle from "../../../ui/theme";
import { TimerBar } from "../../common/TimerBar";

const { color, mixin } = DefaultStyle;

/**
 * Exported because the page places the bar with it: the same margin sets the left edge there and
 * is taken off twice here. In a window 400 wide with a margin of 10, the bar is 380 wide and ends
 * at 390.
 */
export const SIDE_MARGIN = Utils.isAndroid() ? 8 : 10;
const HEIGHT = 3;

interface Props {
  /** In milliseconds. */
  readonly duration: number;
  readonly paused: boolean;
  readonly onEnded: () => void;
}

/** Shows how much of the time for a photo has passed. */
export function MediaProgressBar({ duration, paused, onEnded }: Props) {
  const width = useWindowSize().width - 2 * SIDE_MARGIN;
  return (
    <TimerBar
      isRunning={!paused}
      ms={duration}
      width={width}
      onElapsed={onEnded}
      style={[styles.track, { width }]}
      fillStyle={styles.fill}
    />
  );
}

const styles = StyleSheet.create({
  track: { height: HEIGHT, overflow: "hidden", backgroundColor: mixin.color(color.white, 0.13) },
  fill: { flex: 1, backgroundColor: color.white },
});
