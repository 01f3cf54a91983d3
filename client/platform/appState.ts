/*
 * Joins two sources into one stream of states: the system's own changes, and the return of the
 * connection. Each listener has its own subscription to the first, but all share a single
 * connection listener, which starts with the first of them and stays.
 */
import { AppState, type AppStateStatus } from "react-native";
import { onConnectionChange } from "./connection";
import { Listeners } from "./Listeners";

/** Only "active" is the foreground. */
export type AppStateName = "active" | "background" | "inactive";

/**
 * Any other state of the system, such as "unknown", counts as the background.
 */
const nameOf = (state: AppStateStatus): AppStateName =>
  state === "active" || state === "inactive" ? state : "background";

export function currentAppState(): AppStateName {
  return nameOf(AppState.currentState);
}

type Listener = (state: AppStateName) => void;

const listeners = new Listeners<Listener>();
let isFollowingConnection = false;

function followConnection(): void {
  if (isFollowingConnection) {
    return;
  }
  isFollowingConnection = true;
  // Only a change from false to true is a return: the reports true, false, true, true tell the
  // listeners once.
  let wasConnected = true;
  onConnectionChange((isConnected) => {
    if (isConnected && !wasConnected) {
      listeners.forEach((tell) => {
        tell(currentAppState());
      });
    }
    wasConnected = isConnected;
  });
}

/** Coming back online counts as a return to the foreground: what was missed is read again. */
export function onAppStateChange(listener: Listener): () => void {
  const subscription = AppState.addEventListener("change", (state) => listener(nameOf(state)));
  const stopListening = listeners.add(listener);
  followConnection();
  return () => {
    subscription.remove();
    stopListening();
  };
}
