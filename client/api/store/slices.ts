import { RunningRead } from "../RunningRead";
import type { PhotoAction } from "./PhotoCounts";
import { ReduxStore, type SliceKey, type Slices, type SliceValues } from "./ReduxStore";

/** Reads and changes one slice of the store. */
export class StoreSlice<Key extends SliceKey> {
  constructor(readonly key: Key) {}

  get value(): SliceValues[Key] | null {
    const slices: Slices = ReduxStore.getState();
    return slices[this.key].value;
  }

  loading(): void {
    ReduxStore.dispatch({ type: "ACTION_LOADING", key: this.key });
  }

  success(value: SliceValues[Key] | null): void {
    ReduxStore.dispatch({ type: "ACTION_SUCCESS", key: this.key, value });
  }

  /** For what changes on the device. A read under way doesn't know of it and is dropped. */
  change(value: SliceValues[Key] | null): void {
    RunningRead.outdate(this.key);
    this.success(value);
  }

  failed(error: unknown): void {
    ReduxStore.dispatch({ type: "ACTION_FAILED", key: this.key, error });
  }
}

export const configSlice = new StoreSlice("CACHE_CONFIG");
export const countersSlice = new StoreSlice("CACHE_COUNTERS");
export const settingsSlice = new StoreSlice("CACHE_SETTINGS");
export const ownUserSlice = new StoreSlice("CACHE_USER_SELF");
export const ownFilterSlice = new StoreSlice("CACHE_USER_FILTER");
export const searchFilterSlice = new StoreSlice("CACHE_SEARCH_FILTER");
export const advancedFilterSlice = new StoreSlice("CACHE_SEARCH_FILTER_ADVANCED");
export const boostSlice = new StoreSlice("CACHE_BOOST_ASSIGNMENTS");

const counting = (type: PhotoAction["type"]) => (count: number) => {
  ReduxStore.dispatch({ type, count });
};

/** Counts the photos that the member is uploading and importing. */
export const photoCounts = {
  uploadStarted: counting("ACTION_PHOTO_UPLOAD_STARTED"),
  uploadSuccess: counting("ACTION_PHOTO_UPLOAD_SUCCESS"),
  uploadFailed: counting("ACTION_PHOTO_UPLOAD_FAILED"),
  importStarted: counting("ACTION_PHOTO_IMPORT_STARTED"),
  importSuccess: counting("ACTION_PHOTO_IMPORT_SUCCESS"),
  importFailed: counting("ACTION_PHOTO_IMPORT_FAILED"),
};
