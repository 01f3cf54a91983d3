/*
 * Tests registration from the first form to a signed-in member, including the phone check and the
 * completion of an unfinished profile. One service serves all the tests, so accounts and clock
 * changes carry over from one to the next, and a test that needs a free e-mail address brings its
 * own. Each test gets a new client, which acts as a member only after it has been given a token or
 * has signed in. The phone check runs over plain HTTP, with the code read through the control
 * port.
 */
import { callControl } from "../control/callControl";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, controlPort: 0, now: 1_800_000_000, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

// In the test's world it is the year 2027.
const form = {
  firstname: "Kim",
  gender: "FEMALE",
  birthyear: 1995,
  birthmonth: 4,
  birthday: 2,
  hereFor: "chat",
  email: "kim@demo.example",
  password: "long enough",
  locationid: 2,
  searchorientation: 13,
  adjustid: "",
  hasavatarintent: false,
  hasGivenGdprConsent: true,
  appleId: null,
  appleRefreshToken: null,
};
/**
 * The fields in more replace those of the valid form, so each test names only what differs.
 */
const register = (more: Record<string, unknown> = {}) =>
  client.call("register.create", { ...form, ...more });

const verify = (proof: object) => client.call("verification.verifyPhoneNumber", { ...proof });

/**
 * The phone check reports failures as JSON with a code field, so successes and failures are read
 * in the same way here.
 */
const askPhone = async (question: string, sent: object): Promise<Record<string, string>> => {
  const address = `http://127.0.0.1:${service.port}/phone-check/${question}`;
  const answer = await fetch(address, { method: "POST", body: JSON.stringify(sent) });
  return (await answer.json()) as Record<string, string>;
};
/**
 * Takes the place of reading the text message: the control port tells the code that was last sent
 * to the number.
 */
const codeFor = async (phoneNumber: string): Promise<string> =>
  (await callControl(service, "phone", { phoneNumber })).code;

/**
 * Goes through the whole check and returns the two fields that verify needs, with userId renamed
 * to the parameter name firebaseUserId.
 */
async function provePhone(phoneNumber: string) {
  const { verificationId } = await askPhone("start", { phoneNumber });
  const code = await codeFor(phoneNumber);
  const { userId } = await askPhone("sign-in", { verificationId, code });
  return { verificationId, firebaseUserId: userId };
}

test("a new member is signed in with what they have filled in, and can't register twice", async () => {
  const answer = await register();
  expect(answer).toMatchObject({ success: true, startPage: "vandu://discover" });
  client.token = answer.token;
  // The clock starts in January 2027 and Kim was born in April 1995, so this year's birthday is
  // still to come: 2027 - 1995 - 1 = 31.
  await expect(client.call("user.self")).resolves.toMatchObject({
    firstName: "Kim",
    age: 31,
    location: { name: "Utrecht" },
    filter: { genderMale: true, genderFemale: false },
    photos: { photoCountProfile: 0 },
  });
  // The same e-mail address is sent again, and it now belongs to an account.
  await expect(register()).rejects.toMatchObject({ code: 135 });
});

test("a new member has two likes and a message at once, and more of both after some minutes", async () => {
  // The address differs from the one in the form, which the test above has already used on this
  // service.
  client.token = (await register({ email: "curious@example.org" })).token;
  const likes = async () =>
    (await client.call("Activitycenter.getlikes", { start: 0, limit: 30, timestamp: 0 })).data;
  const unread = async () => (await client.call("counters.get")).inboxBadge;
  expect(await likes()).toMatchObject([{ category: "likes", data: [{}, {}] }]);
  expect(await unread()).toBe(1);
  // Moves the service's clock forward, so the test needn't wait. The clock is shared, and later
  // tests run at the later time.
  await callControl(service, "clock", { advance: 240 });
  expect(await likes()).toMatchObject([{ category: "likes", data: [{}, {}, {}] }]);
  expect(await unread()).toBe(2);
});

// Each row holds the expected codes and the fields that cause them. The last row has two wrong
// fields and expects both codes in one refusal. The name in the third row is 27 letters long, and
// somebody born in April 2010 is 16 on the service's clock.
test.each([
  [[122], { firstname: " " }],
  [[123], { firstname: "K1m" }],
  [[125], { firstname: "Kim".repeat(9) }],
  [[128], { password: "short" }],
  [[129], { gender: "BOTH" }],
  [[130], { birthmonth: 2, birthday: 30 }],
  [[131], { birthyear: 2010 }],
  [[133], { locationid: 999 }],
  [[137], { password: "password" }],
  [[122, 128], { firstname: "", password: "" }],
])("refuses with the codes %j, one for each wrong field: %j", async (refusal, more) => {
  await expect(register({ email: "new@example.org", ...more })).rejects.toMatchObject({ refusal });
});

// These cases are told by the code of the refusal itself and not by a list of fields. A birth year
// of 2020 makes the member six years old.
test.each([
  [111, { birthyear: 2020 }],
  [113, { email: "nowhere" }],
  [113, { searchorientation: 1 }],
])("refuses with %i: %j", async (code, more) => {
  await expect(register({ email: "new@example.org", ...more })).rejects.toMatchObject({ code });
});

test("lets a half-registered member do nothing but confirm the phone number", async () => {
  const half = await register({ email: "phone@example.org" });
  expect(half).toMatchObject({
    success: false,
    startPage: "vandu://signup/verification/phonenumber",
  });
  client.token = half.token;
  // Here send is used in place of call, because the test wants to see the raw answer with its 401
  // and not a rejection.
  await expect(client.send("user.self")).resolves.toEqual({ clb: { code: 401 } });

  const proof = await provePhone("+31 6 1111 2222");
  // A wrong user id must fail without using up the check, since the same proof has to work further
  // down.
  await expect(verify({ ...proof, firebaseUserId: "somebody" })).resolves.toEqual({
    success: false,
  });
  // This number already belongs to another account, so it is refused although the check itself was
  // passed.
  await expect(verify(await provePhone("+31 6 1234 5678"))).rejects.toMatchObject({ code: 135 });
  const done = await verify(proof);
  expect(done).toMatchObject({ success: true, user: { verified: { isverified: true } } });
  // The first answer may have got lost: the same member is signed in again, not registered twice.
  const again = await verify(proof);
  expect(again.user.userid).toBe(done.user.userid);
  client.token = done.token;
  await expect(client.call("user.self")).resolves.toMatchObject({ firstName: "Kim" });
});

test("a phone check accepts only the code of the last message, and none after ten wrong ones", async () => {
  const phoneNumber = "+32470123456";
  const { verificationId } = await askPhone("start", { phoneNumber });
  const first = await codeFor(phoneNumber);
  // Adding 1 always gives a different code. The remainder turns 999999 into 0, and the padding
  // restores the six digits: 000041 becomes 000042.
  const wrong = String((Number(first) + 1) % 1_000_000).padStart(6, "0");
  await expect(askPhone("sign-in", { verificationId, code: wrong })).resolves.toEqual({
    code: "auth/invalid-verification-code",
  });
  // Starting again without isResend returns the check that is already running.
  expect(await askPhone("start", { phoneNumber })).toEqual({ verificationId });
  // A resend makes a new check with its own id, after which the first code counts as expired.
  const resent = await askPhone("start", { phoneNumber, isResend: true });
  expect(resent.verificationId).not.toBe(verificationId);
  await expect(askPhone("sign-in", { verificationId, code: first })).resolves.toEqual({
    code: "auth/code-expired",
  });
  // The right code is fetched before the ten wrong tries, to show that even this one is turned
  // down afterwards.
  const answer = { ...resent, code: await codeFor(phoneNumber) };
  for (let tries = 0; tries < 10; tries++) {
    await askPhone("sign-in", { ...resent, code: "wrong" });
  }
  await expect(askPhone("sign-in", answer)).resolves.toEqual({ code: "auth/too-many-requests" });
  // A number without its country code is not accepted.
  await expect(askPhone("start", { phoneNumber: "0612345678" })).resolves.toEqual({
    code: "auth/invalid-phone-number",
  });
});

test("an account that has to prove its phone number is let in after that", async () => {
  await client.signIn("phone");
  await expect(client.send("user.self")).resolves.toEqual({ clb: { code: 401 } });
  await expect(verify(await provePhone("+31633334444"))).resolves.toMatchObject({
    success: true,
    startPage: "vandu://discover",
  });
  // Signing in afresh shows that the proof was kept with the account and not just with the session
  // that gave it.
  await client.signIn("phone");
  await expect(client.call("user.self")).resolves.toMatchObject({ firstName: "Robin" });
});

test("completes an unfinished profile", async () => {
  await client.signIn("unfinished");
  await expect(
    client.call("register.getCompleteProfileDetails", { signupVersion: 2 }),
  ).resolves.toMatchObject({ firstName: "Robin", hereFor: "date" });
  // Completing a profile works on an account that exists already, so the form goes without a
  // password.
  const { password: _, ...profile } = form;
  const answer = await client.call("register.complete", profile);
  expect(answer).toMatchObject({ startPage: "vandu://discover", user: { firstName: "Kim" } });
});
