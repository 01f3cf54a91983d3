/**
 * How a view looks at certain points of the `MovingValue` that it follows. Between
 * two points it changes evenly; beyond the first and the last it stays the same.
 */
export interface Look {
  /** The points, in rising order. Each list below has one entry per point. */
  readonly at: readonly number[];
  readonly opacity?: readonly number[];
  readonly translateX?: readonly number[];
  readonly translateY?: readonly number[];
  /** In degrees. */
  readonly rotate?: readonly number[];
  readonly scale?: readonly number[];
  readonly scaleX?: readonly number[];
  readonly scaleY?: readonly number[];
}

export type Axis = "x" | "y";

/** Moves the view as far as the value goes, between two ends. */
export function sliding(axis: Axis, least: number, most: number): Look {
  const ends = [least, most];
  return axis === "x" ? { at: ends, translateX: ends } : { at: ends, translateY: ends };
}

/** Transforms are applied in this order. */
export const TRANSFORMS = [
  "translateX",
  "translateY",
  "rotate",
  "scale",
  "scaleX",
  "scaleY",
] as const;
