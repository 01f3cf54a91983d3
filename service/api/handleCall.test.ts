/*
 * Runs the real service on a free port and talks to it through the test client, to check what it
 * refuses, what it logs and how much memory it keeps. All tests share the one service, while the
 * captured log lines start afresh for each. The client's send hands back the raw answer, even a
 * refusal, whereas call rejects with RefusedCall.
 */
import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import { type RunningService, startService } from "../startService";
import { RefusedCall, TestClient } from "../TestClient";

let service: RunningService;
let lines: string[];

beforeAll(async () => {
  // The callback looks up the variable at each call, so it goes on working when a test or hook
  // replaces the array.
  jest.spyOn(console, "info").mockImplementation((line) => lines.push(String(line)));
  service = await startService({ port: 0 });
});
beforeEach(() => {
  lines = [];
});
afterAll(() => service.stop());

const without = (name: string) => (form: FormData) => {
  form.delete(name);
  return form;
};
const withField = (name: string, value: string) => (form: FormData) => {
  form.set(name, value);
  return form;
};

// Each case alters the form through the client's change hook. The refusal must arrive as an
// ordinary answer with code 400 under "clb", not as a failed request.
test.each([
  ["a changed request", withField("request", '[{"params":{},"method":"user.self","key":"clb"}]')],
  ["a changed request id", withField("requestid", "1")],
  ["a foreign application", withField("appid", "other")],
  ["no signature", without("sig")],
  ["no request", without("request")],
])("refuses %s with one line in the log", async (_, change) => {
  const client = new TestClient(service);
  await expect(client.send("auth.getConfig", {}, { change })).resolves.toEqual({
    clb: { code: 400, response: expect.any(String) },
  });
  expect(lines).toHaveLength(1);
});

test.each([
  ["a missing parameter", "auth.loginByRememberToken", {}],
  ["a flag that is a number", "auth.logInByUserPass", { email: "a@b.cd", reactivate: 1 }],
  ["a misspelt parameter", "location.suggest", { city: "Ant", allcountries: true }],
  ["an unknown method", "user.fly", {}],
])("refuses %s", async (_, method, params) => {
  await expect(new TestClient(service).call(method, params)).rejects.toThrow(RefusedCall);
});

test("refuses a request that is no form, and answers the next one", async () => {
  const post = (body: string, type: string) =>
    fetch(service.apiUrl, { method: "POST", body, headers: { "Content-Type": type } });
  // One body has the wrong content type, one never contains its boundary, and one declares no
  // boundary at all.
  for (const answer of [
    await post("{", "application/json"),
    await post("nothing", "multipart/form-data; boundary=x"),
    await post("", "multipart/form-data"),
  ]) {
    expect(await answer.json()).toMatchObject({ clb: { code: 400 } });
  }
  // A sound call afterwards shows that none of these bodies brought the service down.
  await expect(new TestClient(service).call("auth.getConfig")).resolves.toBeTruthy();
});

test("accepts a signed text with any characters, and keeps it as it was sent", async () => {
  const client = new TestClient(service);
  await client.signIn();
  // Line breaks matter most here: multipart forms use \r\n as their own separator, so a careless
  // parser would cut or change the text.
  const myInformation = 'Zoë\r\nsays "hi" 👋 \\ <b>';
  await client.call("User.saveMyInformation", { myInformation });
  const { profileDetails } = await client.call("user.self");
  expect(profileDetails.myInformation).toBe(myInformation);
});

test("writes no secret into the log", async () => {
  const client = new TestClient(service);
  const password = "my secret words";
  const email = "member@demo.example";
  await client.send("auth.logInByUserPass", { email, password, reactivate: false });
  await client.send("auth.loginByRememberToken", { rememberToken: password });
  await client.send("Auth.nothing", { password });
  // Without this count, the next check would also pass if nothing had been logged.
  expect(lines).toHaveLength(3);
  expect(lines.join()).not.toContain(password);
});

test("prints a link with which a member who has forgotten their password can set a new one", async () => {
  const client = new TestClient(service);
  const email = "friend@demo.example";
  await client.call("auth.recoverpassword", { email });
  // The query stands behind the "#", where URL parsing would count it as part of the fragment, so
  // it is cut out by hand. If no link was printed, the query is undefined and the check of the
  // email fails.
  const [, query] = /#\/changepassword\?(\S+)/.exec(lines.join()) ?? [];
  // lk and rk sign the member in and auid tells who that must be. Whatever else the link carries
  // goes back unchanged with the new password.
  const { lk, rk, auid, ...sent } = Object.fromEntries(new URLSearchParams(query));
  expect(sent.email).toBe(email);
  // Whoever forgot their password can't sign in to get to the page.
  await expect(client.call("auth.loginByAutoLoginToken", { lk, rk })).resolves.toMatchObject({
    success: true,
    user: { userid: Number(auid) },
  });
  const passwords = { newPassword: "remembered", confirmPassword: "remembered" };
  await expect(
    client.call("Auth.changePasswordWithCodeWithConfirmation", { ...sent, ...passwords }),
  ).resolves.toEqual({ success: true });
});

// The flag must be set before the new context is made, since only contexts created afterwards have
// a global gc function.
setFlagsFromString("--expose-gc");
const collectGarbage: () => void = runInNewContext("gc");

test("thousands of calls don't fill the memory", async () => {
  const client = new TestClient(service);
  // Sends rounds of 20 calls at once, half to each method, so 600 calls are 30 rounds. The log
  // lines are dropped before measuring, as this test's own array would otherwise count as growth.
  const wave = async (count: number) => {
    for (let done = 0; done < count; done += 20) {
      await Promise.all(
        Array.from({ length: 20 }, (_, index) =>
          client.send(index % 2 ? "user.self" : "messages.getChatServer"),
        ),
      );
    }
    lines = [];
    await client.signIn();
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  await client.signIn();
  // The first wave lets caches and compiled code settle, so that only lasting growth shows later.
  const before = await wave(600);
  const after = await wave(1500);
  // 2 MiB over 1500 calls allows about 1,400 bytes for each, so keeping even small leftovers of
  // every call would fail.
  expect(after - before).toBeLessThan(2 * 2 ** 20);
});
