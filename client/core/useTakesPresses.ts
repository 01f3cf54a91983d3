import { useEffect, useMemo, useState } from "react";

const DOUBLE_TAP_MS = 400;

/**
 * False for a moment after what is shown has taken the place of something else: the second half of a double
 * tap, or a finger that was on its way, would press what the member hasn't seen there. On a busy phone that is
 * heard late: a timer waits behind it, the time of day doesn't. `before` is what was there when the view came.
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
