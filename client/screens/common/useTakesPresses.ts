import { useEffect, useState } from "react";

const DOUBLE_TAP_MS = 300;

/**
 * False for a moment after what is shown has made way for something else: the second half of a double tap, or
 * a finger that was on its way, would press what the member hasn't seen there.
 */
export function useTakesPresses(shown: string | boolean): boolean {
  const [settled, setSettled] = useState(shown);
  useEffect(() => {
    const timer = setTimeout(setSettled, DOUBLE_TAP_MS, shown);
    return () => clearTimeout(timer);
  }, [shown]);
  return settled === shown;
}
