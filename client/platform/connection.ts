import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from "expo-network";

/**
 * Phones leave this out when they don't know it: only `false` means that there is no connection.
 */
const isConnected = (state: NetworkState) => state.isConnected !== false;

/** Tells whether the phone has a connection, at once and whenever that changes. */
export function onConnectionChange(listener: (isConnected: boolean) => void): () => void {
  const subscription = addNetworkStateListener((state) => listener(isConnected(state)));
  getNetworkStateAsync().then(
    (state) => listener(isConnected(state)),
    (error) => console.warn("The phone doesn't tell whether it has a connection", error),
  );
  return () => subscription.remove();
}
