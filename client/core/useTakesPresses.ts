import { useEffect, useMemo, useState } from "react";

const DOUBLE_TAP_MS = 400;

/**
 * Whether a view may be pressed. Not for a moment after `shown` has changed: the second half of a double tap, or
 * a finger that was on its way, would press what the member hasn't seen yet. A timer ends that moment, not the
 * time of day: a busy phone tells of a press late, but still before the timer. `before` is what stood in the
 * view's place when it came.
 */
export function useTakesPresses<Shown extends string | number | boolean>(
  shown: Shown,
  before: Shown | null = shown,
): boolean {
  // Another one each time: what comes back at once is new to the finger, too.
  const showing = useMemo(() => ({ shown }), [shown]);
  const [settled, setSettled] = useState(before === shown ? showing : null);
  useEffect(() => {
    const timer = setTimeout(setSettled, DOUBLE_TAP_MS, showing);
    return () => clearTimeout(timer);
  }, [showing]);
  return settled === showing;
}
