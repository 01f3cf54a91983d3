import { useEffect, useMemo, useState } from "react";

const DOUBLE_TAP_MS = 400;

/**
 * Whether a view takes presses. It doesn't for a moment after `shown` has changed: the second half
 * of a double tap, or a finger on its way, would press something that the member hasn't seen yet. A
 * timer measures that moment, not the clock: on a busy phone a press arrives late, but still before
 * the timer ends. `before` is what stood in the view's place before it appeared.
 */
export function useTakesPresses<Shown extends string | number | boolean>(
  shown: Shown,
  before: Shown | null = shown,
): boolean {
  // Each change makes a new object: the wait begins anew, even if an earlier value comes back.
  const showing = useMemo(() => ({ shown }), [shown]);
  const [settled, setSettled] = useState(before === shown ? showing : null);
  useEffect(() => {
    const timer = setTimeout(setSettled, DOUBLE_TAP_MS, showing);
    return () => clearTimeout(timer);
  }, [showing]);
  return settled === showing;
}
