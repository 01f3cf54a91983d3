/*
 * Reports a foreground that never changes, so listeners are never called.
 */
import type { AppStateName } from "./appState";

export function currentAppState(): AppStateName {
  return "active";
}

export function onAppStateChange(_listener: (state: AppStateName) => void): () => void {
  return () => {};
}
