/*
 * Drives the presenter of the search filter against a test service, and compares what the slices
 * hold with what was sent. Before each test a new member starts and both filters are loaded,
 * because a choice made while the slice is empty saves nothing. The choosing methods return before
 * their save has ended, so the tests wait for `SearchFilterModule.saved()` before they look at the
 * outcome.
 */
import { callServer } from "../../../api/callServer";
import { SearchFilterModule } from "../../../api/SearchFilterModule";
import { advancedFilterSlice, searchFilterSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Location } from "../../../model/profiles";
import { GenericApiSuccessResponse } from "../../../model/results";
import { SearchFilter } from "../../../model/searches";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { SearchOptionsPresenter } from "./SearchOptionsPresenter";

const SAVE = "search.saveFilter";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());
let member: TestMember;
let navigation: ReturnType<typeof fakeNavigation>;
let options: SearchOptionsPresenter;
beforeEach(async () => {
  member = new TestMember();
  navigation = fakeNavigation();
  options = new SearchOptionsPresenter(navigation);
  await Promise.all([SearchFilterModule.get(), SearchFilterModule.getAdvancedOptions()]);
});
afterEach(() => member.leave());

test("each choice is saved on top of the ones before it", async () => {
  // One entry answers one picker, in order. The null is the second language picker, closed without
  // a choice.
  member.picks = [["Make friends"], ["French", "Dutch"], null];
  // With the first answer held back, the later choices can't wait for the server: each has to
  // build on the slice, which already holds the ones before.
  const answer = await service.hold(SAVE);
  options.chooseGender("14");
  options.chooseAges(25, 35);
  options.chooseDistance([100]);
  // The second call comes while the first is still running and opens no picker, or it would take
  // the languages meant for the next one.
  await Promise.all([options.chooseHereTo(), options.chooseHereTo()]);
  await options.chooseLanguages();
  await options.chooseLanguages();
  options.openLocationPicker();
  const [, picker] = navigation.navigate.mock.calls[0] ?? [];
  const { onResult } = picker as unknown as { onResult(location: Location | null): void };
  onResult(null);
  onResult(Object.assign(new Location(), { locationId: 2, name: "Rotterdam" }));

  // "14" stands for women, so `gendersOf` sets all three gender fields. "Make friends" is saved as
  // its number, 3.
  const wanted = {
    genderOrientation: 14,
    genderMale: false,
    genderFemale: true,
    minAge: 25,
    maxAge: 35,
    radius: 100,
    hereTo: 3,
    language: { selectedOptions: ["fr", "nl"] },
    location: { locationId: 2 },
  };
  expect(searchFilterSlice.last).toMatchObject(wanted);
  await answer.release();
  await SearchFilterModule.saved();
  const sent = await service.paramsOf(SAVE);
  // Gender, ages, distance, purpose, languages and location make six. The second press, the
  // cancelled languages and the null location send nothing.
  expect(sent).toHaveLength(6);
  expect(sent.at(-1)?.filter).toMatchObject(wanted);
  // The languages are sorted by name, so French and Dutch stand at positions 2 and 0. The last
  // picker already shows them as chosen, although the server has not answered yet.
  expect(member.pickers).toMatchObject([
    { options: ["Chat", "Make friends", "Date"], value: 2 },
    { options: ["Dutch", "English", "French", "German"], selectedOptions: [] },
    { selectedOptions: [2, 0] },
  ]);
});

test("a choice from another device is shown, and stays with the next choice here", async () => {
  const filter = Object.assign(new SearchFilter(), searchFilterSlice.last, { radius: 50 });
  await callServer({
    method: SAVE,
    returns: GenericApiSuccessResponse,
    types: { filter: SearchFilter },
    params: { filter },
  });
  // The watcher has to be there before `start()` sets off the reading, or the change could be
  // missed. It ends itself at the first change.
  const renewed = new Promise<void>((resolve) => {
    const end = searchFilterSlice.watch(() => {
      end();
      resolve();
    });
  });
  const leave = options.start();
  // A choice made before this would clone the old filter, and saving that whole would undo the
  // radius of 50.
  await renewed;
  options.chooseAges(25, 35);
  await SearchFilterModule.saved();
  expect(await SearchFilterModule.get(true)).toMatchObject({ radius: 50, minAge: 25 });
  leave();
});

test("a slider goes back when its value can't be saved, and the member is told once", async () => {
  const radius = searchFilterSlice.last?.radius;
  await service.fail(SAVE, { kind: "lost" }, 3);
  // All three saves begin before one of them can fail. By then `newest` is the filter with 25, so
  // the failures of 100 and 50 are only logged.
  for (const distance of [100, 50, 25]) {
    options.chooseDistance([distance]);
  }
  await SearchFilterModule.saved();
  // Back to the value from before the first step, not to 100 or 50, which were never saved either.
  expect(searchFilterSlice.last?.radius).toBe(radius);
  expect(member.toasts).toHaveLength(1);
});

test("a double press removes one advanced filter, not also the next one", async () => {
  const entries = advancedFilterSlice.last?.slice(0, 2) ?? [];
  for (const entry of entries) {
    const selectedOptions = [entry.possibleOptions?.[0]?.key ?? ""];
    await SearchFilterModule.addFilterOption(Object.assign(entry.clone(), { selectedOptions }));
  }
  const count = () =>
    advancedFilterSlice.last?.filter(({ selectedOptions }) => selectedOptions?.length).length;
  expect(count()).toBe(2);
  // Two different entries within 250 ms are what a double press gives once the next filter has
  // moved up. The debounce runs the first call at once and drops the second, so one filter stays.
  for (const entry of entries) {
    options.removeAdvancedFilter(entry);
  }
  await SearchFilterModule.saved();
  expect(count()).toBe(1);
});
