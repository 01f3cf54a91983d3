/*
 * Turns seconds into a short clock text, without hours below 3600 and without minutes below 60.
 */
import { Utils } from "../../../core/Utils";

const MINUTE = 60;
const HOUR = 60 * MINUTE;

/** As short as possible: "07", "01:05", "1:00:00". */
export function formatTimeLeft(seconds: number): string {
  // For 36,249 the rest is 249, "04:09", after 10 hours.
  const minutesAndSeconds = Utils.formatMMSS(seconds % HOUR);
  if (seconds >= HOUR) {
    return `${Math.floor(seconds / HOUR)}:${minutesAndSeconds}`;
  }
  return seconds >= MINUTE ? minutesAndSeconds : minutesAndSeconds.slice(-2);
}
