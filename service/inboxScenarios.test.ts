/*
 * Checks what the inbox accounts find, through calls to one running service. A single client signs
 * in as one account after another, so what a test changes there, such as an archived conversation,
 * stays for the tests after it. Every reading of the inbox goes through one helper, which also
 * holds the answer against the client's own models.
 */
import { asClientReads } from "./clientRecords";
import { callControl } from "./control/callControl";
import type * as Records from "./records";
import { emailOf } from "./scenarios";
import { type RunningService, startService } from "./startService";
import { TestClient } from "./TestClient";

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  // Port 0 lets the system pick a free port. The control port has to be given as well, since
  // callControl sends its commands there.
  service = await startService({ port: 0, controlPort: 0, quiet: true });
  client = new TestClient(service);
});
afterAll(() => service.stop());

const readInbox = async (filter: object = {}): Promise<Records.InboxThread[]> => {
  const answer = await client.call("messages.getInbox", { limit: 100, ...filter });
  // An answer that the client would lose part of fails here, whichever test asked: a field unknown
  // to the model is missing after the round trip.
  await expect(asClientReads("InboxResponse", answer)).resolves.toEqual(answer);
  return answer.inbox;
};

const threads = async (filter?: object) =>
  (await readInbox(filter)).filter(({ type }) => type === "MESSAGE");

test('the account "inbox" has conversations of every kind, and several under each filter', async () => {
  await client.signIn("inbox");
  const rows = await threads();
  for (const look of [
    { premium: true },
    { isPending: true },
    { isFavorite: true },
    { unread: true },
    { otheruser: { isHelpdesk: true } },
    { otheruser: { ismatch: true } },
    { otheruser: { xSellFrame: { enabled: true } } },
    { otheruser: { location: { showCountryFlag: true } } },
  ]) {
    expect(rows).toEqual(expect.arrayContaining([containing(look)]));
  }
  for (const only of ["online", "unread", "matches", "favorites", "archived", "unanswered"]) {
    // The name stands in the pair so that a failure shows which filter had fewer than three.
    expect([only, (await threads({ [`only${only}`]: true })).length > 2]).toEqual([only, true]);
  }
  expect((await threads({ onlyfilteredout: true })).length).toBeGreaterThan(2);
  expect(await client.call("Matches.ilike", { start: 30, limit: 30 })).not.toEqual([]);
  expect((await client.call("settings.get")).qelLive).toMatchObject({ enabled: true });
});

/**
 * Nested maps are matched in part too; objectContaining alone would want the location to equal {
 * showCountryFlag: true } exactly. A null among the facts would throw, since its type is "object".
 */
const containing = (facts: object): object =>
  expect.objectContaining(
    Object.fromEntries(
      Object.entries(facts).map(([name, value]) => [
        name,
        typeof value === "object" ? containing(value) : value,
      ]),
    ),
  );

test("each reading of the inbox brings the next offer, and all its pages bring the same one", async () => {
  await client.signIn("inbox-offers");
  const offered = async (excludeusers: number[] = []) =>
    (await readInbox({ excludeusers })).flatMap((row) =>
      ((row as Records.SearchCard).promos ?? []).map(({ template }) => template),
    );
  expect(await offered()).toEqual(["promo_campaign"]);
  // Excluded users mark this as a further page of the same reading, so the turn doesn't move on.
  expect(await offered([1])).toEqual(["promo_campaign"]);
  expect(await offered()).toEqual(["likes_you"]);
  await client.call("Promo.dismiss", { promoId: "summer-walks", promoVersion: "0" });
  // Awaited one by one, because each reading uses up a turn and the order is what is checked.
  const later = [await offered(), await offered(), await offered(), await offered()];
  expect(later.flat()).toEqual(["stickers", "message_bomb", "browse_invisibly", "facebook_ad"]);
  expect(await offered()).toEqual([]);
  const email = emailOf("inbox-offers");
  await callControl(service, "promos", { email, templates: ["message_bomb"] });
  expect(await offered()).toEqual(["message_bomb"]);
});

test("a member who has only one inbox finds filtered conversations among the others", async () => {
  await client.signIn("inbox-single");
  expect(await threads({ onlyfilteredout: true })).toHaveLength(1);
  const [filteredOut] = await threads({ onlyfilteredout: true });
  expect(await threads()).toContainEqual(filteredOut);
});

test("a conversation stays in the inbox if the service fails to archive it", async () => {
  await client.signIn("inbox");
  const [{ threadid }] = (await threads()) as [Records.InboxThread];
  await callControl(service, "fail", {
    method: "Messages.archiveMultiple",
    failure: { kind: "notDone" },
  });
  // Called twice: the failure was ordered for one call, the default of /fail, so the second goes
  // through.
  const archive = () => client.call("Messages.archiveMultiple", { threadids: [threadid] });
  expect(await archive()).toMatchObject({ success: false });
  expect((await threads())[0]).toMatchObject({ threadid });
  expect(await archive()).toMatchObject({ success: true });
  expect((await threads())[0]).not.toMatchObject({ threadid });
});
