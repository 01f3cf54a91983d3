import { asClientReads } from "../clientRecords";
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

const PAGE = 52;

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, quiet: true });
});
beforeEach(() => {
  client = new TestClient(service);
});
afterAll(() => service.stop());

type Card = Records.SearchCard & { data: Records.Person };

const get = (start = 0, order = "all"): Promise<Card[]> =>
  client.call("search.get", { start, limit: PAGE, order, searchVersion: 2 });
const people = (cards: Card[]) =>
  cards.filter(({ type }) => type?.startsWith("USER")).map(({ data }) => data);
const types = (cards: Card[]) => cards.map(({ type }) => type);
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
      pages.push(await get(pages.length * PAGE, order));
      expect(pages.length).toBeLessThan(10);
    }
    const found = people(pages.flat());
    expect(new Set(found.map(({ userid }) => userid)).size).toBe(found.length);
    expect(found.length).toBeGreaterThan(8);
    await expect(asClientReads("[Person]", found)).resolves.toEqual(found);
    expect(types(await get(5000, order))).toEqual(["ENDOFRESULTS"]);
    expect(await get(0, order)).toEqual(pages[0]);
  },
);

test("finds only whom the saved filter asks for", async () => {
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
    expect(JSON.stringify(profileDetails)).toContain('"Smoking","value":"Never"');
  }
  await client.call("filter.removeFilterOption", { id: "9", name: "smoking" });
  expect(people(await get()).length).toBeGreaterThan(found.length);
  await expect(
    client.call("filter.addFilterOption", {
      entry: { id: 9, name: "smoking", selectedOptions: ["77"] },
    }),
  ).rejects.toMatchObject({ code: 310 });
});

test("asks for a photo and an opinion until it has them", async () => {
  await client.signIn("new");
  expect(types(await get())).toEqual(expect.arrayContaining(["UPLOADPHOTO", "REVIEW"]));
  expect(types(await get(0, "hottest"))).toContain("USERBLUR");
  const portrait = await (await fetch(people(await get())[0]?.avatar?.fullUrl ?? "")).blob();
  await client.call("photo.upload", { type: "PROFILE" }, portrait);
  await client.call("search.setAppReviewCard");
  expect(types(await get())).not.toEqual(expect.arrayContaining(["UPLOADPHOTO"]));
  expect(types(await get())).not.toEqual(expect.arrayContaining(["REVIEW"]));
  expect(types(await get(0, "hottest"))).not.toContain("USERBLUR");
});
