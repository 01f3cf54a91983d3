/*
 * Draws a bar through which a coloured runner passes again and again. One moving value goes from 0
 * to 1, and the look turns it into a sideways shift.
 */
import { useEffect, useMemo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { MovingView } from "../../platform/MovingView";
import { halt, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";

const ROUND_MS = 1_400;
/** The part of the bar's width that the runner takes. */
const RUNNER_SHARE = 0.4;

interface Props {
  readonly width: number;
  readonly height: number;
  readonly color: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** A progress bar for something of which nobody knows how long it takes. */
export function RunningBar({ width, height, color, style }: Props) {
  const place = useMovingValue(0);
  const runner = width * RUNNER_SHARE;
  // In a bar 200 wide the runner is 80 wide and goes from -80 to 200, so it starts and ends just
  // out of sight.
  const look = useMemo(() => ({ at: [0, 1], translateX: [-runner, width] }), [runner, width]);
  useEffect(() => {
    const start = () => {
      // Jumps back to 0 in no time, crosses once, and then calls `start` for the next round.
      run(place, { to: 0, ms: 0 }, () => run(place, { to: 1, ms: ROUND_MS }, start));
    };
    start();
    // Without this the rounds would go on setting each other off after the bar is gone.
    return () => halt(place);
  }, [place]);
  return (
    <View role="progressbar" style={[styles.bar, { width, height }, style]}>
      <MovingView
        follows={place}
        look={look}
        style={{ width: runner, height, backgroundColor: color }}
      />
    </View>
  );
}

/**
 * Cuts off the runner where it is outside the bar.
 */
const styles = StyleSheet.create({ bar: { overflow: "hidden" } });
