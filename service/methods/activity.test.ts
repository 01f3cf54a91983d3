/*
 * Follows visits and likes between two members through the activity lists, the counters and the
 * matches. Each test gets a service of its own, on which both clients are signed in; one member
 * acts, and the lists of the other are read. The first client signs in anew where a test needs an
 * account with other rights.
 */
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

const PAGE = 30;

let service: RunningService;
let emma: TestClient;
let daniel: TestClient;

beforeEach(async () => {
  // The clock stands still: what is new must not depend on the time.
  service = await startService({ port: 0, quiet: true, now: 1_800_000_000 });
  emma = new TestClient(service);
  daniel = new TestClient(service);
  await emma.signIn("member");
  await daniel.signIn("premium");
});
afterEach(() => service.stop());

const idOf = async (client: TestClient): Promise<number> => (await client.call("user.self")).userid;
/**
 * Entries come grouped in categories; missing data at either level counts as empty.
 */
const items = ({ data = [] }: Records.Activity) => data.flatMap((category) => category.data ?? []);
/**
 * Timestamp 0 asks for a first page; further pages send the timestamp of the first, which holds
 * the list still between them.
 */
const list = (name: string, start = 0, timestamp = 0): Promise<Records.Activity> =>
  emma.call(`Activitycenter.get${name}`, { start, limit: PAGE, timestamp });

test("the pages of visitors name each visit once, even if somebody visits in between", async () => {
  const first = await list("views");
  expect(first.resultCount).toBe(PAGE);
  // Falls between the two pages on purpose: without the timestamp it could shift the list by one,
  // and the last entry of the first page would come again.
  await daniel.call("user.getprofile", { userid: await idOf(emma) });
  const rest = await list("views", PAGE, first.timestamp);
  const ids = [...items(first), ...items(rest)].map(({ activityId }) => activityId);
  expect(new Set(ids).size).toBe(ids.length);
  // The counter already includes the visit made in between, the pages don't, hence one less.
  expect(ids).toHaveLength((await emma.call("counters.get")).visitorTotal - 1);

  const question = { type: "ACTIVITY_VIEWS", limit: PAGE, timestamp: first.timestamp };
  const { hasUpdate, data } = await emma.call("Activitycenter.hasNewActivity", question);
  expect(hasUpdate).toBe(true);
  expect(items(data)[0]?.userId).toBe(await idOf(daniel));
  // Asking again from the timestamp just received must find nothing, or the same visit would be
  // announced twice.
  await expect(
    emma.call("Activitycenter.hasNewActivity", { ...question, timestamp: data.timestamp }),
  ).resolves.toEqual({ hasUpdate: false });
});

test("a like that is answered with a like leaves the list and the counter, and is a match for both", async () => {
  const type = "ACTIVITY_LIKES";
  const counters = () => emma.call("counters.get");
  // Brings the counter to 0, so that the one like below shows as exactly 1.
  await emma.call("Activitycenter.setLastSeen", { type });
  expect((await counters()).likesTab).toBe(0);
  const [emmaId, danielId] = [await idOf(emma), await idOf(daniel)];
  await daniel.call("user.vote", { userid: emmaId, vote: "YES" });
  expect((await counters()).likesTab).toBe(1);

  // Looked up before the vote goes back, since the answer needs the id of an entry that then
  // leaves the list.
  const like = items(await list("likes")).find(({ userId }) => userId === danielId);
  const total = () => emma.call("user.getPersistentCounters", { userid: emmaId });
  const { formattedLikesCount } = await total();
  // On the profile the vote goes out first, and answers the entry only after that.
  await emma.call("user.vote", { userid: danielId, vote: "YES" });
  const answer = { type, activityId: like?.activityId };
  const { feedback } = await emma.call("Activitycenter.handleYesAction", answer);
  expect(feedback).toContain("like each other");
  expect(items(await list("likes")).map(({ userId }) => userId)).not.toContain(danielId);
  expect((await counters()).likesTab).toBe(0);
  // The total of likes received must not fall with the match, though the counter of the tab does.
  expect(await total()).toMatchObject({ formattedLikesCount });
  for (const [client, other] of [
    [emma, danielId],
    [daniel, emmaId],
  ] as const) {
    const { expiring } = await client.call("Matches.mymatches", { start: 0, limit: PAGE });
    expect(expiring.map(({ userid }: Records.Person) => userid)).toContain(other);
  }
});

test("a member who has no likes left can't answer a like, and is told why", async () => {
  await emma.signIn("no-likes");
  const before = await list("likes");
  const [like] = items(before);
  const answer = { type: "ACTIVITY_LIKES", activityId: like?.activityId };
  // The refusal is an ordinary answer, not a rejected call.
  await expect(emma.call("Activitycenter.handleYesAction", answer)).resolves.toEqual({
    success: false,
    feedback: expect.stringContaining("no likes left"),
  });
  expect(items(await list("likes"))).toEqual(items(before));
});

test("hides the names and photos of admirers from a member who has to pay for them", async () => {
  const likes = async (scenario: string) => {
    await emma.signIn(scenario);
    return items(await list("likes"));
  };
  const hidden = await likes("likes-hidden");
  // An empty list would pass the loop below unchecked.
  expect(hidden.length).toBeGreaterThan(0);
  for (const { title, userId, avatarUrl } of hidden) {
    expect([title, userId]).toEqual(["<bold>Somebody</bold>", 0]);
    expect(avatarUrl).toContain("-blur");
  }
  // The counterpart: a premium account gets a real id where the other got 0.
  expect((await likes("premium"))[0]?.userId).toBeGreaterThan(0);
});
