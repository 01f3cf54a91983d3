import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, now: 1_800_000_000, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

// The world's year is 2027.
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
const register = (more: Record<string, unknown> = {}) =>
  client.call("register.create", { ...form, ...more });

test("signs a new member in, who is then a member like all others", async () => {
  const answer = await register();
  expect(answer).toMatchObject({ success: true, startPage: "vandu://discover" });
  client.token = answer.token;
  await expect(client.call("user.self")).resolves.toMatchObject({
    firstName: "Kim",
    age: 31,
    location: { name: "Utrecht" },
    filter: { genderMale: true, genderFemale: false },
    photos: { photoCountProfile: 0 },
  });
  await expect(register()).rejects.toMatchObject({ code: 135 });
});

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
])("names the fields %j of %j", async (refusal, more) => {
  await expect(register({ email: "new@example.org", ...more })).rejects.toMatchObject({ refusal });
});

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
  await expect(client.send("user.self")).resolves.toEqual({ clb: { code: 401 } });

  const verify = (firebaseUserId: string) =>
    client.call("verification.verifyPhoneNumber", {
      verificationId: "demo-verification",
      firebaseUserId,
    });
  await expect(verify("somebody")).resolves.toEqual({ success: false });
  await expect(verify("demo-phone-taken")).rejects.toMatchObject({ code: 135 });
  const done = await verify("demo-phone");
  expect(done).toMatchObject({ success: true, user: { verified: { isverified: true } } });
  await expect(verify("demo-phone")).resolves.toEqual({ success: false });
  client.token = done.token;
  await expect(client.call("user.self")).resolves.toMatchObject({ firstName: "Kim" });
});

test("completes an unfinished profile", async () => {
  await client.signIn("unfinished");
  await expect(
    client.call("register.getCompleteProfileDetails", { signupVersion: 2 }),
  ).resolves.toMatchObject({ firstName: "Robin", hereFor: "date" });
  const { password: _, ...profile } = form;
  const answer = await client.call("register.complete", profile);
  expect(answer).toMatchObject({ startPage: "vandu://discover", user: { firstName: "Kim" } });
});
