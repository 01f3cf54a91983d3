/*
 * Runs calls against a test service while tokens expire, answers are held back or lost, and
 * members change, to check what `Session` promises. `Probe` sends calls with no cache or slice, so
 * that `callsOf` shows each attempt. The usual path is a refused call, one renewal with the
 * remember token, and the same call again; a final refusal of the renewal ends the session
 * instead. Where two things must overlap, a test waits for `isKept` before the next step and calls
 * `release` later.
 */
import { join } from "node:path";
import { ApiModule } from "../model/ApiModule";
import { Settings } from "../model/memberSettings";
import type { User } from "../model/members";
import { PhotoUploadAttempt } from "../model/photos";
import { Success } from "../model/results";
import { SessionEndedError } from "../model/SessionEndedError";
import type { LoginSuccess } from "../model/signIns";
import { LiveMeModule } from "../platform/host";
import { NetworkError } from "../platform/networkError";
import { BaseApiModule } from "./BaseApiModule";
import { AuthCache } from "./cache/AuthCache";
import { PushNotificationCache } from "./cache/PushNotificationCache";
import { UserCache } from "./cache/UserCache";
import { PushNotificationModule } from "./PushNotificationModule";
import { Session } from "./Session";
import { ReduxStore } from "./store/ReduxStore";
import { ownFilterSlice, ownUserSlice } from "./store/slices";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

const PICTURE = join(__dirname, "../../service/portraits/p01-1.jpg");

class Probe extends BaseApiModule {
  static settings() {
    return this._api({ method: "settings.get", returns: Settings });
  }

  static upload(onSuccess: () => Promise<void>) {
    return this._api({
      method: "photo.upload",
      returns: PhotoUploadAttempt,
      types: { type: String },
      params: { type: "PUBLIC" },
      file: { name: "upload.jpg", path: PICTURE },
      onSuccess,
    });
  }

  static push(type: string) {
    return this._api({
      method: "pushnotifications.doAction",
      returns: Success,
      types: { type: String },
      params: { type },
    });
  }
}

const RENEWAL = "auth.loginByRememberToken";
const PUSH = "pushnotifications.doAction";
const REGISTER = "pushnotifications.register";
const RELEASE = "pushnotifications.release";
const EMAIL = "member@demo.example";
const isLoggedIn = () => ReduxStore.getState().CACHE_IS_LOGGED_IN;
/**
 * Ends the login token alone, so the remember token can still renew the session. `service` is
 * declared below, which works because this runs only inside tests.
 */
const expireToken = () => service.control("/session", { email: EMAIL, end: "token" });

const service = serviceForTests();

test("after ten calls were refused at once, the session is renewed once and each call is done once", async () => {
  await expireToken();
  const types = Array.from({ length: 10 }, (_, index) => `type-${index}`);
  const answers: unknown[] = [];
  const calls = await service.callsOf(async () => {
    // All ten are refused with the old token and share one `renewal` promise, then go out again:
    // 10 + 10 pushes and a single renewal.
    answers.push(...(await Promise.all(types.map((type) => Probe.push(type)))));
  });
  expect(answers).toHaveLength(10);
  expect(answers.every((answer) => answer instanceof Success && answer.success)).toBe(true);
  expect(calls.filter((method) => method === RENEWAL)).toHaveLength(1);
  // Each was refused once and done once.
  expect(calls.filter((method) => method === PUSH)).toHaveLength(20);
});

test("a call that begins while the session is being renewed waits for the new token", async () => {
  await service.fail(PUSH, { kind: "signedOut" });
  const answer = await service.hold(RENEWAL);
  const calls = await service.callsOf(async () => {
    const refused = Probe.push("refused");
    await answer.isKept();
    // Begun while the renewal is held, this call must wait in `Session.call` until the new token
    // is stored.
    const settings = Probe.settings();
    await answer.release();
    await Promise.all([refused, settings]);
  });
  expect(calls.slice(0, 2)).toEqual([PUSH, RENEWAL]);
  // In whichever order these two arrive.
  expect(calls.slice(2).sort()).toEqual([PUSH, "settings.get"]);
});

test("a refusal that arrives after the renewal doesn't cause another one", async () => {
  await expireToken();
  const { DoRequest } = ApiModule;
  // The first request, that of `settings.get`, holds back its refusal until the push has been
  // through the renewal. If its call noted 0 in `renewals`, it now finds 1, so it is only sent
  // again.
  jest.spyOn(ApiModule, "DoRequest").mockImplementationOnce(async (request) => {
    const answer = DoRequest(request);
    await Promise.allSettled([answer, renewed]);
    return answer;
  });
  let renewed: Promise<unknown>;
  const calls = await service.callsOf(() => {
    const settings = Probe.settings();
    renewed = Probe.push("x");
    return Promise.all([settings, renewed]);
  });
  expect(calls.filter((method) => method === RENEWAL)).toHaveLength(1);
});

test("a call that is always refused fails, but the member stays signed in", async () => {
  // Nine refusals are more than the two attempts of a call can use up, so the second attempt is
  // refused as well and its error reaches the caller.
  await service.fail(PUSH, { kind: "signedOut" }, 9);
  const calls = await service.callsOf(() =>
    expect(Probe.push("x")).rejects.toMatchObject({ code: "ERROR_UNAUTHORIZED" }),
  );
  expect(calls).toEqual([PUSH, RENEWAL, PUSH]);
  expect(isLoggedIn()).toBe(true);
});

test("when a renewal gets no answer, the waiting calls fail, but the member stays signed in", async () => {
  await expireToken();
  await service.fail(RENEWAL, { kind: "noAnswer" });
  await expect(Promise.all([Probe.push("a"), Probe.push("b")])).rejects.toMatchObject({
    name: "NetworkError",
  });
  expect(isLoggedIn()).toBe(true);
  // The failed renewal has cleared `renewal`, so this call can start a new one, which succeeds.
  expect(await Probe.push("c")).toEqual(expect.objectContaining({ success: true }));
});

test.each([104, 105, 102, 107, 401])(
  "a renewal refused with %i signs the member out and leaves nothing of them",
  async (code) => {
    const logout = jest.spyOn(LiveMeModule, "logout");
    await UserModule.getSelf();
    await UserModule.getFilter();
    await AuthCache.isUnderaged.set(true);
    await PushNotificationCache.token.set("push address");
    await expireToken();
    await service.fail(RENEWAL, { kind: "code", code });
    await expect(Probe.push("x")).rejects.toMatchObject({ name: "NativeError" });
    // `sendRememberToken` doesn't wait for the sign-out, so the push fails before the stored
    // entries are gone. `Session.released` settles after both the deletion and the release of the
    // push address.
    await Session.released;

    expect(isLoggedIn()).toBe(false);
    expect([ownUserSlice.value, ownFilterSlice.value]).toEqual([null, null]);
    const left = [UserCache.self, UserCache.filter, AuthCache.loginToken, AuthCache.rememberToken];
    expect(await Promise.all(left.map((entry) => entry.get()))).toEqual([null, null, null, null]);
    expect(await AuthCache.isUnderaged.get()).toBe(true);
    expect(logout).toHaveBeenCalledTimes(1);
    // The phone goes on getting messages for as long as the server sends them.
    expect(await service.paramsOf(RELEASE)).toEqual([{ deviceid: "push address" }]);
  },
);

test("a member who signs in after an ended session needn't wait, and the phone's push messages are theirs", async () => {
  await PushNotificationCache.token.set("push address");
  await service.control("/session", { email: EMAIL, end: "all" });
  const release = await service.hold(RELEASE);
  await expect(Probe.push("x")).rejects.toThrow();
  await release.isKept();
  await service.signIn("empty");
  // Not awaited here, because registering has to wait for the release that is still held. An
  // ordinary call must get through in the meantime.
  const registered = PushNotificationModule.register();
  expect(await Probe.push("x")).toMatchObject({ success: true });
  expect(await service.paramsOf(REGISTER)).toEqual([]);
  await release.release();
  await registered;
  expect(await service.paramsOf(REGISTER)).toEqual([{ deviceid: "push address" }]);
});

test("without a remember token the member is signed out", async () => {
  await AuthCache.rememberToken.delete();
  await expireToken();
  await expect(Probe.push("x")).rejects.toThrow("No remember token to re-login with");
  // Here the sign-out is awaited before the error is thrown, so the flag can be checked at once.
  expect(isLoggedIn()).toBe(false);
});

test("a late answer for one member reaches neither the cache nor the screens of the next", async () => {
  // Without this, the stored member could answer `getSelf` and no late answer would come from the
  // server.
  await UserCache.self.delete();
  const answers = [await service.hold("user.self"), await service.hold("user.getFilter")];
  const late = [UserModule.getSelf(), UserModule.getFilter()].map((read) =>
    expect(read).rejects.toThrow("signed out"),
  );
  await Promise.all(answers.map((answer) => answer.isKept()));
  const login = await service.signIn("empty");
  await Promise.all(answers.map((answer) => answer.release()));
  await Promise.all(late);

  expect([ownUserSlice.value, ownFilterSlice.value]).toEqual([null, null]);
  expect(await UserCache.filter.get()).toBeNull();
  expect((await UserCache.self.get())?.userid).toBe(login?.user?.userid);
});

test("a call that waits is not made with the tokens of the next member", async () => {
  await service.fail(PUSH, { kind: "signedOut" });
  const answer = await service.hold(RENEWAL);
  // The renewal itself succeeds, but `check` fails before its tokens are stored, and that error
  // has this code.
  const waiting = expect(Probe.push("x")).rejects.toMatchObject({ code: "ERROR_UNAUTHORIZED" });
  await answer.isKept();
  // The cast keeps the compiler from narrowing the variable to its first value, as it doesn't
  // follow the assignment inside the callback.
  let login = {} as LoginSuccess | null;
  const calls = await service.callsOf(async () => {
    login = await service.signIn("empty");
    await answer.release();
    await waiting;
  });
  // The first push went out before `callsOf` began, so a push in this list could only be a repeat
  // after the new sign-in.
  expect(calls).not.toContain(PUSH);
  // The late answer of the renewal has not replaced the new member's tokens.
  expect(await UserModule.getSelf(true)).toMatchObject({ userid: login?.user?.userid });
  expect(await AuthCache.rememberToken.get()).toMatchObject({ userId: login?.user?.userid });
});

test.each([
  ["a call", PUSH, false],
  ["a call that was sent again", PUSH, true],
  ["the renewal of a session", RENEWAL, true],
])(
  "the next member isn't told that they are offline when the answer to %s of the last one got lost",
  async (_, lost, hasExpired) => {
    // With an expired token the first push is refused, which leads to the repeat or the renewal
    // that the row is about.
    if (hasExpired) {
      await expireToken();
    }
    const { DoRequest } = ApiModule;
    jest.spyOn(ApiModule, "DoRequest").mockImplementation(async (request) => {
      const answer = await DoRequest(request);
      if (request.method === lost) {
        // The next member signs in after the server has done the call but before its answer is
        // known. `attempt` must then turn the network error into a `SessionEndedError`.
        await service.signIn("empty");
        throw new NetworkError("No answer");
      }
      return answer;
    });
    await expect(Probe.push("x")).rejects.toBeInstanceOf(SessionEndedError);
  },
);

test("a protected store that fails for a moment signs nobody out", async () => {
  await expireToken();
  // A store that can't be read is not the same as a missing token: the error goes to the caller,
  // and the session remains for the next try.
  jest.spyOn(AuthCache.rememberToken, "read").mockRejectedValueOnce(new Error("Locked"));
  await expect(Probe.push("x")).rejects.toThrow("Locked");
  expect(await Probe.push("x")).toMatchObject({ success: true });
});

test("an upload whose token ran out on the way is stored once", async () => {
  const photosOf = (user: User | null) => user?.photos?.photosPublic?.length ?? 0;
  // Both counts come from forced reads, so a photo that the server stored twice would show.
  const before = photosOf(await UserModule.getSelf(true));
  await expireToken();
  const onSuccess = jest.fn();
  expect(await Probe.upload(onSuccess)).toMatchObject({ success: true });
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(photosOf(await UserModule.getSelf(true))).toBe(before + 1);
});

test("an upload that ends after the session is no failure, but nothing is done with its answer", async () => {
  const answer = await service.hold("photo.upload");
  const onSuccess = jest.fn();
  const upload = Probe.upload(onSuccess);
  await answer.isKept();
  await service.control("/session", { email: EMAIL, end: "all" });
  await expect(Probe.push("x")).rejects.toThrow();
  // The push fails before the sign-out is complete, so this waits for it to end. The upload is
  // answered only after that: it still resolves, but `onSuccess` must not run for a member who has
  // left.
  await Session.now();
  expect(isLoggedIn()).toBe(false);
  await answer.release();
  expect(await upload).toMatchObject({ success: true });
  expect(onSuccess).not.toHaveBeenCalled();
});
