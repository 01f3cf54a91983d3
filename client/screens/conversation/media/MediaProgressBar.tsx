import { useEffect, useEffectEvent, useMemo } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { Utils } from "../../../core/Utils";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { halt, run } from "../../../platform/movement";
import { windowSize } from "../../../platform/system";
import { useMovingValue } from "../../../platform/useMovingValue";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

export const SIDE_MARGIN = Utils.isAndroid() ? 8 : 10;
const HEIGHT = 3;

interface Props {
  /** In milliseconds. */
  readonly duration: number;
  readonly paused: boolean;
  readonly onEnded: () => void;
}

/** Shows how much of the time has passed. It goes on where it was paused. */
export function MediaProgressBar({ duration, paused, onEnded }: Props) {
  useWindowDimensions();
  const width = windowSize().width - 2 * SIDE_MARGIN;
  const progress = useMovingValue(0);
  const look = useMemo<Look>(() => ({ at: [0, 1], translateX: [-width, 0] }), [width]);
  const end = useEffectEvent(onEnded);
  useEffect(() => {
    if (!paused) {
      halt(progress, (at) => run(progress, { to: 1, ms: (1 - at) * duration }, () => end()));
      return () => halt(progress);
    }
  }, [progress, paused, duration]);
  return (
    <View aria-hidden style={[styles.track, { width }]}>
      <MovingView follows={progress} look={look} style={styles.fill} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { height: HEIGHT, overflow: "hidden", backgroundColor: mixin.color(color.white, 0.13) },
  fill: { flex: 1, backgroundColor: color.white },
});
