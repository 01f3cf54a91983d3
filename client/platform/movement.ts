import { AccessibilityInfo, Animated, Easing } from "react-native";
import { paceOf } from "./paceOf";

/** Asked for along with the first value, so that it is known before anything moves. */
let isMotionReduced = false;
const remember = (isReduced: boolean) => {
  isMotionReduced = isReduced;
};
AccessibilityInfo.isReduceMotionEnabled().then(remember, () => {});
AccessibilityInfo.addEventListener("reduceMotionChanged", remember);

export interface Movement {
  readonly to: number;
  readonly ms: number;
  /** From the share of the time that has passed to the share of the way. */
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
  /** What the finger on it has stopped. */
  private held: Course | null = null;

  constructor(at: number) {
    this.at = at;
    // From the start: a value that the phone takes over later looks for the views that follow it, and
    // fails on one that has just gone.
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
      // What has taken its place or halted it ends it without a word.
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

  /** A finger has landed: from here on the phone adds its way. */
  hold(): void {
    this.held = this.course;
    this.halt();
    this.animated.extractOffset();
  }

  /** The finger has gone again without a drag, which keeps nothing from going on. */
  free(): void {
    this.animated.flattenOffset();
    if (this.held) {
      this.run(this.held);
    }
  }

  /** The finger has dragged it that far. */
  drop(way: number): number {
    // Whatever code has begun meanwhile ends where the finger is.
    this.course = null;
    this.at += way;
    this.animated.flattenOffset();
    this.animated.setValue(this.at);
    return this.at;
  }
}

/** Moves the value from where it stands. `onEnd` is told only of a movement that gets there. */
export function run(value: MovingValue, movement: Movement, onEnd?: () => void): void {
  value.run({ ...movement, onEnd });
}

/** Stops the value, and tells where. */
export function halt(value: MovingValue, onHalt?: (at: number) => void): void {
  value.halt(onHalt);
}
