/*
 * Tests the cache entries against the files and secrets of the platform modules, and spies on
 * those modules where a failure or a certain timing is needed. Plain entries lie as JSON text with
 * an expiry in one of two folders, the member's or the phone's; tokens lie in the secret store
 * instead. The tests share these folders and the entries' state in memory, and only the member's
 * folder is deleted after a test, so what a test leaves in the phone's folder can reach the next
 * one.
 */
import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import * as files from "../../platform/files";
import * as secrets from "../../platform/secrets";
import { AuthCache } from "./AuthCache";
import { CacheEntries, CacheEntry } from "./CacheEntry";
import { CacheHelper, HOST_ENTRIES } from "./CacheHelper";
import { ONE_MINUTE } from "./lifetimes";
import { RuleCache } from "./RuleCache";

const MEMBER_FOLDER = "vanduNonPersistant";
const PHONE_FOLDER = "vanduPersistant";

const names = new CacheEntry({
  key: CacheKey.CACHE_STORIES,
  type: listOf(String),
  lifetime: ONE_MINUTE,
});
const email = AuthCache.lastLoginEmail;

beforeEach(async () => {
  jest.spyOn(console, "error").mockImplementation();
  await files.makeFolder(MEMBER_FOLDER);
  await files.makeFolder(PHONE_FOLDER);
});
afterEach(async () => {
  // The mocks go first: a `deletePath` that is still mocked to fail would break the cleanup below.
  jest.restoreAllMocks();
  await files.deletePath(MEMBER_FOLDER);
});

test("an entry can be read until it expires, and the next read deletes it", async () => {
  // The clock gives milliseconds, the file holds seconds: 1000 s plus a lifetime of 60 s makes a
  // `ttl` of 1060. That second itself still counts as valid; 1061 is too late.
  const now = jest.spyOn(Date, "now").mockReturnValue(1_000_000);
  expect(await names.set(["Ann"])).toBe(true);
  const path = `${MEMBER_FOLDER}/CACHE_STORIES`;
  expect(await files.readText(path)).toBe('{"data":["Ann"],"ttl":1060}');
  now.mockReturnValue(1_060_000);
  expect(await names.get()).toEqual(["Ann"]);
  now.mockReturnValue(1_061_000);
  // Time alone deletes nothing: the expired file lies there until `get` meets it.
  expect(await files.readText(path)).not.toBeNull();
  expect(await names.get()).toBeNull();
  expect(await files.readText(path)).toBeNull();

  // Stored at 1061 s, this expires at 1121 s. With the clock back at 1000 s it would have 121 s
  // left, more than its lifetime of 60 s allows, so it counts as expired.
  await names.set(["Ann"]);
  // A clock that was ahead has been put right.
  now.mockReturnValue(1_000_000);
  expect(await names.get()).toBeNull();
});

// Empty, cut off, or valid JSON of the wrong shape: all read as null, and none may hinder the next
// `set`.
test.each(["", "null", "{", '{"data":["A', '{"data":7,"ttl":0}', '["x"]', '{"ttl":0}'])(
  "the damaged file %j counts as no entry",
  async (text) => {
    await files.writeText(`${MEMBER_FOLDER}/CACHE_STORIES`, text);
    expect(await names.get()).toBeNull();
    expect(await names.set(["new"])).toBe(true);
    expect(await names.get()).toEqual(["new"]);
  },
);

test("the cache reports no failure of the phone's files to its caller", async () => {
  await names.set(["old"]);
  for (const operation of ["readText", "writeText", "deletePath", "listFiles"] as const) {
    jest.spyOn(files, operation).mockRejectedValue(new Error("The disk is full"));
  }
  // Each call has its own harmless result: null for a read, false for a write or a deletion, and a
  // purge simply resolves.
  const results = [names.get(), names.set(["new"]), names.delete(), CacheHelper.purge()];
  expect(await Promise.all(results)).toEqual([null, false, false, undefined]);
});

test("when a value can't be stored, the older one doesn't stay in its place", async () => {
  await names.set(["old"]);
  // Only writing fails here, so the old file can still be deleted. Reading null is better than
  // reading a value that has been replaced.
  jest.spyOn(files, "writeText").mockRejectedValue(new Error("The disk is full"));
  expect(await names.set(["new"])).toBe(false);
  expect(await names.get()).toBeNull();
});

test("an id from outside can't lead to another file", async () => {
  const rules = new CacheEntries({ key: CacheKey.CACHE_PERSON, type: String });
  await rules.of("/../../vanduPersistant/CACHE_LOGIN_TOKEN").set("mine");
  await rules.of(12).set("twelve");
  await rules.of("MATCHES").set("filter");
  const stored = await files.listFiles(MEMBER_FOLDER);
  expect(stored).toEqual(expect.arrayContaining(["CACHE_PERSON_12", "CACHE_PERSON_MATCHES"]));
  // The third file is the one with the slashes in its id. Its name is left open; what counts is
  // that it landed in this folder.
  expect(stored).toHaveLength(3);
});

test("the rules for all other members can be deleted at once, and nothing else goes with them", async () => {
  await RuleCache.persons.of(1).set([]);
  await RuleCache.persons.of(2).set([]);
  await RuleCache.own.set([]);
  // This key is the beginning of the rules' own key, so a deletion that matched too short a prefix
  // would take this entry along.
  await new CacheEntries({ key: CacheKey.CACHE_PERSON, type: String }).of(1).set("Ann");
  expect(await RuleCache.persons.deleteAll()).toBe(true);
  const stored = await files.listFiles(MEMBER_FOLDER);
  expect(stored.sort()).toEqual(["CACHE_PERSON_1", "CACHE_USER_RULES_SELF"]);
});

test("a sweep deletes the expired entries, and nothing else", async () => {
  const now = jest.spyOn(Date, "now").mockReturnValue(1_000_000);
  // Without a lifetime the entry never expires, so the sweep has to leave it.
  const stickers = new CacheEntry({ key: CacheKey.CACHE_PERSON, type: String });
  await Promise.all([RuleCache.persons.of(1).set([]), stickers.set("for ever")]);
  await files.writeText(`${MEMBER_FOLDER}/no entry`, "{");
  // 4000 s later the rules for member 1 have expired, while those for member 2 are stored only now
  // and stay.
  now.mockReturnValue(5_000_000);
  await RuleCache.persons.of(2).set([]);
  await CacheHelper.sweep();
  const left = await files.listFiles(MEMBER_FOLDER);
  expect(left.sort()).toEqual(["CACHE_PERSON", "CACHE_PERSON_RULES_2", "no entry"]);
});

test("a sweep lets the app go on after each file, though a phone reads them all in one go", async () => {
  const steps: string[] = [];
  jest.spyOn(files, "listFiles").mockResolvedValue(["first", "second"]);
  jest.spyOn(files, "readText").mockImplementation(async () => {
    steps.push("a file is read");
    // A timer runs only when the pending promises are done. A sweep that merely awaited each read
    // would get through both files before the first timer, and the steps would not alternate.
    setTimeout(() => steps.push("the member is answered"));
    return null;
  });
  await CacheHelper.sweep();
  const turn = ["a file is read", "the member is answered"];
  expect(steps).toEqual([...turn, ...turn]);
});

test("a purge deletes even an entry that is being written, but not the phone's own and those to keep", async () => {
  await email.set("a@example.com");
  await AuthCache.logoutToken.set("half registered");
  await AuthCache.adjustId.set("host");
  // Not awaited, so that the purge begins while the write is still under way.
  const writing = names.set(["late"]);
  await CacheHelper.purge(HOST_ENTRIES);
  await writing;
  expect(await names.get()).toBeNull();
  expect(await AuthCache.logoutToken.get()).toBeNull();
  expect(await AuthCache.adjustId.get()).toBe("host");
  expect(await email.get()).toBe("a@example.com");
  // With no list of entries to keep, the host's entry goes as well.
  await CacheHelper.purge();
  expect(await AuthCache.adjustId.get()).toBeNull();
});

test("a read during a deletion doesn't bring the entry back", async () => {
  await email.set("a@example.com");
  // All three start without waiting, yet each sees the state at its place in the order: the value,
  // its deletion, then nothing. The read after them shows that the first one didn't put its value
  // back.
  const results = [email.get(), email.delete(), email.get()];
  expect(await Promise.all(results)).toEqual(["a@example.com", true, null]);
  expect(await email.get()).toBeNull();
});

test("tokens never lie in clear files, and those of earlier versions are taken over", async () => {
  const clear = (data: unknown) => JSON.stringify({ data, ttl: -1 });
  await files.writeText(`${PHONE_FOLDER}/CACHE_LOGIN_TOKEN`, clear("old token"));
  await files.writeText(
    `${PHONE_FOLDER}/CACHE_REMEMBER_TOKEN`,
    clear({ userId: 7, token: "old remember token" }),
  );
  await files.writeText(`${MEMBER_FOLDER}/CACHE_LOGOUT_TOKEN`, "{broken");
  // Loading the module anew gives entries with nothing in memory, as after a start of the app, so
  // they must turn to what is stored.
  jest.resetModules();
  const { AuthCache: afterStart } = await import("./AuthCache");
  expect(await afterStart.loginToken.get()).toBe("old token");
  expect(await afterStart.rememberToken.get()).toMatchObject({ userId: 7 });
  expect(await afterStart.logoutToken.get()).toBeNull();
  const listed = [
    ...(await files.listFiles(PHONE_FOLDER)),
    ...(await files.listFiles(MEMBER_FOLDER)),
  ];
  // Even the broken file is gone, though no token could be taken from it.
  expect(listed.filter((name) => name.endsWith("_TOKEN"))).toEqual([]);
  expect(await secrets.readSecret("CACHE_LOGIN_TOKEN")).toBe('"old token"');

  await afterStart.loginToken.delete();
  expect(await afterStart.loginToken.get()).toBeNull();
  expect(await secrets.readSecret("CACHE_LOGIN_TOKEN")).toBeNull();
});

test("a token that another tab has stored is taken over, but never an older one", async () => {
  const { loginToken } = AuthCache;
  await loginToken.set("first");
  expect(await loginToken.refresh()).toBe(false);
  // Written past `loginToken`, as another tab would do it. The inner quotes are there because
  // secrets are stored as JSON text.
  await secrets.writeSecret("CACHE_LOGIN_TOKEN", '"of the other tab"');
  expect([await loginToken.refresh(), await loginToken.get()]).toEqual([true, "of the other tab"]);

  // "last" can't be stored and lives in memory only. `refresh` must not trade it for the other
  // tab's token, which is older.
  jest.spyOn(secrets, "writeSecret").mockRejectedValue(new Error("Locked"));
  await loginToken.set("last");
  expect([await loginToken.refresh(), await loginToken.get()]).toEqual([false, "last"]);
});
