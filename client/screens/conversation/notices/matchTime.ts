import { secondsSince } from "../../../core/texts/dateTexts";

const DAY_S = 86_400;
const WEEK_S = 7 * DAY_S;

/** The pie always has a slice: without one it would look broken. */
const LEAST_PROGRESS = 0.05;

/** How long a match still has until `expiresdate`, and the part of its week that is over. */
export function matchTime(expiresdate: number | null) {
  const secondsLeft = Math.round(-secondsSince(expiresdate));
  return {
    daysLeft: Math.max(0, Math.ceil(secondsLeft / DAY_S)),
    progress: Math.min(1, Math.max(LEAST_PROGRESS, 1 - secondsLeft / WEEK_S)),
  };
}
