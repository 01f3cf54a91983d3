const DAY_SECONDS = 86_400;
const MATCH_DAYS = 7;
const LEAST_FILL = 0.1;
const MOST_FILL = 0.9;

/** `expiresdate` is in Unix seconds. */
const secondsUntil = (expiresdate: number) => Math.round(expiresdate - Date.now() / 1000);

/** The days until a match ends, to the nearest one. On the last day it still has one. */
export const daysLeft = (expiresdate: number): number =>
  Math.max(1, Math.round(secondsUntil(expiresdate) / DAY_SECONDS));

/**
 * The share of a match's ring that is red: the whole days left of seven, with always a little of
 * either colour.
 */
export function fillLeft(expiresdate: number): number {
  const days = Math.floor(secondsUntil(expiresdate) / DAY_SECONDS);
  return Math.min(MOST_FILL, Math.max(LEAST_FILL, days / MATCH_DAYS));
}
