/*
 * Runs searches against one service that is started for the whole file, while each test gets a new
 * client and signs in as the account it needs. The helpers fetch pages of cards, pick the people
 * out of them and change the saved filter through the service's own calls. Tests that need time to
 * pass advance the service's clock over the control port instead of waiting. The service isn't
 * restarted in between, so what a test saves to an account is still there for the next.
 */
import { asClientReads } from "../clientRecords";
import { callControl } from "../control/callControl";
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";
import { pictureFacts } from "../world/pictureFacts";

const PAGE = 52;

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, controlPort: 0, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

type Card = Records.SearchCard & { data: Records.Person };

/**
 * A start of 0 makes the service take a new look, so a plain get() counts as a new search, while
 * any higher start reads on in the present one.
 */
const get = (start = 0, order = "all"): Promise<Card[]> =>
  client.call("search.get", { start, limit: PAGE, order, searchVersion: 2 });
/**
 * The prefix takes in USERBLUR as well; cards such as PROMO or ENDOFRESULTS, and cards without a
 * type, are dropped.
 */
const people = (cards: Card[]) =>
  cards.filter(({ type }) => type?.startsWith("USER")).map(({ data }) => data);
const types = (cards: Card[]) => cards.map(({ type }) => type);
/**
 * Sends the whole old filter back with the change on top, so that fields a test doesn't name keep
 * their values.
 */
const filter = async (change: Records.SearchFilter) => {
  const old = await client.call("search.getFilter");
  await client.call("search.saveFilter", { filter: { ...old, ...change } });
};

test.each(["all", "online", "new", "hottest"])(
  "the tab %s shows everybody once and comes to an end",
  async (order) => {
    await client.signIn();
    const pages = [await get(0, order)];
    while (!types(pages.at(-1) as Card[]).includes("ENDOFRESULTS")) {
      // The number of pages read so far gives the next start: after two pages it is 2 * 52 = 104.
      pages.push(await get(pages.length * PAGE, order));
      // A tab that never sends ENDOFRESULTS fails here at its tenth page instead of looping for
      // ever.
      expect(pages.length).toBeLessThan(10);
    }
    const found = people(pages.flat());
    // A set drops repeated ids, so the sizes differ as soon as one person turns up on two pages.
    expect(new Set(found.map(({ userid }) => userid)).size).toBe(found.length);
    expect(found.length).toBeGreaterThan(8);
    await expect(asClientReads("[Person]", found)).resolves.toEqual(found);
    expect(types(await get(5000, order))).toEqual(["ENDOFRESULTS"]);
    // Going back to 0 begins a new search, which still has to give the same first page as long as
    // the clock stands still.
    expect(await get(0, order)).toEqual(pages[0]);
  },
);

test("finds only people who fit the saved filter", async () => {
  await client.signIn("premium");
  await filter({ genderOrientation: 13, minAge: 25, maxAge: 45 });
  await client.call("filter.addFilterOption", {
    entry: { id: 9, name: "smoking", selectedOptions: ["1"] },
  });
  const found = people(await get());
  expect(found.length).toBeGreaterThan(2);
  for (const { userid, gender, age } of found) {
    const { profileDetails } = await client.call("user.getprofile", { userid });
    expect({ gender, fits: Number(age) >= 25 && Number(age) <= 45 }).toEqual({
      gender: "MALE",
      fits: true,
    });
    // This matches the raw JSON text, so it holds only while "value" directly follows the label in
    // each detail.
    expect(JSON.stringify(profileDetails)).toContain('"Smoking","value":"Never"');
  }
  await client.call("filter.removeFilterOption", { id: "9", name: "smoking" });
  // More people without the option proves that it really narrowed the first result.
  expect(people(await get()).length).toBeGreaterThan(found.length);
  await expect(
    client.call("filter.addFilterOption", {
      entry: { id: 9, name: "smoking", selectedOptions: ["77"] },
    }),
  ).rejects.toMatchObject({ code: 310 });
});

test("asks for a photo, and for an opinion about the app, until the member has given them", async () => {
  await client.signIn("new");
  expect(types(await get())).toEqual(expect.arrayContaining(["UPLOADPHOTO", "REVIEW"]));
  expect(types(await get(0, "hottest"))).toContain("USERBLUR");
  const portrait = await (await fetch(people(await get())[0]?.avatar?.fullUrl ?? "")).blob();
  await client.call("photo.upload", { type: "PROFILE" }, portrait);
  await client.call("search.setAppReviewCard");
  // One expectation for each type: a negated arrayContaining with both would already pass when
  // only one of them was gone.
  expect(types(await get())).not.toEqual(expect.arrayContaining(["UPLOADPHOTO"]));
  expect(types(await get())).not.toEqual(expect.arrayContaining(["REVIEW"]));
  expect(types(await get(0, "hottest"))).not.toContain("USERBLUR");
});

test('the account "search-offers" finds every offer in both sizes, with all that its card shows', async () => {
  await client.signIn("search-offers");
  // The offers are looked for in the first two pages together, results 0 to 103.
  const cards = [...(await get()), ...(await get(PAGE))];
  // A card can hold several promos. Each becomes a flat record with the type of its card, so that
  // one comparison covers size, template and data.
  const offers = cards.flatMap(({ type, promos = [] }) =>
    promos.map(({ template, templateData }) => ({ type, template, ...templateData })),
  );
  // At least one user must consist of an avatar text and nothing else; the rest of the list isn't
  // checked.
  const faces = { users: expect.arrayContaining([{ avatar: expect.any(String) }]) };
  for (const offer of [
    { template: "new_users", ...faces },
    { template: "new_users_v2", ...faces },
    { template: "popular_users", ...faces },
    { template: "messages_read_v1", ...faces, count: expect.any(Number) },
    { template: "chat_limit_v1", avatar: expect.any(String), firstName: expect.any(String) },
    { template: "invisible" },
    { template: "boost", cost: 100 },
    { template: "pick_me", cost: 100 },
    { template: "first_in_search", cost: 100, count: expect.any(Number) },
    { template: "stickers" },
  ]) {
    // The comparison covers the whole record, so an offer with a field too many fails just like
    // one with a field missing.
    expect(offers).toContainEqual({ type: "PROMO", ...offer });
    expect(offers).toContainEqual({ type: "PROMO_BIG", ...offer });
  }
  await expect(asClientReads("[SearchCard]", cards)).resolves.toEqual(cards);
});

test('the account "search-news" finds new people after two minutes, and no sooner', async () => {
  await client.signIn("search-news");
  const first = async (order?: string) =>
    people(await get(0, order))
      .slice(0, 8)
      .map(({ userid }) => userid);
  // Both tabs are read before the clock moves, since each is compared with itself afterwards.
  const [before, online] = [await first(), await first("online")];
  expect(await first()).toEqual(before);
  await callControl(service, "clock", { advance: 120 });
  const after = await first();
  // At least three of the first eight have to be new; a mere change of order doesn't count.
  expect(after.filter((id) => !before.includes(id)).length).toBeGreaterThan(2);
  expect(await first("online")).not.toEqual(online);
});

test.each([
  ["search-first", { isFirstInSearch: true, isDailyFirstInSearchEnabled: false }],
  ["search-first-daily", { isFirstInSearch: true, isDailyFirstInSearchEnabled: true }],
  ["search-first-ending", { isFirstInSearch: true, isDailyFirstInSearchEnabled: false }],
])('the account "%s" has the first place in search', async (name, data) => {
  await client.signIn(name);
  expect((await get())[0]).toMatchObject({ type: "FIRSTINSEARCH", data });
});

test('the account "search-first-ending" loses the first place after a minute, and has it again in a new search', async () => {
  await client.signIn("search-first-ending");
  await get();
  await callControl(service, "clock", { advance: 61 });
  // This call takes no new look, so it still sees the place that ran out 61 seconds on. The get()
  // after it starts at 0 and thereby wins the place back.
  const card = await client.call("search.getFirstInSearchCard");
  expect(card.data).toMatchObject({ isFirstInSearch: false });
  expect((await get())[0]?.data).toMatchObject({ isFirstInSearch: true });
});

test("each picture has the width and height that are given for it", async () => {
  await client.signIn();
  const [{ avatar }] = people(await get()) as [Records.Person];
  for (const size of ["full", "small", "thumbnail"]) {
    const told = avatar as Record<string, unknown>;
    // The size makes up the field names, as in fullUrl, fullWidth and fullHeight. The real
    // measures are taken from the bytes that were fetched.
    const bytes = await (await fetch(String(told[`${size}Url`]))).arrayBuffer();
    expect(pictureFacts(Buffer.from(bytes))).toMatchObject({
      width: told[`${size}Width`],
      height: told[`${size}Height`],
    });
  }
});
