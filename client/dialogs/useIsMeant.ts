import { type RefObject, useLayoutEffect, useRef } from "react";

const DOUBLE_PRESS_MS = 400;

/**
 * Whether a press can mean what has appeared. At first it may be the second half of a double press, or be
 * meant for what was there before. On a busy phone that is heard late: a timer waits behind it, the time
 * of day doesn't. A new `id` begins anew.
 */
export function useIsMeant(id?: number): Readonly<RefObject<boolean>> {
  const isMeant = useRef(false);
  useLayoutEffect(() => {
    isMeant.current = false;
    const timer = setTimeout(() => {
      isMeant.current = true;
    }, DOUBLE_PRESS_MS);
    return () => clearTimeout(timer);
  }, [id]);
  return isMeant;
}
