/*
 * Plays explore through a client as the app would: it signs in, gets stories dealt, votes on them
 * by their identifiers and looks at what other methods then answer. One service runs for the whole
 * file, but each test has a new client and signs in to accounts that no other test here uses, so
 * the votes of one test don't change the deal of another. A vote needs an identifier from an
 * earlier answer, which is why the tests ask for stories first.
 */
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

/**
 * What a test passes in comes last and so replaces the defaults, as with an amount of 50 instead
 * of 20.
 */
const stories = (more: Record<string, unknown> = {}): Promise<Records.Story[]> =>
  client.call("Explore.getStories", { amount: 20, withPhotos: true, ...more });
const ids = (list: Records.Story[]) => list.map(({ userId }) => userId);

const vote = (method: string, { identifier }: Records.Story, more = {}) =>
  client.call(`Explore.${method}`, { identifier, isVirirEriva: false, ...more });

test("deals everybody again on whom the member hasn't decided, and with a new filter also those who were skipped", async () => {
  await client.signIn("few-stories");
  const dealt = (await stories()) as [Records.Story, Records.Story, Records.Story];
  const [first, second, third] = dealt;
  expect(dealt.every(({ photos, rules }) => photos?.length && rules?.length)).toBe(true);
  // Only the time ran out.
  await vote("skip", first, { auto: 1 });
  // The person whose time ran out goes to the end of the deal: first, second, third becomes
  // second, third, first.
  const again = await stories();
  expect(ids(again)).toEqual(ids([second, third, first]));
  // Two deals of the same three people must give six identifiers, so a person who is dealt again
  // gets a new one. An identifier therefore stands for a deal and not for a person.
  expect(new Set([...dealt, ...again].map(({ identifier }) => identifier)).size).toBe(6);

  await vote("like", second);
  await vote("dislike", third);
  // A like and a dislike are decisions and take two of the three away, which leaves the one whose
  // time ran out.
  expect(ids(await stories())).toEqual(ids([first]));
  // Without "auto" this counts as the member's own skip, and the deal is then empty.
  await vote("skip", first);
  expect(await stories()).toEqual([]);
  await client.call("search.saveFilter", { filter: { minAge: 18 } });
  // The new filter may let in more people than these three, so the test asks for 50, the largest
  // number that a deal gives.
  const all = ids(await stories({ amount: 50 }));
  expect([first, second, third].map(({ userId }) => all.includes(userId))).toEqual([
    true,
    false,
    false,
  ]);
});

test("deals nobody again whom the member has just written to or reported", async () => {
  await client.signIn("no-credits");
  const [written, reported, next] = (await stories()) as [
    Records.Story,
    Records.Story,
    Records.Story,
  ];
  const { identifier, photos } = written;
  const comment = { identifier, photoId: Number(photos?.[0]?.photoId), message: "Hello" };
  await client.call("Explore.photoComment", comment);
  await client.call("user.report", { userid: reported.userId, reason: 0 });
  // The first two of the old deal are gone, so the third has moved up to the front.
  expect((await stories())[0]?.userId).toBe(next.userId);
});

test("refuses a vote on a story that the member hasn't been dealt", async () => {
  await client.signIn("warned");
  const [{ identifier, userId }] = (await stories()) as [Records.Story];
  const vote = (story: unknown, isVirirEriva = false) =>
    client.call("Explore.like", { identifier: story, isVirirEriva });
  // The first is a bare member id, the second has an ending that no deal gave, and the third has
  // the form of a smart match. None of them was dealt to this member, so each is refused with 410.
  for (const invented of [userId, `${userId}-999`, `smart-${userId}`]) {
    await expect(vote(invented)).rejects.toMatchObject({ code: 410 });
  }
  // This identifier was dealt, but as an ordinary story, so calling it a smart match is refused.
  // The refusal comes before the vote is counted, and the same identifier still works in the next
  // line.
  await expect(vote(identifier, true)).rejects.toMatchObject({ code: 400 });
  await expect(vote(identifier)).resolves.toMatchObject({ success: true });
});

test("a like for somebody who likes the member counts as a match in every answer", async () => {
  await client.signIn("premium");
  const [story] = (await stories()) as [Records.Story];
  // The test depends on this: only if the first person already likes the member does the like
  // below make a match.
  expect(story.relation).toContain("othervoteyes");
  const before = await client.call("counters.get");
  await client.call("Explore.like", { identifier: story.identifier, isVirirEriva: false });
  const person = await client.call("user.getprofile", { userid: story.userId });
  expect(person).toMatchObject({ ismatch: true, islike: true });
  expect(person.expiresdate).toBeGreaterThan(0);
  const { expiring } = await client.call("Matches.mymatches", { start: 0, limit: 30 });
  // The new match stands first in the list, and its record there is the same as the one that the
  // profile gives.
  expect(expiring[0]).toEqual(person);
  const after = await client.call("counters.get");
  // Somebody who has become a match no longer counts among the open likes: 8 before would be 7
  // after.
  expect(after.likesMeTotal).toBe(before.likesMeTotal - 1);
  expect(after.inboxBadge).toBeGreaterThanOrEqual(before.inboxBadge);
});

test("refuses every kind of like from a member who has none left, and says so in the rules", async () => {
  await client.signIn("no-likes");
  const [{ identifier, userId, photos, rules }] = (await stories()) as [Records.Story];
  const likeRule = (list: Records.Rule[] = []) =>
    list.find(({ ruleId }) => ruleId === "profile.like")?.action;
  expect(likeRule(rules)).toBe("like.limit");
  expect(likeRule(await client.call("user.getRules", { userid: userId }))).toBe("like.limit");
  // The path is an array because the key "like.limit" has a dot in it, which a path written as one
  // string would split into two steps.
  expect(await client.call("user.getRuleFile")).toHaveProperty(["like.limit", "type"], "dialog");
  // The three ways to like refuse in three ways: explore with 203, the vote on a profile with 413,
  // and the like of a photo with a named error.
  await expect(
    client.call("Explore.like", { identifier, isVirirEriva: false }),
  ).rejects.toMatchObject({ code: 203 });
  await expect(client.call("user.vote", { userid: userId, vote: "YES" })).rejects.toMatchObject({
    code: 413,
  });
  await expect(client.call("photo.like", { photoid: photos?.[0]?.photoId })).rejects.toMatchObject({
    refusal: { code: "ERROR_PHOTOLIKE_NOT_ALLOWED" },
  });
});

test("the live stream of a link comes first, even if it is over", async () => {
  const liveStory = async (scenario: string) => {
    await client.signIn(scenario);
    const { startPage } = await client.call("auth.getStartPage");
    const liveId = startPage.split("id=")[1];
    const [first] = await stories({ liveId });
    // The story asked for by the link keeps the link's id as its identifier, so the client can
    // start viewing with it.
    expect(first).toMatchObject({ identifier: liveId, liveStream: { ws: expect.any(String) } });
    return client.call("Explore.startViewingLiveStream", { identifier: liveId });
  };
  await expect(liveStory("broadcast")).resolves.toEqual({ success: true });
  // A stream that is over still gets its card, and only the attempt to view it fails.
  await expect(liveStory("broadcast-over")).resolves.toMatchObject({ success: false });
});

test("a viewer finds a member's live stream by its link, and can write there until it ends", async () => {
  await client.signIn("vip");
  const { shareUrl } = await client.call("Explore.startLiveStream");
  const viewer = new TestClient(service);
  await viewer.signIn("member");
  const { url } = await viewer.call("url.get", { url: shareUrl });
  const identifier = url.replace("vandu://discover/live?id=", "");
  // The viewer asks for the story of the link before viewing it, as the app does when it opens
  // such a link.
  await viewer.call("Explore.getStories", { amount: 1, liveId: identifier });
  const say = () => viewer.call("Explore.sendLiveStreamMessage", { identifier, message: "Hello" });
  // Having the story isn't enough: a message gets through only between the start of viewing and
  // the end of the stream.
  await expect(say()).resolves.toMatchObject({ success: false });
  await viewer.call("Explore.startViewingLiveStream", { identifier });
  await expect(say()).resolves.toEqual({ success: true });
  await client.call("Explore.stopLiveStream");
  await expect(say()).resolves.toMatchObject({ success: false });
});

test("five likes unlock the list of visitors", async () => {
  await client.signIn("visitors-locked");
  // The rules are fetched anew at each call, because the likes in between change them.
  const viewsRule = async () =>
    (await client.call("user.getOwnRules")).find(
      ({ ruleId }: Records.Rule) => ruleId === "view.views",
    ).action;
  expect(await viewsRule()).toBe("views.locked");
  // The triggers are asked for before each like, so they are seen locked with 0, 1, 2, 3 and 4
  // likes given.
  for (const { identifier } of (await stories()).slice(0, 5)) {
    await expect(client.call("Payment.getGameUnlockTriggers")).resolves.toMatchObject({
      applyLogic: true,
      locked: "visitors",
    });
    await client.call("Explore.like", { identifier, isVirirEriva: false });
  }
  // The first question after the fifth like announces the unlocking and also uses it up, so the
  // same question at the end of the test gets only applyLogic: false.
  await expect(client.call("Payment.getGameUnlockTriggers")).resolves.toMatchObject({
    applyLogic: true,
    justUnlocked: "visitors",
    votesNeeded: 0,
  });
  expect(await viewsRule()).toBe("free");
  await expect(client.call("Payment.getGameUnlockTriggers")).resolves.toEqual({
    applyLogic: false,
  });
});
