import type { SearchFilter } from "../../../model/searches";

/** Distances with a meaning other than kilometres. */
const WORLDWIDE = 9997;
const STATE = 9998;
const COUNTRY = 9999;

/** What a slider offers, from near to far. */
const DISTANCES = [0, 25, 50, 100, COUNTRY, WORLDWIDE];
const DISTANCES_WITH_STATE = [0, 25, 50, 100, STATE, COUNTRY, WORLDWIDE];

/** 200 is no longer offered, but some members still have it. */
const KNOWN: ReadonlySet<number | null> = new Set([...DISTANCES_WITH_STATE, 200]);

type Place = Pick<SearchFilter, "radius" | "location">;

const isInUs = ({ location }: Place) => location?.countryiso === "US";

export const offeredDistances = (filter: Place): readonly number[] =>
  isInUs(filter) ? DISTANCES_WITH_STATE : DISTANCES;

/**
 * How far the member searches. "The whole state" has a meaning only in the US: elsewhere it becomes
 * worldwide.
 */
export function findDistance(filter: Place): number {
  const { radius } = filter;
  if (radius === null || !KNOWN.has(radius)) {
    console.warn(`Unknown radius[${radius}] falling back to ${WORLDWIDE}(worldwide)`);
    return WORLDWIDE;
  }
  return radius === STATE && !isInUs(filter) ? WORLDWIDE : radius;
}

/** The key of the text for a distance. */
export const distanceKey = (distance: number, isMetric: boolean): string =>
  distance === WORLDWIDE
    ? "socialprofile.worldwide"
    : `socialprofile.within_short_${distance}_${isMetric ? "km" : "miles"}`;
