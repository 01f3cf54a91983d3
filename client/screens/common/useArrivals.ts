import { useEffect, useState } from "react";
import type { Look } from "../../platform/Look";
import { type MovingValue, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";

const ARRIVAL_MS = 350;
const SMALL = 0.4;

/** How many faces have come to the front of a row, and the movement with which others make room. */
export interface Arrivals {
  /** Moves from `round - 1` to `round` while the new faces arrive. */
  readonly value: MovingValue;
  readonly round: number;
  readonly count: number;
}

/**
 * How the face in a place moves meanwhile: a new one grows, another slides
 * there from its old place.
 */
export function lookDuring({ round, count }: Arrivals, place: number, width: number): Look {
  const at = [round - 1, round];
  return place < count
    ? { at, opacity: [0, 1], scale: [SMALL, 1] }
    : { at, translateX: [-count * width, 0] };
}

/** Notices by the ids of a row when others come to its front. */
export function useArrivals(ids: readonly unknown[]): Arrivals {
  const value = useMovingValue(0);
  const [last, setLast] = useState({ first: ids[0], arrivals: { value, round: 0, count: 0 } });
  const { round } = last.arrivals;
  if (ids[0] !== last.first) {
    const count = ids.indexOf(last.first);
    const arrivals = count > 0 ? { value, round: round + 1, count } : last.arrivals;
    setLast({ first: ids[0], arrivals });
  }
  useEffect(() => {
    if (round > 0) {
      run(value, { to: round, ms: ARRIVAL_MS });
    }
  }, [value, round]);
  return last.arrivals;
}
