/*
 * Goes through the ways into an account: password, remembered token, log-in link, Facebook and
 * Apple, along with log-out, password changes and unfinished registrations. One service serves all
 * tests, and each test starts with a new client that isn't signed in. Expired sessions, link keys
 * and recovery codes are obtained over the control port. In these tests call rejects with the code
 * of a refusal, while send resolves to the answer itself, so refusals are checked in two ways.
 */
import { callControl } from "../control/callControl";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, controlPort: 0, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

/**
 * The defaults are right for an ordinary log-in. Whatever a test passes in more comes last and
 * replaces them, even the password.
 */
const login = (email: string, more: Record<string, unknown> = {}) =>
  client.call("auth.logInByUserPass", {
    email,
    password: "welcome-back",
    reactivate: false,
    ...more,
  });

test("signs a member in with everything that the client needs", async () => {
  // The capitals and the space at the end are on purpose: the address must be found in spite of
  // them.
  const answer = await login("Member@Demo.example ");
  expect(answer).toMatchObject({
    success: true,
    token: expect.any(String),
    rememberToken: expect.any(String),
    startPage: "vandu://discover",
    user: { userid: expect.any(Number), firstName: "Emma" },
  });
});

// Each row changes as little as possible from a log-in that works. The blocked account asks to be
// reactivated and is refused all the same, whereas the deleted one is refused only because it
// doesn't ask. That row has to run before the next test, which brings the same account back for
// good.
test.each([
  [100, "nobody@demo.example", {}],
  [101, "not an address", {}],
  [102, "blocked-email@demo.example", {}],
  [103, "member@demo.example", { password: "wrong" }],
  [103, "member@demo.example", { password: null, hash: "0123" }],
  [104, "blocked@demo.example", { reactivate: true }],
  [105, "deleted@demo.example", {}],
  [106, "flood@demo.example", {}],
])("refuses with %i: %s %j", async (code, email, more) => {
  await expect(login(email, more)).rejects.toMatchObject({ code });
});

test("lets a deleted account come back when its member asks for it", async () => {
  await login("deleted@demo.example", { reactivate: true });
  // The second log-in doesn't ask for reactivation, so it succeeds only if the first has really
  // restored the account.
  await expect(login("deleted@demo.example")).resolves.toMatchObject({ success: true });
});

test("a token stands for one member, and ends with the log-out, as does the remembered one", async () => {
  await expect(client.send("user.self")).resolves.toEqual({ clb: { code: 401 } });
  await client.signIn("premium");
  // Two clients are signed in at the same time, so that an answer meant for the other member would
  // be noticed by isPremium.
  const other = new TestClient(service);
  await other.signIn("member");
  expect((await client.call("user.self")).isPremium).toBe(true);
  expect((await other.call("user.self")).isPremium).toBe(false);

  await client.call("Auth.logout");
  await expect(client.send("user.self")).resolves.toEqual({ clb: { code: 401 } });
  // The client still holds its remembered token after the log-out, but the service no longer
  // accepts it.
  const { rememberToken } = client;
  const resume = client.call("auth.loginByRememberToken", { rememberToken });
  await expect(resume).rejects.toMatchObject({ code: 107 });
  // The log-out of one member must leave the session of the other alone.
  await expect(other.call("user.self")).resolves.toBeTruthy();
});

test("the remembered token renews a session that has ended, until it has ended itself", async () => {
  await client.signIn("friend");
  // Ending "token" closes the session but spares the remembered token, which can then open a new
  // one. Ending "all", further down, takes that away too.
  await callControl(service, "session", { email: "friend@demo.example", end: "token" });
  await expect(client.send("user.self")).resolves.toEqual({ clb: { code: 401 } });
  const { token } = await client.call("auth.loginByRememberToken", {
    rememberToken: client.rememberToken,
  });
  // The client has to carry the new token, as the old one is answered with 401.
  client.token = token;
  await expect(client.call("user.self")).resolves.toMatchObject({ firstName: "Daniel" });

  await callControl(service, "session", { email: "friend@demo.example", end: "all" });
  const resume = client.call("auth.loginByRememberToken", { rememberToken: client.rememberToken });
  await expect(resume).rejects.toMatchObject({ code: 107 });
});

test("the keys of a log-in link work only once", async () => {
  const { lk, rk, auid } = await callControl(service, "link", { email: "vip@demo.example" });
  await expect(client.call("auth.loginByAutoLoginToken", { lk, rk })).resolves.toMatchObject({
    success: true,
    user: { userid: auid },
  });
  // The same pair of keys is sent again after it has worked, and is now refused like an unknown
  // token.
  const again = client.call("auth.loginByAutoLoginToken", { lk, rk });
  await expect(again).rejects.toMatchObject({ code: 107 });
});

test("changes a password, which ends every other session", async () => {
  const email = "new-password@demo.example";
  // This account is made for this test alone, so that its changed password can't upset log-ins
  // elsewhere in the file.
  await callControl(service, "account", { email });
  const elsewhere = new TestClient(service);
  // Two sessions of the same account: client will change the password, and elsewhere has to lose
  // its session by it.
  for (const each of [client, elsewhere]) {
    each.token = (await login(email)).token;
  }
  const change = (currentPassword: string, newPassword: string, confirmPassword: string) =>
    client.send("Auth.changePasswordWithConfirmation", {
      currentPassword,
      newPassword,
      confirmPassword,
    });
  const right = "welcome-back";
  const code = (name: string) => ({ code: `ERROR_CHANGEPASSWORD_${name}` });
  // The three failures come first and must leave the password as it was, or the last change
  // couldn't succeed with the same current password. Three letters are too short, while the six of
  // "abcdef" are enough.
  expect(await change("wrong", "abcdef", "abcdef")).toMatchObject(
    code("INCORRECT_CURRENTPASSWORD"),
  );
  expect(await change(right, "abcdef", "abcdeg")).toMatchObject(code("MISMATCH"));
  expect(await change(right, "abc", "abc")).toMatchObject(code("INCORRECT_LENGTH"));
  expect(await change(right, "abcdef", "abcdef")).toMatchObject({ clb: { code: 200 } });

  // The session that made the change goes on; only the other one is ended.
  await expect(client.call("user.self")).resolves.toBeTruthy();
  await expect(elsewhere.send("user.self")).resolves.toEqual({ clb: { code: 401 } });
  await expect(login(email)).rejects.toMatchObject({ code: 103 });
  await expect(login(email, { password: "abcdef" })).resolves.toBeTruthy();
});

test("sets a forgotten password with a code that works once", async () => {
  const email = "forgetful@demo.example";
  await callControl(service, "account", { email });
  await expect(client.call("auth.recoverpassword", { email })).resolves.toEqual({ success: true });
  const { code } = await callControl(service, "recovery", { email });
  // The code is fixed outside the function, so both changes below use the same one and the second
  // must fail because it has been spent.
  const change = (newPassword: string) =>
    client.send("Auth.changePasswordWithCodeWithConfirmation", {
      code,
      email,
      newPassword,
      confirmPassword: newPassword,
      noEncrypt: true,
    });
  expect(await change("remembered")).toMatchObject({ clb: { code: 200 } });
  await expect(login(email, { password: "remembered" })).resolves.toBeTruthy();
  expect(await change("another")).toMatchObject({ code: "ERROR_CHANGEPASSWORD_INVALID_CODE" });
});

test("believes only Facebook and Apple tokens that it knows", async () => {
  const facebook = (accesstoken: string) =>
    client.call("auth.logInOrRegisterByFacebook", { accesstoken, permissionType: "all" });
  // An unknown token and a stale one have codes of their own. A token whose member is known only
  // reports that the account exists; it doesn't sign anybody in here.
  await expect(facebook("invented")).rejects.toMatchObject({ code: 108 });
  await expect(facebook("facebook-stale")).rejects.toMatchObject({ code: 109 });
  await expect(facebook("facebook-member")).resolves.toEqual({ exists: true });
  const { fbUser } = await facebook("facebook-new");
  // Takes the id, address and token out of the Facebook record, so that userData holds only the
  // remaining fields.
  const { id: _id, email: _email, access_token: _token, ...userData } = fbUser;
  const signUp = { accesstoken: "facebook-new", permissionType: "all", hasGivenGdprConsent: true };
  // An age under 16 refuses the whole form with 111. No account may come of it, because the next
  // call registers with the same token.
  await expect(
    client.call("auth.logInByFacebook", {
      ...signUp,
      userData: { ...userData, birthday: "01/01/2020" },
    }),
  ).rejects.toMatchObject({ code: 111 });
  const { user } = await client.call("auth.logInByFacebook", { ...signUp, userData });
  expect(user.avatar.fullUrl).toBe(fbUser.avatar);
  // The same token gave an fbUser before the registration; now it leads to an existing account.
  await expect(facebook("facebook-new")).resolves.toEqual({ exists: true });

  const apple = (identityToken: string) => client.call("auth.loginByApple", { identityToken });
  await expect(apple("invented")).rejects.toMatchObject({ code: 107 });
  await expect(apple("apple-member")).resolves.toMatchObject({ success: true });
  // A known Apple identity without an account isn't an error: the call resolves with success false
  // and an appleId.
  const known = await apple("apple-new");
  expect(known).toMatchObject({ success: false, extraData: { appleId: expect.any(String) } });
});

test("registering with Facebook can be refused, or need a phone number, like any other registration", async () => {
  // Unlike the test above, this passes the Facebook record on unchanged, so the token alone
  // decides how the registration ends.
  const register = async (accesstoken: string) => {
    const { fbUser } = await client.call("auth.logInOrRegisterByFacebook", { accesstoken });
    return client.call("auth.logInByFacebook", { accesstoken, userData: fbUser });
  };
  await expect(register("facebook-taken")).rejects.toMatchObject({ code: 135 });
  await expect(register("facebook-young")).rejects.toMatchObject({ code: 111 });
  await expect(register("facebook-silent")).rejects.toMatchObject({ code: 113 });
  const half = { success: false, startPage: "vandu://signup/verification/phonenumber" };
  await expect(register("facebook-phone")).resolves.toMatchObject(half);
  // The repetition shows that a registration waiting for its phone number doesn't yet count as an
  // account: it gets the same answer again.
  await expect(register("facebook-phone")).resolves.toMatchObject(half);
});

test.each([
  ["unfinished", "vandu://completeprofile"],
  ["no-email", "vandu://signup/emailstep"],
  ["ornu", "vandu://signup/ornu"],
])(
  'the account "%s" begins with the step of the registration that it lacks',
  async (scenario, startPage) => {
    // Signing in works although the registration isn't complete; the start page then tells which
    // step is still to be done.
    await client.signIn(scenario);
    await expect(client.call("auth.getStartPage")).resolves.toEqual({ startPage });
  },
);
