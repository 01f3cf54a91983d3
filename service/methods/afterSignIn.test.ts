/*
 * Tests rules, the search filter and time-outs by calling a running service through a client. The
 * tests share one service and one client, and each starts by signing in to the account it needs.
 */
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
  client = new TestClient(service);
});
afterAll(() => service.stop());

test("every rule that a member gets names an entry of the rule file", async () => {
  await client.signIn("no-likes");
  const file = await client.call("user.getRuleFile");
  const rules = [
    ...(await client.call("user.getOwnRules")),
    ...(await client.call("user.getRules", { userid: 105 })),
  ];
  for (const { action } of rules) {
    // The array keeps the action as one key. As a plain string, "like.limit" would be read as a
    // path, `like` and then `limit`.
    expect(file).toHaveProperty([action]);
  }
  expect(rules).toContainEqual(
    expect.objectContaining({ ruleId: "profile.like", action: "like.limit" }),
  );
});

test("keeps a search filter as it was sent, but leaves out unknown options and refuses impossible values", async () => {
  await client.signIn();
  const filter = await client.call("search.getFilter");
  const save = (change: Record<string, unknown>) =>
    client.call("search.saveFilter", { filter: { ...filter, ...change } });
  const changed = {
    minAge: 25,
    radius: 50,
    genderOrientation: 13,
    hereTo: 3,
    location: { locationId: 4, name: "Elsewhere" },
    language: { ...filter.language, selectedOptions: ["nl", "klingon"] },
  };
  await save(changed);
  // The later keys replace those spread from `changed`: the location sent is ignored, "klingon" is
  // dropped from the languages, and orientation 13 reads back as male only.
  await expect(client.call("search.getFilter")).resolves.toMatchObject({
    ...changed,
    genderMale: true,
    genderFemale: false,
    location: { name: "Antwerp" },
    language: { selectedOptions: ["nl"] },
  });
  await expect(client.call("user.getFilter")).resolves.toMatchObject({ genderFemale: false });
  // Each change breaks one rule: a minimum age above the maximum, an orientation that isn't
  // accepted, and a `hereTo` outside 1 to 3.
  for (const nonsense of [{ minAge: 80, maxAge: 30 }, { genderOrientation: 1 }, { hereTo: 9 }]) {
    await expect(save(nonsense)).rejects.toMatchObject({ code: 310 });
  }
});

test("shows a time-out until it has been seen", async () => {
  await client.signIn("timed-out");
  await expect(client.call("timeout.getStats")).resolves.toMatchObject({
    type: "block",
    hoursblocked: 24,
    show: true,
  });
  await client.call("timeout.hasViewed");
  await expect(client.call("timeout.getStats")).resolves.toMatchObject({ show: false });
});
