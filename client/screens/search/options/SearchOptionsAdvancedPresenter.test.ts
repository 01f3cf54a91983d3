/*
 * Tests how the page of further filters saves a choice and when it goes back. Each test sets what
 * the member will pick, calls choose with an entry, and then looks at the requests sent, the
 * toasts, the stored entries or the navigation. The filters are loaded before each test, since
 * entryOf reads them from the slice.
 */
import { SearchFilterModule } from "../../../api/SearchFilterModule";
import { advancedFilterSlice } from "../../../api/store/slices";
import { serviceForTests } from "../../../api/TestService";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { FilterEntry } from "../../../model/searches";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { waitForState } from "../../waitForState";
import { SearchOptionsAdvancedPresenter } from "./SearchOptionsAdvancedPresenter";

const ADD = "filter.addFilterOption";

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());
let member: TestMember;
let navigation: ReturnType<typeof fakeNavigation>;
let advanced: SearchOptionsAdvancedPresenter;
let end: () => void;
beforeEach(async () => {
  member = new TestMember();
  navigation = fakeNavigation();
  advanced = new SearchOptionsAdvancedPresenter(navigation);
  end = advanced.start();
  await SearchFilterModule.getAdvancedOptions();
});
afterEach(() => {
  // The last test has called end already, so a second call must do no harm.
  end();
  member.leave();
});

/**
 * An unknown name gives an empty entry instead of undefined.
 */
const entryOf = (name: string) =>
  advancedFilterSlice.last?.find((entry) => entry.name === name) ?? new FilterEntry();
const chosenIn = (name: string) => entryOf(name).selectedOptions ?? [];

// The columns are the options chosen before, the labels picked, and the ids that should be sent. A
// null among the picks is a dismissed dialog. In the last column null means that nothing is sent,
// while an empty list is a choice that was cleared and has to be saved.
test.each([
  ["several options", "education", ["1"], ["University", "School"], ["3", "1"]],
  ["none any longer", "education", ["1"], [], []],
  ["the same in another order", "education", ["1", "3"], ["University", "School"], null],
  ["nothing, since it was dismissed", "education", ["1"], null, null],
  ["one option", "smoking", [], ["Never"], ["1"]],
  ["one option without naming it", "smoking", [], [], null],
])("saves only what has changed: %s", async (_, name, selectedOptions, picked, saved) => {
  member.picks = [picked];
  // Works on a clone, so the entry in the slice keeps its own options.
  const entry = Object.assign(entryOf(name).clone(), { selectedOptions });
  // The second call starts while the first is under way, as with a double press, and must not lead
  // to a second request or a second step back.
  await Promise.all([advanced.choose(entry), advanced.choose(entry)]);
  const sent = await service.paramsOf(ADD);
  expect(sent.map((params) => params.entry)).toMatchObject(
    saved ? [{ selectedOptions: saved }] : [],
  );
  expect(navigation.goBack).toHaveBeenCalledTimes(saved ? 1 : 0);
});

test("a page whose choice couldn't be saved stays open and says so", async () => {
  // One pick for each of the two calls of choose: the first fails to save, the second succeeds.
  member.picks = [["School"], ["School"]];
  await service.fail(ADD, { kind: "lost" });
  await advanced.choose(entryOf("education"));
  expect(member.toasts).toHaveLength(1);
  expect(chosenIn("education")).toEqual([]);
  expect(navigation.goBack).not.toHaveBeenCalled();
  await advanced.choose(entryOf("education"));
  expect(chosenIn("education")).toEqual(["1"]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test("members who have gone back already go back no further, but hear of a failure", async () => {
  member.picks = [["School"]];
  await service.fail(ADD, { kind: "code", code: 310 });
  advanced.choose(entryOf("education"));
  // The order matters: the save has to be under way before the page ends, and the failure has to
  // come in after that.
  await waitForState(advanced, ({ savingId }) => savingId !== null);
  end();
  await SearchFilterModule.saved();
  expect(member.toasts).toHaveLength(1);
  expect(navigation.goBack).not.toHaveBeenCalled();
});
