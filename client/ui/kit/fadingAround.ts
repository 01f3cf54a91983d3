import type { Look } from "../../platform/Look";

/** Opacity `near` while `tab` is the active tab, and `far` while any other is. */
export const fadingAround = (tab: number, near: number, far: number): Look => ({
  at: [tab - 1, tab, tab + 1],
  opacity: [far, near, far],
});
