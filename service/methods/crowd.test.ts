/*
 * Reads the long lists of the account "crowd" from a running service to their ends and checks that
 * nothing in them is named twice. The tests share one service and one client, signed in before the
 * first of them. The last test signs that client in as somebody else, so a test about "crowd" has
 * to stand before it.
 */
import { asClientReads } from "../clientRecords";
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

const PAGE = 30;

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
  client = new TestClient(service);
  await client.signIn("crowd");
});
afterAll(() => service.stop());

type Page = (start: number) => Promise<Records.Person[]>;

/** Pages through a list to its end and answers the ids of all whom it names. */
async function readThrough(page: Page): Promise<unknown[]> {
  const ids: unknown[] = [];
  for (;;) {
    // The number of ids read so far is the next start: after two full pages of 30, the third call
    // starts at 60.
    const people = await page(ids.length);
    await expect(asClientReads("[Person]", people)).resolves.toEqual(people);
    ids.push(...people.map(({ userid }) => userid));
    // A short page ends the list. If the length is a multiple of 30, one more call gets an empty
    // page and ends it.
    if (people.length < PAGE) {
      return ids;
    }
  }
}

const paged = (start: number) => ({ start, limit: PAGE });
const matches = async (start: number): Promise<Records.MatchesCollection> =>
  client.call("Matches.mymatches", paged(start));

test.each<[string, number, Page]>([
  ["likes given", 500, (start) => client.call("Matches.ilike", paged(start))],
  ["matches", 100, async (start) => (await matches(start)).active ?? []],
  ["matches that expire", 2 * PAGE, async (start) => (await matches(start)).expiring ?? []],
])(
  'the account "crowd" has several pages of %s, with each person only once',
  async (_, least, page) => {
    const ids = await readThrough(page);
    expect(new Set(ids).size).toBe(ids.length);
    expect(ids.length).toBeGreaterThan(least);
  },
);

test('the account "crowd" has 10,000 conversations, each of them only once', async () => {
  const known: unknown[] = [];
  for (let hasMore = true; hasMore; ) {
    // The inbox has no start number: the client names the threads it knows, and gets others. With
    // exactly 10,000 threads, the rounds bring 4000, 4000 and 2000.
    const page = { excludeusers: known, limit: 4000 };
    const { inbox, hasMoreConversations } = await client.call("messages.getInbox", page);
    // Rows without a thread, such as promotions, add no id.
    known.push(...inbox.flatMap(({ threadid }: Records.InboxThread) => threadid ?? []));
    hasMore = hasMoreConversations;
  }
  expect(known.length).toBeGreaterThanOrEqual(10_000);
  expect(new Set(known).size).toBe(known.length);
});

test('the account "crowd" has long lists of blocked members and of those who may see its private photos', async () => {
  for (const method of ["User.getBlockedList", "User.getPrivateAccessList"]) {
    expect((await client.call(method)).length).toBeGreaterThan(24);
  }
});

test('the other accounts don\'t find the 10,000 members of the account "crowd"', async () => {
  const resultsFrom = (start: number) =>
    client.call("search.get", { start, limit: 52, order: "all", searchVersion: 2 });
  expect(await resultsFrom(5200)).toHaveLength(52);
  // From here on, the shared client no longer speaks for "crowd".
  await client.signIn("member");
  expect(await resultsFrom(5200)).toEqual([{ type: "ENDOFRESULTS" }]);
});
