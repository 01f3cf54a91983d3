/*
 * Runs the real presenter against a test service, with the keyboard, the position, the permissions
 * and the dialogs replaced. The tests cover cities found by text, the city found from the member's
 * position, and what happens when that position is late, fails or isn't shared. Much of this goes
 * on after a call has returned, so they wait for a state, for the page to close, or a short while
 * when nothing should happen.
 */
import { serviceForTests } from "../../api/TestService";
import { DialogFactory } from "../../controllers";
import { Permissions } from "../../core/Permissions";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { Location } from "../../model/profiles";
import { currentPosition, type Position } from "../../platform/position";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { isOwnPlace, LocationPickerPresenter, type PlaceRow } from "./LocationPickerPresenter";

jest.mock("../../platform/keyboard", () => ({ dismissScreenKeyboard() {} }));
// Jest hoists these mocks above the imports, so the presenter gets them too. Tests that need a
// position set the answer themselves.
jest.mock("../../platform/position", () => ({ currentPosition: jest.fn() }));

const UTRECHT = { latitude: 52.1, longitude: 5.1 };
/**
 * Compared by value with `toEqual`, as the presenter keeps its own constant for this row to
 * itself.
 */
const OFFER = [{ isBeingFound: false }];

beforeAll(() => TranslationHelper.start());
// Visitors look for their city before they have an account.
const service = serviceForTests(null);

/**
 * `before` is what a check finds, `afterwards` what a request leads to. The spy on the request is
 * returned so that a test can count how often the member was asked by the system.
 */
function permission(before: string, afterwards = before) {
  jest.spyOn(Permissions, "check").mockResolvedValue(before as "granted");
  return jest.spyOn(Permissions, "request").mockResolvedValue(afterwards as "granted");
}

/**
 * Makes the dialog close at once with this action; null stands for one closed without a choice.
 * The returned `show` tells how often it was opened.
 */
function answer(dialog: keyof typeof DialogFactory, action: string | null) {
  const show = jest.fn(async () => ({ action }));
  jest.spyOn(DialogFactory, dialog).mockReturnValue({ show } as never);
  return show;
}

/**
 * `leave` is the function that `start` returns; calling it is how a test leaves the page.
 */
function open() {
  const navigation = fakeNavigation();
  const onResult = jest.fn<void, [Location | null]>();
  const picker = new LocationPickerPresenter({ navigation, onResult });
  const leave = picker.start();
  return { navigation, onResult, picker, leave };
}

const isBeingFound = (row: PlaceRow) => isOwnPlace(row) && row.isBeingFound;

const namesOf = (rows: readonly PlaceRow[]) =>
  rows.map((row) => (isOwnPlace(row) ? "own place" : row.name));

const find = async (picker: LocationPickerPresenter, text: string) => {
  picker.type(text);
  await waitForState(picker, ({ isSearching }) => !isSearching);
  return namesOf(picker.state.results);
};

/**
 * Presses twice on purpose: the first press is noted before anything is awaited, so the second
 * must start no other search. `choose` can be taken off the presenter because it is an arrow
 * function.
 */
const pressOwnPlace = ({ state, choose }: LocationPickerPresenter) => {
  const [row] = state.results;
  if (row) {
    choose(row);
    choose(row);
  }
};

/**
 * Has to be set up before the press, or `goBack` may already have been called and the promise
 * would stay open.
 */
const hasLeft = ({ goBack }: ReturnType<typeof fakeNavigation>) =>
  new Promise<void>((resolve) => goBack.mockImplementation(resolve));

/**
 * For outcomes in which nothing more should happen, so that there is no state to wait for.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 50));

test("hands the chosen city over once, however often it is pressed", async () => {
  permission("denied");
  const { navigation, onResult, picker } = open();
  expect(picker.state.results).toEqual(OFFER);
  expect(await find(picker, "am")).toEqual(["Amsterdam"]);
  const [amsterdam] = picker.state.results as Location[];
  if (amsterdam) {
    picker.choose(amsterdam);
    picker.choose(amsterdam);
  }
  expect(onResult.mock.calls).toEqual([[amsterdam]]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

// Only found cities together with a granted permission stay. Without the permission, or when `xyz`
// has found nothing, the own place is offered instead.
test.each([
  ["denied", "utr", ["own place"]],
  ["granted", "utr", ["Utrecht"]],
  ["granted", "xyz", ["own place"]],
])("shows in an emptied field, with the position %s, after %j: %j", async (status, text, rows) => {
  permission(status);
  const { picker } = open();
  await find(picker, text);
  picker.type("");
  await settle();
  expect(namesOf(picker.state.results)).toEqual(rows);
});

// Finding no city is a result too: the page closes and hands over null, unlike after a failure,
// when it stays open.
test.each([
  ["the nearest city", UTRECHT, expect.objectContaining({ name: "Utrecht" })],
  ["nothing where no city is near", { latitude: 0, longitude: -30.5 }, null],
])("finds for the member's position %s", async (_, position, found) => {
  permission("granted");
  jest.mocked(currentPosition).mockResolvedValue(position);
  const { navigation, onResult, picker } = open();
  const left = hasLeft(navigation);
  pressOwnPlace(picker);
  await left;
  expect(onResult.mock.calls).toEqual([[found]]);
});

describe("a position that comes late", () => {
  let tell: (position: Position) => void;
  let fail: (error: Error) => void;
  beforeEach(() => {
    permission("granted");
    jest.mocked(currentPosition).mockReturnValue(
      new Promise((resolve, reject) => {
        // Lets the test settle the promise later. It is made once per test, so every request for
        // the position in that test awaits the same one.
        [tell, fail] = [resolve, reject];
      }),
    );
  });

  const search = async () => {
    const page = open();
    pressOwnPlace(page.picker);
    await waitForState(page.picker, ({ results }) => results.some(isBeingFound));
    return page;
  };

  // Both pages await the same position, so the single `tell` answers both: the first has dropped
  // its press by typing, the second has been left.
  test("chooses no city once the member has typed on, or has left", async () => {
    const { onResult, picker } = await search();
    picker.type("u");
    expect(picker.state.results).toEqual(OFFER);
    picker.type("");
    const { leave, onResult: onOtherResult } = await search();
    leave();
    tell(UTRECHT);
    await settle();
    expect(onResult).not.toHaveBeenCalled();
    expect(onOtherResult).not.toHaveBeenCalled();
  });

  test("is still awaited when cities for an earlier text are found meanwhile", async () => {
    const answer = await service.hold("location.suggest");
    const { onResult, picker, navigation } = open();
    picker.type("utr");
    await answer.isKept();
    pressOwnPlace(picker);
    await waitForState(picker, ({ results }) => results.some(isBeingFound));
    // The cities for `utr` arrive only now. Showing the own place as being found has ended that
    // search, so they mustn't replace the row.
    await answer.release();
    await settle();
    expect(picker.state.results.some(isBeingFound)).toBe(true);
    // On a failure the presenter types the kept text again, so the cities for `utr` come back and
    // the page stays open.
    fail(new Error("no signal"));
    await waitForState(picker, ({ results }) => namesOf(results)[0] === "Utrecht");
    expect(onResult).not.toHaveBeenCalled();
    expect(navigation.goBack).not.toHaveBeenCalled();
  });

  test("can be requested again after a failure", async () => {
    const { navigation, onResult, picker } = await search();
    fail(new Error("no signal"));
    await waitForState(picker, ({ results }) => !results.some(isBeingFound));
    expect(picker.state.results).toEqual(OFFER);
    expect(onResult).not.toHaveBeenCalled();
    // Replaces the failed promise, so the next press gets a position; it is accepted because the
    // failure has cleared the earlier press.
    jest.mocked(currentPosition).mockResolvedValue(UTRECHT);
    const left = hasLeft(navigation);
    pressOwnPlace(picker);
    await left;
    expect(onResult).toHaveBeenCalledTimes(1);
  });
});

// In the second case a request would be granted, so the count of 0 shows that declining the app's
// own dialog prevents it. A blocked permission leads straight to the hint about the settings. The
// counts stay at 1 although the row is pressed twice.
test.each([
  { before: "denied", answered: "ok", after: "denied", asked: 1, requested: 1, hinted: 1 },
  { before: "denied", answered: null, after: "granted", asked: 1, requested: 0, hinted: 0 },
  { before: "unavailable", answered: "ok", after: "blocked", asked: 1, requested: 1, hinted: 1 },
  { before: "blocked", answered: "ok", after: "granted", asked: 0, requested: 0, hinted: 1 },
])("a member who refuses to share their position gets help, and can go on: %j", async (refusal) => {
  const request = permission(refusal.before, refusal.after);
  jest.spyOn(Permissions, "canOpenSettings").mockResolvedValue(true);
  const openSettings = jest.spyOn(Permissions, "openSettings").mockResolvedValue();
  const ask = answer("createLocationPermissionRequestDialog", refusal.answered);
  const hint = answer("createLocationPermissionSettingsDialog", "settings");
  const { onResult, picker } = open();
  pressOwnPlace(picker);
  await settle();
  expect(ask).toHaveBeenCalledTimes(refusal.asked);
  expect(request).toHaveBeenCalledTimes(refusal.requested);
  expect(hint).toHaveBeenCalledTimes(refusal.hinted);
  expect(openSettings).toHaveBeenCalledTimes(refusal.hinted);
  expect(picker.state.results).toEqual(OFFER);
  expect(onResult).not.toHaveBeenCalled();
});
