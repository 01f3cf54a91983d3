import { useReducedMotion } from "../platform/reducedMotion";
import { useIsInFront } from "./PageContext";

/**
 * Whether pictures and texts that move by themselves may do so now: not while nobody sees them, nor
 * for members who want less movement.
 */
export function useMayMove(): boolean {
  const isInFront = useIsInFront();
  return !useReducedMotion() && isInFront;
}
