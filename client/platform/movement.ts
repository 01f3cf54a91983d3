import { AccessibilityInfo, Animated, Easing } from "react-native";
import { paceOf } from "./paceOf";

/** Read when this file loads, so that it is known before anything moves. */
let isMotionReduced = false;
const remember = (isReduced: boolean) => {
  isMotionReduced = isReduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(remember, () => {});
AccessibilityInfo.addEventListener("reduceMotionChanged", remember);

export interface Movement {
  readonly to: number;
  readonly ms: number;
  /** Turns the share of the time that has passed into the share of the way. */
  readonly easing?: (share: number) => number;
}

type Course = Movement & { readonly onEnd?: () => void };

/**
 * A number that fingers and timed movements change. The views that follow it move without any work
 * for the script.
 */
export class MovingValue {
  /** For the views that follow. */
  readonly animated: Animated.Value;
  /** Where the value stood when it last came to rest. */
  private at: number;
  private course: Course | null = null;
  /** The movement that a finger has stopped by its touch. */
  private held: Course | null = null;

  constructor(at: number) {
    this.at = at;
    // Driven by the phone from the start. If the phone took it
    // over later, it would fail on a view that has just gone.
    this.animated = new Animated.Value(at, { useNativeDriver: true });
  }

  run(course: Course): void {
    this.course = course;
    const { to, ms, easing = Easing.inOut(Easing.ease) } = course;
    const timing = {
      toValue: to,
      duration: paceOf(ms, isMotionReduced),
      easing,
      useNativeDriver: true,
    };
    Animated.timing(this.animated, { ...timing, isInteraction: false }).start(({ finished }) => {
      // A movement that was stopped or replaced ends without telling anybody.
      if (finished && this.course === course) {
        this.course = null;
        this.at = to;
        course.onEnd?.();
      }
    });
  }

  halt(onHalt?: (at: number) => void): void {
    if (!this.course) {
      onHalt?.(this.at);
      return;
    }
    this.course = null;
    this.animated.stopAnimation((at) => {
      this.at = at;
      onHalt?.(at);
    });
  }

  /** A finger has landed. From here on, the phone adds its movement to the value. */
  hold(): void {
    this.held = this.course;
    this.halt();
    this.animated.extractOffset();
  }

  /** The finger has gone without a drag, so the movement that it had stopped goes on. */
  free(): void {
    this.animated.flattenOffset();
    if (this.held) {
      this.run(this.held);
    }
  }

  /** The drag has ended after that many points. Returns the new value. */
  drop(way: number): number {
    // A movement that was started during the drag ends here.
    this.course = null;
    this.at += way;
    this.animated.flattenOffset();
    this.animated.setValue(this.at);
    return this.at;
  }
}

/** Moves the value from where it is now. `onEnd` is called only if it arrives. */
export function run(value: MovingValue, movement: Movement, onEnd?: () => void): void {
  value.run({ ...movement, onEnd });
}

/** Stops the value, and tells `onHalt` where. */
export function halt(value: MovingValue, onHalt?: (at: number) => void): void {
  value.halt(onHalt);
}
