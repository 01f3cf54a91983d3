/*
 * Checks what a save of the search filter or of an advanced option does to the screen, the server
 * and the stored search results. A save changes the slice first and is then sent, so the tests
 * hold, fail or count server calls to look at the moments in between. `beforeEach` reads the saved
 * filter, and many tests send a copy of it with another radius.
 */
import { ApiModule } from "../model/ApiModule";
import { FilterEntry, type SearchFilter } from "../model/searches";
import { SearchFilterModule } from "./SearchFilterModule";
import { SearchModule } from "./SearchModule";
import { advancedFilterSlice, ownFilterSlice, searchFilterSlice } from "./store/slices";
import { serviceForTests } from "./TestService";
import { UserModule } from "./UserModule";

const SAVE = "search.saveFilter";

const service = serviceForTests();
let filter: SearchFilter;
beforeEach(async () => {
  const saved = await SearchFilterModule.get();
  if (!saved) {
    throw new Error("No filter");
  }
  filter = saved;
});

/**
 * Only a clone is changed, so the other fields go back to the server as they were read and
 * `filter` keeps the saved radius.
 */
const within = (radius: number) => Object.assign(filter.clone(), { radius });
const shownRadius = () => searchFilterSlice.value?.radius;

test("after quick changes of the radius, the server has the last one", async () => {
  const answer = await service.hold(SAVE);
  // The three saves start without being awaited while the first answer is held. The slice must
  // show 9997 before they have ended, and the server must still get 100, 500 and 9997 in this
  // order.
  const saves = [100, 500, 9997].map((radius) => SearchFilterModule.set(within(radius)));
  expect(shownRadius()).toBe(9997);
  await answer.isKept();
  await answer.release();
  await Promise.all(saves);
  const sent = await service.paramsOf(SAVE);
  expect(sent.map((params) => params.filter)).toMatchObject([
    { radius: 100 },
    { radius: 500 },
    { radius: 9997 },
  ]);
  expect(await SearchFilterModule.get()).toMatchObject({ radius: 9997 });
});

test("a filter that the server refuses is no longer shown", async () => {
  const { radius } = filter;
  await service.fail(SAVE, { kind: "code", code: 310 });
  await expect(SearchFilterModule.set(within(9997))).rejects.toThrow();
  // The slice showed 9997 during the save and must fall back to the radius noted above. The cache
  // is written in `onSuccess` alone, which a refusal doesn't reach, so `get` gives the old radius
  // too.
  expect(shownRadius()).toBe(radius);
  expect(await SearchFilterModule.get()).toMatchObject({ radius });
});

test("a filter counts as saved if the server has it, even if its answer can't be read", async () => {
  await service.fail(SAVE, { kind: "errorPage" });
  expect(await SearchFilterModule.set(within(100))).toMatchObject({ success: true });
  expect(shownRadius()).toBe(100);

  const [entry] = (await SearchFilterModule.getAdvancedOptions()) ?? [];
  const selectedOptions = [entry?.possibleOptions?.[0]?.key ?? ""];
  const choice = Object.assign(new FilterEntry(), entry, { selectedOptions });
  await service.fail("filter.addFilterOption", { kind: "errorPage" });
  expect(await SearchFilterModule.addFilterOption(choice)).toBe(true);
  expect(advancedFilterSlice.value?.[0]).toMatchObject({ selectedOptions });
});

test("a silent server is given up after ten seconds: search, explore and the likes wait for a save", async () => {
  const requests = jest.spyOn(ApiModule, "DoRequest");
  const [entry = new FilterEntry()] = (await SearchFilterModule.getAdvancedOptions()) ?? [];
  await SearchFilterModule.set(within(100));
  await SearchFilterModule.addFilterOption(entry);
  await SearchFilterModule.removeFilterOption(entry);
  const limits = new Map(requests.mock.calls.map(([{ method }, limitMs]) => [method, limitMs]));
  for (const save of [SAVE, "filter.addFilterOption", "filter.removeFilterOption"]) {
    expect(limits.get(save)).toBe(10_000);
  }
});

test("a filter is shown while it is being saved, and the search waits for it", async () => {
  const answer = await service.hold(SAVE);
  const save = SearchFilterModule.set(within(9997));
  await answer.isKept();
  expect(await SearchFilterModule.get()).toMatchObject({ radius: 9997 });
  expect(shownRadius()).toBe(9997);

  const search = SearchModule.get(0, 52, "all", true);
  // This read gives a search that failed to wait the time to appear among the calls. Without it,
  // the next check could pass too early.
  await SearchFilterModule.getAdvancedOptions();
  expect(await service.calls()).not.toContain("search.get");
  await answer.release();
  await Promise.all([save, search]);

  await service.fail(SAVE, { kind: "drop" });
  // The catch is attached at once, because the save may reject while the search is still being
  // awaited. The search must go through all the same: `saved` waits for the end of a save, not for
  // its success.
  const failing = SearchFilterModule.set(within(100)).catch(() => null);
  await SearchModule.get(0, 52, "all", true);
  await failing;
});

test("the page for a message to many people learns of a changed filter", async () => {
  // The filter has to be read in this form first, as a save reloads it only if
  // `ownFilterSlice.last` holds something.
  expect(await UserModule.getFilter()).toMatchObject({ genderMale: true, genderFemale: true });
  // `set` doesn't wait for that reload, so the test waits for the slice itself, and watches it
  // before saving so as not to miss the change.
  const renewed = new Promise<void>((resolve) => {
    const end = ownFilterSlice.watch(() => {
      end();
      resolve();
    });
  });
  await SearchFilterModule.set(Object.assign(filter.clone(), { genderOrientation: 14 }));
  await renewed;
  expect(ownFilterSlice.last).toMatchObject({ genderMale: false, genderFemale: true });
});

test("a search that begins as soon as the filter changes uses the new one", async () => {
  let search: Promise<unknown> | null = null;
  const end = searchFilterSlice.watch(() => {
    // Should the slice change again, `??=` keeps a second search from starting. The first change
    // comes before the save is sent, yet the calls must arrive as save, then search.
    search ??= SearchModule.get(0, 52, "all", true);
  });
  const calls = await service.callsOf(async () => {
    await SearchFilterModule.set(within(100));
    await search;
  });
  expect(calls).toEqual([SAVE, "search.get"]);
  end();
});

test("a filter is shown at once, even if the saved one was never read", async () => {
  await service.signIn();
  const save = SearchFilterModule.set(within(9997));
  expect(shownRadius()).toBe(9997);
  await save;
  expect(shownRadius()).toBe(9997);
});

test("results for an old filter are neither stored nor shown, even if they come late", async () => {
  await SearchModule.get(0, 52, "all");
  expect(await service.callsOf(() => SearchModule.get(0, 52, "all"))).toEqual([]);

  const answer = await service.hold("search.get");
  // This search is asked with the old filter and answered after the new one is saved. Both orders
  // must then go to the server again: "all" because the save deleted its page, "online" because
  // the late page was not stored.
  const late = SearchModule.get(0, 52, "online");
  await answer.isKept();
  await SearchFilterModule.set(within(100));
  await answer.release();
  await late;
  const calls = await service.callsOf(async () => {
    await SearchModule.get(0, 52, "all");
    await SearchModule.get(0, 52, "online");
  });
  expect(calls).toEqual(["search.get", "search.get"]);
});

test("only the first page of results is stored, and it is deleted when a further one can't be loaded", async () => {
  await SearchModule.get(0, 52, "new");
  const further = () => SearchModule.get(52, 52, "new");
  expect(await service.callsOf(further)).toEqual(["search.get"]);
  expect(await service.callsOf(() => SearchModule.get(0, 52, "new"))).toEqual([]);
  await service.fail("search.get", { kind: "drop" });
  await expect(further()).rejects.toThrow();
  expect(await service.callsOf(() => SearchModule.get(0, 52, "new"))).toEqual(["search.get"]);
});

test("an advanced option is shown at once, and disappears if the server refuses it", async () => {
  const [entry] = (await SearchFilterModule.getAdvancedOptions()) ?? [];
  const key = entry?.possibleOptions?.[0]?.key;
  if (!entry || !key) {
    throw new Error("No choices");
  }
  const choice = Object.assign(entry.clone(), { selectedOptions: [key] });
  const shown = () => advancedFilterSlice.last?.[0]?.selectedOptions ?? [];
  const before = shown();

  await service.fail("filter.addFilterOption", { kind: "code", code: 310 });
  const refused = SearchFilterModule.addFilterOption(choice);
  expect(shown()).toEqual([key]);
  await expect(refused).rejects.toThrow();
  expect(shown()).toEqual(before);

  expect(await SearchFilterModule.addFilterOption(choice)).toBe(true);
  // A successful save deletes the stored options, so this read shows what the server has kept.
  expect((await SearchFilterModule.getAdvancedOptions())?.[0]?.selectedOptions).toEqual([key]);
  await service.fail("filter.removeFilterOption", { kind: "lost" });
  await expect(SearchFilterModule.removeFilterOption(choice)).rejects.toThrow();
  expect(shown()).toEqual([key]);
  expect(await SearchFilterModule.removeFilterOption(choice)).toBe(true);
  expect(shown()).toEqual([]);
});
