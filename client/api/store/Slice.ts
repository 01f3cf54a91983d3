import { isSame } from "../../core/isSame";

/**
 * What the app knows of one object of the server. Each change makes a new one: views draw again
 * only if they get another object.
 */
export interface Slice<Value> {
  /** Somebody has asked for it since the start or the last sign-out. */
  readonly initiated: boolean;
  readonly value: Value | null;
  readonly loading: boolean;
  readonly error: unknown;
}

export const INITIAL_SLICE: Slice<never> = {
  initiated: false,
  value: null,
  loading: false,
  error: null,
};

export type SliceAction<Key extends string> =
  | { readonly type: "ACTION_LOADING"; readonly key: Key }
  | { readonly type: "ACTION_SUCCESS"; readonly key: Key; readonly value: unknown }
  | { readonly type: "ACTION_FAILED"; readonly key: Key; readonly error: unknown };

export function reduceSlice(slice: Slice<unknown>, action: SliceAction<string>): Slice<unknown> {
  switch (action.type) {
    case "ACTION_LOADING":
      return { ...slice, initiated: true, loading: true, error: null };
    case "ACTION_SUCCESS":
      // Screens are spared what a periodic reload brings unchanged.
      return slice.value !== null && isSame(slice.value, action.value)
        ? slice
        : { initiated: true, value: action.value, loading: false, error: null };
    case "ACTION_FAILED":
      return { initiated: true, value: null, loading: false, error: action.error };
  }
}
