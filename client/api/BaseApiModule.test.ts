import type { LoginSuccess } from "../model/signIns";
import * as files from "../platform/files";
import * as httpLimits from "../platform/httpLimits";
import { BaseApiModule } from "./BaseApiModule";
import { InboxCache } from "./cache/InboxCache";
import { UserCache } from "./cache/UserCache";
import { ReduxStore } from "./store/ReduxStore";
import { ownUserSlice } from "./store/slices";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

const EMAIL = "member@demo.example";
const FIRST_NAME = "Emma";
const limits: { ANSWER_LIMIT_MS: number } = httpLimits;
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const rename = (firstName: string) => service.control("/change", { email: EMAIL, firstName });
const slice = () => ReduxStore.getState().CACHE_USER_SELF;
const cachedName = async () => (await UserCache.self.get())?.firstName;

const service = serviceForTests(null);
let login: LoginSuccess | null;
beforeEach(async () => {
  login = await service.signIn();
});

test("a fresh cached read asks no server and writes no file", async () => {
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
  expect([calls, ...changes.map(({ mock }) => mock.calls)]).toEqual([[], [], [], []]);
  // Shown without a loading state, and the second time without any change.
  expect(new Set(states)).toEqual(
    new Set([{ initiated: true, loading: false, error: null, value: login?.user }]),
  );
  expect(new Set(states).size).toBe(1);
});

test("a forced read asks the server, stores the answer and shows it", async () => {
  await UserModule.getSelf();
  await rename("Kim");
  const read = UserModule.getSelf(true);
  await pause(0);
  expect(slice()).toMatchObject({ loading: true, value: { firstName: FIRST_NAME } });
  expect(await read).toMatchObject({ firstName: "Kim" });
  expect(slice()).toMatchObject({ loading: false, value: { firstName: "Kim" } });
  expect(await cachedName()).toBe("Kim");
});

test.each([
  [{ kind: "drop" }, { name: "NetworkError" }],
  [{ kind: "noAnswer" }, { name: "NetworkError" }],
  [{ kind: "brokenJson" }, { name: "SyntaxError" }],
  [{ kind: "code", code: 410 }, { code: "ERROR_PROFILE_USERNOTFOUND" }],
] as const)("a read that fails by %j shows the failure and leaves no entry", async (how, error) => {
  await UserModule.getSelf();
  await service.fail("user.self", how);
  const limit = jest.replaceProperty(limits, "ANSWER_LIMIT_MS", 300);
  await expect(UserModule.getSelf(true)).rejects.toMatchObject(error);
  expect(slice()).toMatchObject({ initiated: true, loading: false, value: null, error });
  limit.restore();
  expect(await cachedName()).toBeUndefined();
  expect(await UserModule.getSelf()).toMatchObject({ firstName: FIRST_NAME });
});

test("what a cut cache file held is asked for again", async () => {
  const path = "vanduNonPersistant/CACHE_USER_SELF";
  const text = (await files.readText(path)) ?? "";
  await files.writeText(path, text.slice(0, text.length / 2));
  const read = async () =>
    expect(await UserModule.getSelf()).toMatchObject({ firstName: FIRST_NAME });
  expect(await service.callsOf(read)).toEqual(["user.self"]);
  expect(await service.callsOf(read)).toEqual([]);
});

test("an answer that comes late replaces nothing newer", async () => {
  await service.fail("user.self", { kind: "delay", ms: 200 });
  const late = UserModule.getSelf(true);
  await pause(50);
  await rename("Kim");
  await UserModule.getSelf(true);
  expect(await late).toMatchObject({ firstName: FIRST_NAME });
  expect([ownUserSlice.value?.firstName, await cachedName()]).toEqual(["Kim", "Kim"]);

  // The same for what the member does on the phone meanwhile.
  const answered = ownUserSlice.value?.questionsAnsweredCount ?? 0;
  await service.fail("user.self", { kind: "delay", ms: 200 });
  const late2 = UserModule.getSelf(true);
  await pause(50);
  await UserModule.incrementAnsweredQuestionsCount();
  await late2;
  expect(ownUserSlice.value?.questionsAnsweredCount).toBe(answered + 1);
  expect((await UserCache.self.get())?.questionsAnsweredCount).toBe(answered + 1);
});

test("an answer is shown but not stored when its entry was dropped meanwhile", async () => {
  await service.fail("user.self", { kind: "delay", ms: 100 });
  const read = UserModule.getSelf(true);
  await pause(50);
  await UserCache.self.delete();
  await read;
  expect(ownUserSlice.value?.firstName).toBe(FIRST_NAME);
  expect(await cachedName()).toBeUndefined();
});

test("a reload is stored whatever else is deleted meanwhile", async () => {
  await rename("Kim");
  await service.fail("user.self", { kind: "delay", ms: 100 });
  const read = UserModule.getSelf(true);
  await pause(50);
  await InboxCache.deleteAll();
  await read;
  expect(await cachedName()).toBe("Kim");
});

test("a write that the server took stands, whatever becomes of the reading after it", async () => {
  await UserCache.self.delete();
  await service.fail("user.self", { kind: "drop" });
  expect(await UserModule.setMyInformation("I paint")).toMatchObject({ success: true });
  expect(await UserModule.getSelf()).toMatchObject({
    profileDetails: { myInformation: "I paint" },
  });

  await UserModule.setMyInformation("I sing");
  expect(ownUserSlice.value?.profileDetails?.myInformation).toBe("I sing");
});

test("a repeated operation pauses after its first failure only and tells the last one", async () => {
  class Repeating extends BaseApiModule {
    static run(failures: number) {
      const times: number[] = [];
      const operation = async () => {
        times.push(Date.now());
        if (times.length <= failures) {
          throw new Error(`Failure ${times.length}`);
        }
        return times;
      };
      return this._retry(3, operation, 100);
    }
  }
  const [first = 0, second = 0, third = 0] = await Repeating.run(2);
  expect(second - first).toBeGreaterThanOrEqual(95);
  expect(third - second).toBeLessThan(50);
  await expect(Repeating.run(3)).rejects.toThrow("Failure 3");
});
