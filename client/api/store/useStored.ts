import { useSyncExternalStore } from "react";
import { useEachShowing } from "../../core/PageContext";
import { ReduxStore, type SliceKey, type StoreState } from "./ReduxStore";
import type { StoreSlice } from "./StoreSlice";

interface Stored<Value> {
  /** The last value that was known, whatever has failed since; null before the first. */
  readonly value: Value | null;
  /** Why there is no value; null while it is on its way. */
  readonly error: unknown;
  readonly retry: () => Promise<void>;
}

/** The value of a slice, for a view. Each showing of its page loads what isn't there. */
export function useStored<Value>(slice: StoreSlice<Value>): Stored<Value> {
  const value = useSyncExternalStore(slice.watch, () => slice.last);
  const error = useSyncExternalStore(slice.watch, () => slice.error);
  useEachShowing(slice.ensure);
  return { value, error, retry: slice.load };
}

/** A value that doesn't come from the server, such as whether somebody is signed in. */
export function useStoreEntry<Key extends Exclude<keyof StoreState, SliceKey>>(
  key: Key,
): StoreState[Key] {
  return useSyncExternalStore(ReduxStore.subscribe, () => ReduxStore.getState()[key]);
}
