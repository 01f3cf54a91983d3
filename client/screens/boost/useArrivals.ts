import { useEffect, useState } from "react";
import type { BoostUser } from "../../model/boosts";
import type { Look } from "../../platform/Look";
import { type MovingValue, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";

const ARRIVAL_MS = 350;
const SMALL = 0.4;

/** People who have come to the front of a list, and what moves while the others make room. */
export interface Arrivals {
  /** Runs from one round to the next. */
  readonly value: MovingValue;
  readonly round: number;
  readonly count: number;
}

/** How a place of the grid looks meanwhile: its face comes from the left, or appears there. */
export function lookDuring({ round, count }: Arrivals, column: number, side: number): Look {
  const at = [round - 1, round];
  return column < count
    ? { at, opacity: [0, 1], scale: [SMALL, 1] }
    : { at, translateX: [-count * side, 0] };
}

/** Notices who comes to the front, and lets the others make room for them. */
export function useArrivals(people: readonly BoostUser[]): Arrivals {
  const value = useMovingValue(0);
  const [last, setLast] = useState({ people, arrivals: { value, round: 0, count: 0 } });
  const { round } = last.arrivals;
  if (people !== last.people) {
    const first = last.people[0]?.userId;
    const count = people.findIndex(({ userId }) => userId === first);
    const arrivals = count > 0 ? { value, round: round + 1, count } : last.arrivals;
    setLast({ people, arrivals });
  }
  useEffect(() => run(value, { to: round, ms: ARRIVAL_MS }), [value, round]);
  return last.arrivals;
}
