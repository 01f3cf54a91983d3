import { useEffect, useEffectEvent, useMemo } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { halt, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";

interface Props {
  readonly isRunning: boolean;
  /** How long the bar takes to fill. */
  readonly ms: number;
  /** A bar that goes on after a halt takes at least this long. */
  readonly leastMs?: number;
  readonly width: number;
  readonly onElapsed: () => void;
  /** Has to cut off what lies beyond its edges: the fill slides in from there. */
  readonly style: StyleProp<ViewStyle>;
  readonly fillStyle: StyleProp<ViewStyle>;
}

/** A bar that fills while time passes. After a halt it goes on where it was. */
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
