import { RunningRead } from "../RunningRead";
import type { PhotoAction } from "./PhotoCounts";
import { ReduxStore, type SliceKey, type Slices, type SliceValues } from "./ReduxStore";
import type { Slice } from "./Slice";

/** Reads and changes one slice of the store. */
export class StoreSlice<Value> {
  constructor(
    readonly key: SliceKey,
    private readonly read: (state: Slices) => Slice<Value>,
  ) {}

  get value(): Value | null {
    return this.read(ReduxStore.getState()).value;
  }

  loading(): void {
    ReduxStore.dispatch({ type: "ACTION_LOADING", key: this.key });
  }

  success(value: Value | null): void {
    ReduxStore.dispatch({ type: "ACTION_SUCCESS", key: this.key, value });
  }

  failed(error: unknown): void {
    ReduxStore.dispatch({ type: "ACTION_FAILED", key: this.key, error });
  }

  /** For what changes on the device. A read under way doesn't know of it and is dropped. */
  change(value: Value): void {
    RunningRead.outdate(this.key);
    this.success(value);
  }
}

const sliceOf = <Key extends SliceKey>(key: Key): StoreSlice<SliceValues[Key]> =>
  new StoreSlice(key, (state) => state[key]);

export const configSlice = sliceOf("CACHE_CONFIG");
export const countersSlice = sliceOf("CACHE_COUNTERS");
export const settingsSlice = sliceOf("CACHE_SETTINGS");
export const ownUserSlice = sliceOf("CACHE_USER_SELF");
export const ownFilterSlice = sliceOf("CACHE_USER_FILTER");
export const searchFilterSlice = sliceOf("CACHE_SEARCH_FILTER");
export const advancedFilterSlice = sliceOf("CACHE_SEARCH_FILTER_ADVANCED");
export const boostSlice = sliceOf("CACHE_BOOST_ASSIGNMENTS");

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
