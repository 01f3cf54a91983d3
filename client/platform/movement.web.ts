import { Easing } from "react-native";
import { type Look, TRANSFORMS } from "./Look";
import type { Movement } from "./movement";
import { paceOf } from "./paceOf";

const FRAME_MS = 1000 / 60;
const MOST_FRAMES = 60;
/**
 * How long to wait for an animation that doesn't tell of
 * its end: the page may be hidden, or have lost its views.
 */
const PATIENCE_MS = 500;

const UNITS = {
  translateX: "px",
  translateY: "px",
  rotate: "deg",
  scale: "",
  scaleX: "",
  scaleY: "",
};

interface Course extends Required<Movement> {
  readonly from: number;
  readonly startedAt: number;
  readonly animations: Set<Animation>;
  readonly end: () => void;
  readonly timer: ReturnType<typeof setTimeout>;
}

function between(places: readonly number[], styles: readonly number[], at: number): number {
  const next = places.findIndex((place) => place >= at);
  if (next <= 0) {
    return styles.at(next) ?? 0;
  }
  const [from = 0, to = 0] = places.slice(next - 1);
  const [first = 0, last = 0] = styles.slice(next - 1);
  return first + ((at - from) / (to - from)) * (last - first);
}

function styleAt(look: Look, at: number) {
  const transforms = TRANSFORMS.flatMap((name) => {
    const styles = look[name];
    return styles ? `${name}(${between(look.at, styles, at)}${UNITS[name]})` : [];
  });
  return {
    transform: transforms.join(" ") || "none",
    ...(look.opacity && { opacity: String(between(look.at, look.opacity, at)) }),
  };
}

function elapsedIn({ animations, startedAt }: Course): number {
  const [first] = animations;
  return Number(first?.currentTime ?? performance.now() - startedAt);
}

function placeIn(course: Course): number {
  const { from, to, ms, easing } = course;
  return from + (to - from) * easing(ms ? Math.min(1, elapsedIn(course) / ms) : 1);
}

/** Lets the browser move the view. A view that comes later joins the others where they are. */
function animate(view: HTMLElement, look: Look, course: Course): void {
  const { from, to, ms, easing, animations } = course;
  const frames = Math.min(MOST_FRAMES, Math.ceil(ms / FRAME_MS));
  const styles = Array.from({ length: frames + 1 }, (_, frame) =>
    styleAt(look, from + (to - from) * easing(frame / frames)),
  );
  const animation = view.animate(styles, ms);
  if (animations.size) {
    animation.currentTime = elapsedIn(course);
  }
  animation.onfinish = course.end;
  animations.add(animation);
}

/**
 * A number that fingers and timed movements change. It writes the looks of the views that follow
 * it straight to the page, and leaves timed movements to the browser.
 */
export class MovingValue {
  /** The value now, or after the movement that is under way. */
  private at: number;
  private course: Course | null = null;
  private readonly views = new Map<HTMLElement, Look>();

  constructor(at: number) {
    this.at = at;
  }

  /** Makes a view follow the value. The result ends that. */
  follow(view: HTMLElement, look: Look): () => void {
    this.views.set(view, look);
    Object.assign(view.style, styleAt(look, this.at));
    if (this.course) {
      animate(view, look, this.course);
    }
    return () => this.views.delete(view);
  }

  set(at: number): void {
    this.at = at;
    for (const [view, look] of this.views) {
      Object.assign(view.style, styleAt(look, at));
    }
  }

  run({ to, ms, easing = Easing.inOut(Easing.ease) }: Movement, onEnd?: () => void): void {
    const from = this.halt();
    const { matches } = matchMedia("(prefers-reduced-motion: reduce)");
    const duration = paceOf(ms, matches);
    const end = () => {
      if (this.course === course) {
        this.halt(to);
        onEnd?.();
      }
    };
    const patience = duration && this.views.size ? PATIENCE_MS : 0;
    const course = {
      from,
      to,
      ms: duration,
      easing,
      end,
      startedAt: performance.now(),
      animations: new Set<Animation>(),
      timer: setTimeout(end, duration + patience),
    };
    this.course = course;
    this.set(to);
    if (duration) {
      for (const [view, look] of this.views) {
        animate(view, look, course);
      }
    }
  }

  /** Stops the value where the page shows it now, or at the given place. */
  halt(at = this.course ? placeIn(this.course) : this.at): number {
    if (this.course) {
      clearTimeout(this.course.timer);
      for (const animation of this.course.animations) {
        animation.cancel();
      }
      this.course = null;
      this.set(at);
    }
    return at;
  }
}

/** Moves the value from where it is now. `onEnd` is called only if it arrives. */
export function run(value: MovingValue, movement: Movement, onEnd?: () => void): void {
  value.run(movement, onEnd);
}

/** Stops the value, and tells `onHalt` where. */
export function halt(value: MovingValue, onHalt?: (at: number) => void): void {
  const at = value.halt();
  onHalt?.(at);
}
