/*
 * Creates the slices of the app and the counters for photos. Each slice ties a key of the store to
 * the module call that loads its value. The call's result isn't passed on here, since slices read
 * their values from the store. Every slice subscribes to the store as soon as it is created.
 */
import { OptimisticSlice } from "./OptimisticSlice";
import type { PhotoAction } from "./PhotoCounts";
import { ReduxStore, type SliceKey, type SliceValues } from "./ReduxStore";
import { StoreSlice } from "./StoreSlice";

// The modules import their slices. So the slices import the modules only when they need them.

const sliceOf = <Key extends SliceKey>(key: Key, ask: () => Promise<void>) =>
  new StoreSlice<SliceValues[Key]>(key, (state) => state[key], ask);

/** For values that the member changes in the app. */
const optimisticSliceOf = <Key extends SliceKey>(
  key: Key,
  ask: (anew?: boolean) => Promise<void>,
) => new OptimisticSlice<SliceValues[Key]>(key, (state) => state[key], ask);

export const configSlice = sliceOf("CACHE_CONFIG", async () => {
  await (await import("../ConfigModule")).ConfigModule.get();
});
export const countersSlice = sliceOf("CACHE_COUNTERS", async () => {
  await (await import("../CounterModule")).CounterModule.get();
});
/**
 * `anew` has to reach the module: after a lost answer the slice asks whether the server holds a
 * change, and the cache can't tell that.
 */
export const settingsSlice = optimisticSliceOf("CACHE_SETTINGS", async (anew) => {
  await (await import("../SettingsModule")).SettingsModule.get(anew);
});
export const ownUserSlice = sliceOf("CACHE_USER_SELF", async () => {
  await (await import("../UserModule")).UserModule.getSelf();
});
/**
 * Comes from the same module as the user but is loaded, and fails, by itself.
 */
export const ownFilterSlice = sliceOf("CACHE_USER_FILTER", async () => {
  await (await import("../UserModule")).UserModule.getFilter();
});
export const searchFilterSlice = optimisticSliceOf("CACHE_SEARCH_FILTER", async (anew) => {
  await (await import("../SearchFilterModule")).SearchFilterModule.get(anew);
});
/**
 * Shares its module with the search filter but has a base and waiting changes of its own, so a
 * refused change here leaves the other filter as it is.
 */
export const advancedFilterSlice = optimisticSliceOf(
  "CACHE_SEARCH_FILTER_ADVANCED",
  async (anew) => {
    await (await import("../SearchFilterModule")).SearchFilterModule.getAdvancedOptions(anew);
  },
);
export const boostSlice = sliceOf("CACHE_BOOST_ASSIGNMENTS", async () => {
  await (await import("../BoostModule")).BoostModule.get();
});

/**
 * Fixes the type and leaves the count open. The reducer adds the count, so callers pass 1 for one
 * more photo and not a running total.
 */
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
