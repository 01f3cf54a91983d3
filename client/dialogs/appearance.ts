import { Easing } from "react-native";
import type { Look } from "../platform/Look";
import { type MovingValue, run } from "../platform/movement";

const DURATION_MS = 200;

/** How something appears while the value goes from 0 to 1. */
export const FADING: Look = { at: [0, 1], opacity: [0, 1] };
export const GROWING: Look = { ...FADING, scale: [0.9, 1] };

/** By moving value: the function that ends the wait for its movement. */
const waiting = new WeakMap<MovingValue, () => void>();

/** Brings the value to 1 or 0. Settles also when a newer movement takes over. */
export function animate(value: MovingValue, isShown: boolean): Promise<void> {
  waiting.get(value)?.();
  return new Promise((resolve) => {
    waiting.set(value, resolve);
    run(value, { to: isShown ? 1 : 0, ms: DURATION_MS, easing: Easing.out(Easing.quad) }, resolve);
  });
}
