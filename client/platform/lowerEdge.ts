import { useSyncExternalStore } from "react";
import { Listeners } from "./Listeners";

/** By the pages that have asked for them. The last one counts. */
const colors = new Map<object, string>();
const watchers = new Listeners<() => void>();
const watch = (onChange: () => void) => watchers.add(onChange);

function tell(): void {
  watchers.forEach((onChange) => {
    onChange();
  });
}

/**
 * Colours the strip behind the bar that Android draws over the app's lower edge, which is white
 * otherwise. Only Android's `GestureRoot` has such a strip.
 */
export function paintLowerEdge(page: object, color: string): void {
  colors.set(page, color);
  tell();
}

export function clearLowerEdge(page: object): void {
  colors.delete(page);
  tell();
}

export const useLowerEdgeColor = (): string | undefined =>
  useSyncExternalStore(watch, () => [...colors.values()].at(-1));
