import type { PanResponderGestureState } from "react-native";

type Movement = Pick<PanResponderGestureState, "dx" | "dy" | "vx" | "vy">;

interface Thresholds {
  /** In points per millisecond. */
  readonly velocityThreshold: number;
  /** How far, in points, the finger may stray from its line. */
  readonly directionalOffsetThreshold: number;
}

type Direction = "SWIPE_UP" | "SWIPE_DOWN" | "SWIPE_LEFT" | "SWIPE_RIGHT";

/** Tells which way a finger swipes, for views that only watch it. */
export class GestureRecognizer {
  static readonly SWIPE_UP = "SWIPE_UP";
  static readonly SWIPE_DOWN = "SWIPE_DOWN";
  static readonly SWIPE_LEFT = "SWIPE_LEFT";
  static readonly SWIPE_RIGHT = "SWIPE_RIGHT";

  /** Null for a movement that is too slow, or too crooked, for a swipe. */
  static getSwipeDirection(movement: Movement, thresholds: Thresholds): Direction | null {
    const { dx, dy, vx, vy } = movement;
    const isAcross = Math.abs(dx) > Math.abs(dy);
    const [speed, strayed] = isAcross ? [vx, dy] : [vy, dx];
    const { velocityThreshold, directionalOffsetThreshold } = thresholds;
    if (Math.abs(speed) <= velocityThreshold || Math.abs(strayed) >= directionalOffsetThreshold) {
      return null;
    }
    if (isAcross) {
      return dx < 0 ? GestureRecognizer.SWIPE_LEFT : GestureRecognizer.SWIPE_RIGHT;
    }
    return dy < 0 ? GestureRecognizer.SWIPE_UP : GestureRecognizer.SWIPE_DOWN;
  }
}
