/*
 * Runs sign-ins and sign-outs against a test service and compares what remains in the token cache,
 * the user cache and the store. The tests begin with a member already signed in, so every further
 * sign-in here also has to end an earlier session. Faults are set before the call they should hit,
 * and a held answer lets other calls run while the first is waiting. The store's flag is checked
 * apart from the tokens, since either could change without the other.
 */
import { ApiModule } from "../model/ApiModule";
import { SessionEndedError } from "../model/SessionEndedError";
import { LoginSuccess, SingleSignOnData } from "../model/signIns";
import { AuthApiModule } from "./AuthApiModule";
import { AuthCache } from "./cache/AuthCache";
import { UserCache } from "./cache/UserCache";
import { PushNotificationModule } from "./PushNotificationModule";
import { Session } from "./Session";
import { ReduxStore } from "./store/ReduxStore";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";
import { VerificationModule } from "./VerificationModule";

const EMAIL = "member@demo.example";
const isLoggedIn = () => ReduxStore.getState().CACHE_IS_LOGGED_IN;
/**
 * Tests compare by position: login token, remember token, logout token. In `[null, null, "half
 * registered"]` only the logout token is set.
 */
const tokens = () =>
  Promise.all([
    AuthCache.loginToken.get(),
    AuthCache.rememberToken.get(),
    AuthCache.logoutToken.get(),
  ]);

const service = serviceForTests();

test("a sign-in stores tokens, user and e-mail address, and survives a restart of the app", async () => {
  expect(isLoggedIn()).toBe(true);
  const user = await UserCache.self.get();
  expect(await AuthCache.rememberToken.get()).toMatchObject({ userId: user?.userid });
  expect(await AuthCache.lastLoginEmail.get()).toBe(EMAIL);
  // Resets the flag in the store but leaves the stored tokens, as after a restart. `hasLoginToken`
  // then finds the login token and sets the flag again.
  ReduxStore.dispatch({ type: "ACTION_LOGGED_OUT" });
  expect([await AuthApiModule.hasLoginToken(), isLoggedIn()]).toEqual([true, true]);
});

test("a refused sign-in leaves nobody signed in", async () => {
  await expect(AuthApiModule.logInByUserPass(EMAIL, "wrong")).rejects.toMatchObject({
    code: "ERROR_LOGIN_PASSWORD_WRONG",
  });
  // `signIn` ends the running session before it calls the server, so a refusal also costs the
  // earlier member their tokens.
  expect(await tokens()).toEqual([null, null, null]);
  expect([await AuthApiModule.hasLoginToken(), isLoggedIn()]).toEqual([false, false]);
  // This address comes from the earlier sign-in. Ending a session keeps it, and the refused
  // attempt fails before it could write its own.
  expect(await AuthCache.lastLoginEmail.get()).toBe(EMAIL);
});

test("the keys of a link sign a member in", async () => {
  const { lk, rk, auid } = (await service.control("/link", {
    email: "friend@demo.example",
  })) as { lk: string; rk: string; auid: number };
  expect(await AuthApiModule.loginByAutoLoginToken(lk, rk)).toBeInstanceOf(LoginSuccess);
  // The forced read asks the server, so the id shows whose tokens are in use and not just what the
  // phone has cached.
  expect(await UserModule.getSelf(true)).toMatchObject({ userid: auid });
});

test.each(["an answer", "no answer"])(
  "a log-in that ends late with %s doesn't replace the member who has signed in since",
  async (end) => {
    const answer = await service.hold("auth.logInByUserPass");
    const late = service.signIn("friend").catch((error) => error);
    // The second sign-in may start only once the first is waiting at the server; otherwise the
    // wrong one of the two could be held.
    await answer.isKept();
    await service.signIn();
    const signedIn = await tokens();
    // The late log-in ends either with a valid answer or with a failure. Both must reach its
    // caller as `SessionEndedError`, because a newer sign-in has taken over.
    await (end === "an answer" ? answer.release() : service.control("/reset", {}));
    expect(await late).toBeInstanceOf(SessionEndedError);
    expect(await tokens()).toEqual(signedIn);
    expect(await AuthCache.lastLoginEmail.get()).toBe(EMAIL);
  },
);

test("a newcomer from Facebook gets a token for the registration, but isn't signed in yet", async () => {
  // Without `success` the log-in goes to `keepForNextStep`, which stores the token as the logout
  // token and starts no session.
  const answer = { success: false, token: "half registered", startPage: "vandu://signup" };
  jest.spyOn(ApiModule, "DoRequest").mockResolvedValueOnce(answer);
  const login = await AuthApiModule.logInByFacebook("facebook-new", "", "all", null, true);
  expect(login).toMatchObject(answer);
  expect(await tokens()).toEqual([null, null, "half registered"]);
  expect(isLoggedIn()).toBe(false);
});

test("a member who has to prove their phone number is signed in after that, even if an answer is lost", async () => {
  const login = await service.signIn("phone");
  expect([login?.success, isLoggedIn()]).toEqual([false, false]);
  const proof = await service.provePhone("+31655556666");
  await service.fail("verification.verifyPhoneNumber", { kind: "drop" }, 2);
  // The same proof is sent again after the failure. The server may have accepted it the first
  // time, so the second call must still end in a session.
  await expect(VerificationModule.verifyPhoneNumber(...proof)).rejects.toThrow();
  expect(await VerificationModule.verifyPhoneNumber(...proof)).toMatchObject({ success: true });
  expect(isLoggedIn()).toBe(true);
  expect(await UserModule.getSelf(true)).toMatchObject({ firstName: "Robin" });
});

test("a call that fails during a sign-in doesn't stop it", async () => {
  const answer = await service.hold("auth.logInByUserPass");
  const login = service.signIn("friend");
  await answer.isKept();
  // Fails because the earlier session ended before the held sign-in was sent. The same call works
  // at the end of the test, once the friend is signed in.
  await expect(UserModule.getFilter()).rejects.toThrow();
  await answer.release();
  expect(await login).toMatchObject({ success: true });
  expect(isLoggedIn()).toBe(true);
  expect(await UserModule.getFilter()).not.toBeNull();
});

test("a sign-out first ends the push messages, and then deletes all that belongs to the member", async () => {
  await PushNotificationModule.setToken("push address");
  await PushNotificationModule.setHasSeenRequestScreen();
  await AuthCache.singleSignOn.set(new SingleSignOnData());
  const calls = await service.callsOf(async () => {
    expect(await AuthApiModule.logout()).toMatchObject({ success: true });
  });
  // The order matters: if the release fails for want of a connection, `logout` stops before
  // `Auth.logout` and the member stays signed in.
  expect(calls).toEqual(["pushnotifications.release", "Auth.logout"]);
  expect(await tokens()).toEqual([null, null, null]);
  expect(await UserCache.self.get()).toBeNull();
  expect(await AuthCache.singleSignOn.get()).toBeNull();
  expect(await PushNotificationModule.getHasSeenRequestScreen()).toBe(false);
  expect(await AuthCache.lastLoginEmail.get()).toBe(EMAIL);
  expect(isLoggedIn()).toBe(false);
});

test("a member who gives their registration up gets no more push messages on this phone", async () => {
  await service.signIn("unfinished");
  await PushNotificationModule.setToken("push address");
  const calls = await service.callsOf(async () => {
    await AuthApiModule.clearLoginTokens();
    // Waits inside the callback so that a release still running after `clearLoginTokens` returns
    // is counted, too.
    await Session.released;
  });
  // No `Auth.logout` appears, because `clearLoginTokens` leaves by `Session.leave` and not by
  // `logout`.
  expect(calls).toEqual(["pushnotifications.release"]);
  expect(isLoggedIn()).toBe(false);
});

test("a sign-out fails if the server can't be told to end the push messages, but not if it refuses that", async () => {
  await PushNotificationModule.setToken("push address");
  await service.fail("pushnotifications.release", { kind: "drop" });
  // A lost connection is no `NativeError`, so `logout` passes it on while the session is current.
  await expect(AuthApiModule.logout()).rejects.toMatchObject({ name: "NetworkError" });
  expect(isLoggedIn()).toBe(true);

  // A refusal with a code is only logged, and the sign-out goes on. The lost `Auth.logout` then
  // becomes `success: false`, but the tokens are deleted all the same.
  await service.fail("pushnotifications.release", { kind: "code", code: 400 });
  await service.fail("Auth.logout", { kind: "drop" });
  expect(await AuthApiModule.logout()).toMatchObject({ success: false });
  expect(isLoggedIn()).toBe(false);
});

test.each([true, false])(
  "a member whose session has ended can sign out (remembered by the phone: %p)",
  async (isRemembered) => {
    await PushNotificationModule.setToken("push address");
    await AuthCache.singleSignOn.set(new SingleSignOnData());
    await service.control("/session", { email: EMAIL, end: "all" });
    await service.fail("pushnotifications.release", { kind: "signedOut" });
    if (!isRemembered) {
      await AuthCache.rememberToken.delete();
    }
    // `logout` passes a failed release on only while the session is current, so one that has ended
    // can't keep the member from getting out.
    await AuthApiModule.logout();
    expect(await tokens()).toEqual([null, null, null]);
    // A key left here would sign the member in again at the next start.
    expect(await AuthCache.singleSignOn.get()).toBeNull();
    expect(isLoggedIn()).toBe(false);
  },
);
