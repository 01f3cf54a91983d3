/*
 * Checks the reducer through the slices, flags and photo counters that write to the store. Many
 * checks compare objects by identity, since views draw again only when they get another object.
 * The tests share one store and nothing here resets it between them, so a new test has to allow
 * for what the earlier ones leave.
 */
import { Config } from "../../model/configuration";
import { User } from "../../model/members";
import { Verified } from "../../model/profiles";
import { setConnected, setLoggedIn } from "./flags";
import { ReduxStore } from "./ReduxStore";
import { configSlice, ownUserSlice, photoCounts } from "./slices";

const state = () => ReduxStore.getState();
const counts = () => state().CACHE_PHOTO_UPLOAD_IMPORT;

const userVerifiedBy = (...names: string[]) =>
  User.fromJson({
    userid: 7,
    verified: Verified.fromJson({
      services: Object.fromEntries(names.map((name) => [name, true])),
    }),
  });

test("a slice is replaced by every change, and only by a change", () => {
  ownUserSlice.loading();
  expect(state().CACHE_USER_SELF).toEqual({
    initiated: true,
    loading: true,
    value: null,
    error: null,
  });
  ownUserSlice.success(userVerifiedBy("facebook"));
  const before = state();
  // An equal user, but a new object: the reducer has to compare contents to keep the old state.
  ownUserSlice.success(userVerifiedBy("facebook"));
  expect(state()).toBe(before);
  // Only a key has been added.
  ownUserSlice.success(userVerifiedBy("facebook", "phone"));
  expect(Object.keys(ownUserSlice.value?.verified?.services ?? {})).toHaveLength(2);
  // A change to one entry leaves the objects of the others in place.
  expect(state().CACHE_CONFIG).toBe(before.CACHE_CONFIG);
});

test("a sign-out keeps the configuration and the connection, and nothing of the member", () => {
  // Nothing here has filled the counters, so this is the initial object that all empty slices
  // share. The user slice must be that very object after the sign-out.
  const initial = state().CACHE_COUNTERS;
  configSlice.success(new Config());
  const config = state().CACHE_CONFIG;
  setLoggedIn(true);
  // The initial state says connected, so only false can show that the flag is kept and not reset.
  setConnected(false);
  ownUserSlice.success(userVerifiedBy());
  photoCounts.uploadStarted(2);
  setLoggedIn(false);
  expect(state()).toMatchObject({ CACHE_IS_LOGGED_IN: false, CACHE_IS_CONNECTED: false });
  expect(state().CACHE_CONFIG).toBe(config);
  expect(state().CACHE_USER_SELF).toBe(initial);
  expect(counts()).toMatchObject({ uploadStarted: 0, finished: true });
});

test("photos are counted until the last has come to its end", () => {
  photoCounts.uploadStarted(3);
  photoCounts.uploadSuccess(1);
  photoCounts.uploadFailed(1);
  expect(counts()).toMatchObject({ uploadDone: 2, totalDone: 2, finished: false });
  // The uploads haven't finished, so the import joins their batch: 3 and 1 make 4.
  photoCounts.importStarted(1);
  photoCounts.uploadSuccess(1);
  expect(counts()).toMatchObject({ totalStarted: 4, totalSuccess: 2, finished: false });
  photoCounts.importFailed(1);
  expect(counts()).toMatchObject({ importDone: 1, totalDone: 4, finished: true });

  // All 4 photos are done, so this start drops the old counts, those of the uploads included.
  photoCounts.importStarted(2);
  expect(counts()).toMatchObject({ importStarted: 2, uploadStarted: 0, totalDone: 0 });
});
