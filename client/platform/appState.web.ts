import type { AppStateName } from "./appState";

export function currentAppState(): AppStateName {
  return document.visibilityState === "hidden" ? "background" : "active";
}

/** Coming back online counts as a return to the foreground: what was missed is read again. */
export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  const tell = () => listener(currentAppState());
  document.addEventListener("visibilitychange", tell);
  window.addEventListener("online", tell);
  return () => {
    document.removeEventListener("visibilitychange", tell);
    window.removeEventListener("online", tell);
  };
}
