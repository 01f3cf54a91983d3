import { useSyncExternalStore } from "react";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { Listeners } from "../../../platform/Listeners";

const LOOK_EVERY_MS = 60_000;

/** One timer for all rows. */
const rows = new Listeners<() => void>();
let rowCount = 0;
let timer: ReturnType<typeof setInterval> | undefined;

const tellRows = () =>
  rows.forEach((tell) => {
    tell();
  });

function eachMinute(listener: () => void): () => void {
  const end = rows.add(listener);
  rowCount += 1;
  timer ??= setInterval(tellRows, LOOK_EVERY_MS);
  return () => {
    end();
    rowCount -= 1;
    if (rowCount === 0) {
      clearInterval(timer);
      timer = undefined;
    }
  };
}

/**
 * Draws the view anew when "5 min" has become "6 min". Otherwise a row whose record stays the same
 * would say "now" for ever.
 */
export function useAgeUpdates(time: string | null): void {
  useSyncExternalStore(eachMinute, () => ViewHelper.ago(time, true));
}
