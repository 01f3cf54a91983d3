/*
 * Tells the store whether a member is signed in and whether there is a connection; signing out
 * also clears the member's data.
 */
import { ReduxStore } from "./ReduxStore";

export function setLoggedIn(isLoggedIn: boolean): void {
  ReduxStore.dispatch({ type: isLoggedIn ? "ACTION_LOGGED_IN" : "ACTION_LOGGED_OUT" });
}

export function setConnected(isConnected: boolean): void {
  ReduxStore.dispatch({ type: isConnected ? "ACTION_CONNECTED" : "ACTION_DISCONNECTED" });
}
