import type { Look } from "../../platform/Look";

/** How visible something is while its tab is the active one, and how visible a tab away and further. */
export const fadingAround = (tab: number, near: number, far: number): Look => ({
  at: [tab - 1, tab, tab + 1],
  opacity: [far, near, far],
});
