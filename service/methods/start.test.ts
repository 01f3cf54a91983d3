/*
 * Tests calls of a running service from the outside: configuration, links, places, and the
 * failures that the test control can stage. One service serves the whole run, while each test gets
 * a new client. Whatever callControl sets up stays in that shared service, so the tests tie it to
 * one device or one method and use it up before they end.
 */
import { callControl } from "../control/callControl";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  // Port 0 asks the system for a free port, so the tests have to take addresses from the service
  // object.
  service = await startService({ port: 0, controlPort: 0, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

test.each([
  ["retired", { vanduWasSunsetted: true, vanduSunsetUrl: expect.stringContaining("http") }],
  ["forced-update", { forceupdate: "1" }],
  ["closed-country", { isSanctionedCountry: true }],
])('the test control can put a single device into the situation "%s"', async (scenario, config) => {
  // Only the device "mine" is changed. The ordinary client then shows that other devices keep
  // their configuration.
  await callControl(service, "device", { deviceId: "mine", scenario });
  await expect(new TestClient(service, "mine").call("auth.getConfig")).resolves.toMatchObject(
    config,
  );
  await expect(client.call("auth.getConfig")).resolves.not.toMatchObject(config);
});

test("turns the service's own links into links of the app, and leaves others as they are", async () => {
  // What is left after cutting "/api" is the origin that resolveLink compares links with.
  const origin = service.apiUrl.replace("/api", "");
  const resolve = async (url: string) => (await client.call("url.get", { url })).url;
  expect(await resolve(`${origin}/profile/105?from=mail`)).toBe(
    "vandu://matches/profile?userid=105",
  );
  expect(await resolve(`${origin}/inbox`)).toBe("vandu://inbox");
  expect(await resolve("https://example.org/inbox")).toBe("https://example.org/inbox");
  expect(await resolve("no link")).toBe("no link");
});

test("finds places by name and by position", async () => {
  // The list must have exactly one entry, so a second place beginning with "am" in the catalogue
  // would break this test.
  await expect(
    client.call("location.suggest", { city: "am", allCountries: true }),
  ).resolves.toEqual([expect.objectContaining({ name: "Amsterdam", countryiso: "NL" })]);
  const near = (latitude: string, longitude: string) =>
    client.call("location.getNearestKnown", { latitude, longitude });
  await expect(near("52.1", "5.1")).resolves.toMatchObject({ name: "Utrecht" });
  await expect(near("0", "-30.5")).resolves.toEqual({});
});

describe("under the test control a call can", () => {
  const fail = (failure: Record<string, unknown>) =>
    callControl(service, "fail", { method: "user.self", failure });
  beforeEach(() => client.signIn());

  test.each([
    [{ kind: "code", code: 410, reason: "gone" }, { clb: { response: { error: { code: 410 } } } }],
    [{ kind: "signedOut" }, { clb: { code: 401 } }],
  ])("be answered once with %j", async (failure, body) => {
    // The failure is spent on the first call; the second one must succeed again.
    await fail(failure);
    await expect(client.send("user.self")).resolves.toMatchObject(body);
    await expect(client.call("user.self")).resolves.toMatchObject({ firstName: "Emma" });
  });

  test.each([["brokenJson"], ["drop"], ["errorPage"]])(
    "lose its answer (%s), but not its effect",
    async (kind) => {
      await callControl(service, "fail", { method: "User.saveMyInformation", failure: { kind } });
      // The saved text is the kind itself, so a case can't pass on the text that an earlier case
      // left behind.
      const lost = client.send("User.saveMyInformation", { myInformation: kind });
      await expect(lost).rejects.toThrow();
      const { profileDetails } = await client.call("user.self");
      expect(profileDetails.myInformation).toBe(kind);
    },
  );

  test("have its answer kept back", async () => {
    const control = (command: string) => callControl(service, command, { method: "user.self" });
    await control("hold");
    let isAnswered = false;
    const answer = client.call("user.self").then(() => {
      isAnswered = true;
    });
    // Waiting for "held" makes sure that the first call is the one kept back. The second call then
    // passes, and isAnswered must still be false until the release.
    await control("held");
    await client.call("user.self");
    expect(isAnswered).toBe(false);
    await control("release");
    await answer;
  });
});

test("keeps the received calls for tests, without their secrets", async () => {
  await client.signIn();
  expect(await callControl(service, "calls")).toContainEqual(
    expect.objectContaining({
      method: "auth.logInByUserPass",
      params: expect.objectContaining({ email: "member@demo.example", password: "(secret)" }),
    }),
  );
});
