/**
 * How a view looks at some places of the value that it follows. Between two places it changes
 * evenly, beyond the outer ones it stays as it is there.
 */
export interface Look {
  /** In rising order. Every list below has one entry for each. */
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

/** Goes where the value goes, between two ends. */
export function sliding(axis: Axis, least: number, most: number): Look {
  const ends = [least, most];
  return axis === "x" ? { at: ends, translateX: ends } : { at: ends, translateY: ends };
}

/** In the order in which they apply. */
export const TRANSFORMS = [
  "translateX",
  "translateY",
  "rotate",
  "scale",
  "scaleX",
  "scaleY",
] as const;
