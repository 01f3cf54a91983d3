import { useReducedMotion } from "../platform/reducedMotion";
import { useIsInFront } from "./PageContext";

/** Whether what changes by itself does so now: not where nobody sees it, nor for who wants less movement. */
export function useMayMove(): boolean {
  const isInFront = useIsInFront();
  return !useReducedMotion() && isInFront;
}
