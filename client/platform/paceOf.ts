/** A longer movement shows how time passes, as a running bar does. */
const LONGEST_THROW_MS = 1000;

/** How long a movement takes: no time at all for members who asked for less of it. */
export function paceOf(ms: number, isMotionReduced: boolean): number {
  return isMotionReduced && ms <= LONGEST_THROW_MS ? 0 : ms;
}
