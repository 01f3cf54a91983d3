/*
 * Holds the state that the whole app shares: a slice for each object of the server, two flags and
 * the photo counts. Each action passes through one reducer. Slice actions name their entry by key
 * and are worked out by `reduceSlice`, photo actions by `countPhotos`. Where an entry stays the
 * same object, the state does too, so comparing identities is enough to notice a change.
 */
import { legacy_createStore } from "redux";
import type { Counters } from "../../model/badgeCounters";
import type { BoostAssignments } from "../../model/boosts";
import type { Config } from "../../model/configuration";
import type { Settings } from "../../model/memberSettings";
import type { User } from "../../model/members";
import type { Filter } from "../../model/profiles";
import type { FilterEntry, SearchFilter } from "../../model/searches";
import { countPhotos, NO_PHOTOS, type PhotoAction, type PhotoCounts } from "./PhotoCounts";
import { INITIAL_SLICE, reduceSlice, type Slice, type SliceAction } from "./Slice";

/** The objects of the server that many screens watch. */
export interface SliceValues {
  CACHE_CONFIG: Config;
  CACHE_COUNTERS: Counters;
  CACHE_SETTINGS: Settings;
  CACHE_USER_SELF: User;
  CACHE_USER_FILTER: Filter;
  CACHE_SEARCH_FILTER: SearchFilter;
  CACHE_SEARCH_FILTER_ADVANCED: FilterEntry[];
  CACHE_BOOST_ASSIGNMENTS: BoostAssignments;
}
export type SliceKey = keyof SliceValues;

/**
 * Ties each key to the type of its value, so that a slice read by key has the right type.
 */
export type Slices = { readonly [Key in SliceKey]: Slice<SliceValues[Key]> };
export interface StoreState extends Slices {
  readonly CACHE_IS_LOGGED_IN: boolean;
  readonly CACHE_IS_CONNECTED: boolean;
  readonly CACHE_PHOTO_UPLOAD_IMPORT: PhotoCounts;
}

/**
 * Photo actions alone have a `count`; the reducer tells them apart by it.
 */
type StoreAction =
  | SliceAction<SliceKey>
  | PhotoAction
  | { readonly type: "ACTION_LOGGED_IN" | "ACTION_LOGGED_OUT" }
  | { readonly type: "ACTION_CONNECTED" | "ACTION_DISCONNECTED" };

/**
 * All empty slices share the one INITIAL_SLICE object. `StoreSlice` recognises a sign-out by that
 * identity, so a copy in its place would leave the last member's values on show. The connection
 * counts as there until somebody tells otherwise.
 */
const INITIAL_STATE: StoreState = {
  CACHE_CONFIG: INITIAL_SLICE,
  CACHE_IS_LOGGED_IN: false,
  CACHE_IS_CONNECTED: true,
  CACHE_COUNTERS: INITIAL_SLICE,
  CACHE_SETTINGS: INITIAL_SLICE,
  CACHE_USER_SELF: INITIAL_SLICE,
  CACHE_USER_FILTER: INITIAL_SLICE,
  CACHE_SEARCH_FILTER: INITIAL_SLICE,
  CACHE_SEARCH_FILTER_ADVANCED: INITIAL_SLICE,
  CACHE_PHOTO_UPLOAD_IMPORT: NO_PHOTOS,
  CACHE_BOOST_ASSIGNMENTS: INITIAL_SLICE,
};

/** The same object where nothing changes, so that no view has to look further. */
function withEntry(state: StoreState, key: keyof StoreState, entry: unknown): StoreState {
  return state[key] === entry ? state : { ...state, [key]: entry };
}

function reduce(state: StoreState = INITIAL_STATE, action: StoreAction): StoreState {
  switch (action.type) {
    case "ACTION_LOGGED_IN":
      return withEntry(state, "CACHE_IS_LOGGED_IN", true);
    case "ACTION_LOGGED_OUT": {
      // All that is known of a member goes when they sign out.
      const { CACHE_CONFIG, CACHE_IS_CONNECTED } = state;
      // Whatever isn't named here falls back to its initial value, the signed-in flag and the
      // photo counts included. An entry added to the state is therefore cleared unless it is
      // listed.
      return { ...INITIAL_STATE, CACHE_CONFIG, CACHE_IS_CONNECTED };
    }
    case "ACTION_CONNECTED":
      return withEntry(state, "CACHE_IS_CONNECTED", true);
    case "ACTION_DISCONNECTED":
      return withEntry(state, "CACHE_IS_CONNECTED", false);
    case "ACTION_LOADING":
    case "ACTION_SUCCESS":
    case "ACTION_FAILED":
      // `reduceSlice` returns the same slice for an unchanged value, and the state then stays the
      // same object as well.
      return withEntry(state, action.key, reduceSlice(state[action.key], action));
    default: {
      // By its type only a photo action can get here, but Redux also sends one of its own when the
      // store is made, and `countPhotos` has no count for that.
      if (!("count" in action)) {
        // The store's own first action.
        return state;
      }
      // This is a new object each time, so every photo action changes the state, even with a count
      // of 0.
      const counts = countPhotos(state.CACHE_PHOTO_UPLOAD_IMPORT, action);
      return withEntry(state, "CACHE_PHOTO_UPLOAD_IMPORT", counts);
    }
  }
}

/** The one store of the app. API modules write it through `slices`, views read it by key. */
export const ReduxStore = legacy_createStore(reduce);
