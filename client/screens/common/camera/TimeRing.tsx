/*
 * Draws a ring whose filled part grows with one moving value from 0 to 1. Two windows, each half
 * as wide as the ring, cut off what lies outside them, and a half-filled circle turns behind each.
 * The right window fills during the first half of the time, the left one during the second.
 */
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import { halt, run } from "../../../platform/movement";
import { useMovingValue } from "../../../platform/useMovingValue";

const FILLED = "#ED534C";
const UNFILLED = "#FFFFFF";

/**
 * In each half of the ring, half a circle turns into view. It starts in the other half, cut off.
 */
const FIRST_HALF: Look = { at: [0, 0.5], rotate: [-135, 45] };
/**
 * At three quarters of the time this circle stands at 135 degrees, midway between 45 and 225. The
 * lower left quarter is then filled, next to the full right half.
 */
const SECOND_HALF: Look = { at: [0.5, 1], rotate: [45, 225] };

/**
 * Keeps the speed constant, so that the filled share equals the share of time that has passed.
 */
const evenly = (share: number) => share;

interface Props {
  readonly size: number;
  readonly thickness: number;
  readonly ms: number;
}

/** A ring that fills once, clockwise from the top, while time passes. */
export function TimeRing({ size, thickness, ms }: Props) {
  const passed = useMovingValue(0);
  useEffect(() => {
    run(passed, { to: 1, ms, easing: evenly });
    return () => halt(passed);
  }, [passed, ms]);

  const circle = { width: size, height: size, borderRadius: size / 2, borderWidth: thickness };
  // With a size of 76 each window is 38 wide. The right one starts at 38 and its circle at -38
  // within it, so both circles share one centre.
  const half = { width: size / 2, height: size };
  const arc = [circle, styles.arc];
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.ring]}>
      <View style={[circle, styles.unfilled]} />
      <View style={[half, styles.half, { left: size / 2 }]}>
        <MovingView follows={passed} look={FIRST_HALF} style={[arc, { left: -size / 2 }]} />
      </View>
      <View style={[half, styles.half]}>
        <MovingView follows={passed} look={SECOND_HALF} style={arc} />
      </View>
    </View>
  );
}

/**
 * Two neighbouring borders in colour make half a circle, centred on the upper right. That is why
 * the angles above are odd multiples of 45.
 */
const styles = StyleSheet.create({
  ring: { pointerEvents: "none" },
  unfilled: { borderColor: UNFILLED },
  half: { position: "absolute", overflow: "hidden" },
  arc: {
    position: "absolute",
    borderTopColor: FILLED,
    borderRightColor: FILLED,
    borderBottomColor: "transparent",
    borderLeftColor: "transparent",
  },
});
