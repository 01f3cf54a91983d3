import { AppState, type AppStateStatus } from "react-native";

/** Only "active" is the foreground. */
export type AppStateName = "active" | "background" | "inactive";

const nameOf = (state: AppStateStatus): AppStateName =>
  state === "active" || state === "inactive" ? state : "background";

export function currentAppState(): AppStateName {
  return nameOf(AppState.currentState);
}

export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  const subscription = AppState.addEventListener("change", (state) => listener(nameOf(state)));
  return () => subscription.remove();
}
