/*
 * Checks how a cached read picks between cache and server, using `UserModule` and its call
 * `user.self`. The tests look at the returned value, the store slice and the cache entry
 * separately, because an answer may be returned or shown without being stored. Held answers fix
 * the order in which reads, changes and deletions overlap. The last test reaches the protected
 * `_retry` through a small subclass.
 */
import { Utils } from "../core/Utils";
import type { LoginSuccess } from "../model/signIns";
import * as files from "../platform/files";
import { BaseApiModule } from "./BaseApiModule";
import { InboxCache } from "./cache/InboxCache";
import { UserCache } from "./cache/UserCache";
import { ReduxStore } from "./store/ReduxStore";
import { ownUserSlice } from "./store/slices";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

const EMAIL = "member@demo.example";
const FIRST_NAME = "Emma";
/**
 * Changes the name at the server only. The phone goes on showing the old one until something reads
 * again.
 */
const rename = (firstName: string) => service.control("/change", { email: EMAIL, firstName });
const slice = () => ReduxStore.getState().CACHE_USER_SELF;
const cachedName = async () => (await UserCache.self.get())?.firstName;

const service = serviceForTests(null);
let login: LoginSuccess | null;
beforeEach(async () => {
  // The answer is kept because the first test compares its `user` with what the cache returns.
  login = await service.signIn();
});

test("data that is fresh in the cache is read without a call, and without writing a file", async () => {
  // These spies still run the real functions; they only record the calls.
  const changes = (["writeText", "makeFolder", "deletePath"] as const).map((name) =>
    jest.spyOn(files, name),
  );
  const states: unknown[] = [];
  const unsubscribe = ReduxStore.subscribe(() => states.push(slice()));
  const calls = await service.callsOf(async () => {
    expect(await UserModule.getSelf()).toEqual(login?.user);
    await UserModule.getSelf();
  });
  unsubscribe();
  // Four empty lists: one for the server calls and one for each of the three file functions.
  expect([calls, ...changes.map(({ mock }) => mock.calls)]).toEqual([[], [], [], []]);
  // Shown without a loading state, and the second time without any change.
  expect(new Set(states)).toEqual(
    new Set([{ initiated: true, loading: false, error: null, value: login?.user }]),
  );
  // A `Set` tells objects apart by identity, so a size of 1 means that the second read left the
  // very same state object in place.
  expect(new Set(states).size).toBe(1);
});

test("a forced read asks the server, stores the answer and shows it", async () => {
  await UserModule.getSelf();
  await rename("Kim");
  const answer = await service.hold("user.self");
  const read = UserModule.getSelf(true);
  await answer.isKept();
  // While the answer is held, the old name stays visible beside `loading: true`.
  expect(slice()).toMatchObject({ loading: true, value: { firstName: FIRST_NAME } });
  await answer.release();
  expect(await read).toMatchObject({ firstName: "Kim" });
  expect(slice()).toMatchObject({ loading: false, value: { firstName: "Kim" } });
  expect(await cachedName()).toBe("Kim");
});

test.each([
  [{ kind: "drop" }, { name: "NetworkError" }],
  [{ kind: "noAnswer" }, { name: "NetworkError" }],
  [{ kind: "brokenJson" }, { name: "SyntaxError" }],
  [{ kind: "code", code: 410 }, { code: "ERROR_PROFILE_USERNOTFOUND" }],
] as const)(
  "a read that fails by %j shows the failure and leaves nothing in the cache",
  async (how, error) => {
    // Fills the slice first, so that `value: null` below proves that the failure cleared it.
    await UserModule.getSelf();
    await service.fail("user.self", how);
    await expect(UserModule.getSelf(true)).rejects.toMatchObject(error);
    expect(slice()).toMatchObject({ initiated: true, loading: false, value: null, error });
    expect(await cachedName()).toBeUndefined();
    // The failed read deleted the cache entry, so this unforced read has to ask the server again,
    // which now answers.
    expect(await UserModule.getSelf()).toMatchObject({ firstName: FIRST_NAME });
  },
);

test("data from a damaged cache file is requested again", async () => {
  const path = "vanduNonPersistant/CACHE_USER_SELF";
  const text = (await files.readText(path)) ?? "";
  // Half of the stored text is no usable entry. `_callAndConvert` treats a cache that fails or
  // returns nothing as a miss.
  await files.writeText(path, text.slice(0, text.length / 2));
  const read = async () =>
    expect(await UserModule.getSelf()).toMatchObject({ firstName: FIRST_NAME });
  expect(await service.callsOf(read)).toEqual(["user.self"]);
  // The first read has stored a whole entry again, so the second needs no call.
  expect(await service.callsOf(read)).toEqual([]);
});

test("an answer that comes late replaces nothing newer", async () => {
  let answer = await service.hold("user.self");
  const late = UserModule.getSelf(true);
  await answer.isKept();
  await rename("Kim");
  await UserModule.getSelf(true);
  await answer.release();
  // The late caller still gets the answer to its own request, "Emma", but the newer read has
  // outdated it, so slice and cache keep "Kim".
  expect(await late).toMatchObject({ firstName: FIRST_NAME });
  expect([ownUserSlice.value?.firstName, await cachedName()]).toEqual(["Kim", "Kim"]);

  // A change that the member makes during a reload doesn't keep the reload's news from them.
  await rename("Lee");
  answer = await service.hold("user.self");
  const reload = UserModule.getSelf(true);
  await answer.isKept();
  // The change marks the held read as outdated, so it asks once more with `force`. The result
  // therefore has the new name as well as the new text.
  await UserModule.setMyInformation("I dance");
  await answer.release();
  const both = { firstName: "Lee", profileDetails: { myInformation: "I dance" } };
  expect([await reload, ownUserSlice.value, await UserCache.self.get()]).toMatchObject([
    both,
    both,
    both,
  ]);
});

test("an answer is shown but not stored if its cache entry was deleted meanwhile", async () => {
  const answer = await service.hold("user.self");
  const read = UserModule.getSelf(true);
  await answer.isKept();
  // Deleting raises the entry's count of deletions. The read compares it with the count from its
  // start and skips storing, while showing depends only on the session and on newer reads.
  await UserCache.self.delete();
  await answer.release();
  await read;
  expect(ownUserSlice.value?.firstName).toBe(FIRST_NAME);
  expect(await cachedName()).toBeUndefined();
});

test("a reload is stored whatever else is deleted meanwhile", async () => {
  await rename("Kim");
  const answer = await service.hold("user.self");
  const read = UserModule.getSelf(true);
  await answer.isKept();
  // Deletions are counted for each entry by itself, so clearing the inbox doesn't stop the
  // member's own data from being stored.
  await InboxCache.deleteAll();
  await answer.release();
  await read;
  expect(await cachedName()).toBe("Kim");
});

test("a change that the server has accepted counts, even if it can't be read back", async () => {
  await UserCache.self.delete();
  await service.fail("user.self", { kind: "drop" });
  // What follows a successful write runs in `tryStep`, so the failed reading is logged and the
  // caller still gets `success`.
  expect(await UserModule.setMyInformation("I paint")).toMatchObject({ success: true });
  expect(await UserModule.getSelf()).toMatchObject({
    profileDetails: { myInformation: "I paint" },
  });

  await UserModule.setMyInformation("I sing");
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("I sing");
});

test("a repeated operation pauses only after its first failure, and reports the last one", async () => {
  const sleep = jest.spyOn(Utils, "sleep").mockResolvedValue();
  class Repeating extends BaseApiModule {
    static run(failures: number) {
      const pauses: number[] = [];
      const operation = async () => {
        // Notes how many pauses came before this attempt.
        pauses.push(sleep.mock.calls.length);
        if (pauses.length <= failures) {
          throw new Error(`Failure ${pauses.length}`);
        }
        return pauses;
      };
      return this._retry(3, operation, 100);
    }
  }
  // The first attempt sees no pause, the second sees one, and the third still sees one, since only
  // the first failure is followed by a pause.
  expect(await Repeating.run(2)).toEqual([0, 1, 1]);
  expect(sleep).toHaveBeenCalledWith(100);
  // With three attempts and three failures, the third error is passed on and no fourth attempt
  // follows.
  await expect(Repeating.run(3)).rejects.toThrow("Failure 3");
  // After a server that stays silent, another attempt would keep the member waiting twice as long.
  let now = 0;
  // Each look at the clock moves it on by 10 seconds. The start reads 10,000 and the first failure
  // 20,000; that difference exceeds the limit of 8,000, so the error is thrown with two attempts
  // left.
  jest.spyOn(Date, "now").mockImplementation(() => {
    now += 10_000;
    return now;
  });
  await expect(Repeating.run(1)).rejects.toThrow("Failure 1");
});
