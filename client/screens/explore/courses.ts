import type { Movement } from "../../platform/movement";

// How something moves on after a finger has let it go. Speeds are in points per millisecond.

/**
 * The speed at the start, as a multiple of the one that would cover the whole way in exactly `ms`.
 */
const paceAt = (from: number, to: number, speed: number, ms: number) =>
  (speed * ms) / (to - from || 1);

/** Off the screen: it begins at least as fast as the finger was, and gets faster and faster. */
export function leaving(from: number, to: number, speed: number, ms: number): Movement {
  const pace = Math.max(0, paceAt(from, to, speed, ms));
  if (pace > 1) {
    return { to, ms: ms / pace, easing: (share) => share };
  }
  return { to, ms, easing: (share) => share * (pace + (1 - pace) * share) };
}

/** A faster start would carry it past its place. */
const FASTEST_START = 3;

/** To its place: it takes over the finger's speed and slows down until it rests. */
export function settling(from: number, to: number, speed: number, ms: number): Movement {
  const pace = Math.min(FASTEST_START, Math.max(0, paceAt(from, to, speed, ms)));
  return {
    to,
    ms,
    easing: (share) => share * (pace * (1 - share) ** 2 + share * (3 - 2 * share)),
  };
}
