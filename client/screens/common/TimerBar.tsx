import { useEffect, useEffectEvent, useMemo } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { halt, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";

interface Props {
  readonly isRunning: boolean;
  /** From one end to the other. */
  readonly ms: number;
  /** After a halt at least so much is left. */
  readonly leastMs?: number;
  readonly width: number;
  readonly onElapsed: () => void;
  /** What is beyond its edges must be hidden. */
  readonly style: StyleProp<ViewStyle>;
  readonly fillStyle: StyleProp<ViewStyle>;
}

/** Shows how much of a time has passed. It goes on where it was halted. */
export function TimerBar(props: Props) {
  const { isRunning, ms, leastMs = 0, width, onElapsed, style, fillStyle } = props;
  const progress = useMovingValue(0);
  const look = useMemo<Look>(() => ({ at: [0, 1], translateX: [-width, 0] }), [width]);
  const elapse = useEffectEvent(onElapsed);
  useEffect(() => {
    if (isRunning) {
      halt(progress, (at) => {
        run(progress, { to: 1, ms: Math.max(leastMs, (1 - at) * ms) }, () => elapse());
      });
      return () => halt(progress);
    }
  }, [progress, isRunning, ms, leastMs]);
  return (
    <View aria-hidden style={style}>
      <MovingView follows={progress} look={look} style={fillStyle} />
    </View>
  );
}
