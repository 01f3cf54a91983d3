/*
 * Runs an action bar and a list of selectable rows together, as they work on a page. The two
 * communicate through events on `ActionBar.STREAM`, which arrive with a delay, so a step has to
 * settle before its outcome can be checked. One log takes both the bar's events and the owner's
 * callbacks, which makes their order testable.
 */
import { Dispatcher, type Payload } from "../../core/Dispatcher";
import { EventHandler } from "../../core/EventHandler";
import { ActionBar } from "./ActionBar";
import { SelectableRows } from "./SelectableRows";

/** One event is delivered every 10 ms. */
const SETTLED_MS = 100;
const DEFAULT_TITLE = "shared.contextualactionbar_default";

/**
 * These ids differ from the places in the list on purpose: the callbacks must name a row by its
 * place, as in "2 Cas".
 */
const people = ["Ann", "Bo", "Cas"].map((name, index) => ({ name, id: `member ${index}` }));

let pressBack: () => unknown;
let bar: ActionBar;
let rows: SelectableRows<(typeof people)[number]>;
const heard: string[] = [];
const ends: (() => void)[] = [];

const settle = () => jest.advanceTimersByTime(SETTLED_MS);
const checked = () => rows.state.rows.map((row) => row.checked);
/**
 * No entries give an empty text, so an action without rows is logged as "confirm " with nothing
 * after it.
 */
const names = (entries: Payload[]) => entries.map(({ id, name }) => `${id} ${name}`).join();

/**
 * All toggles are sent before the clock moves, so their events wait in line together.
 */
function toggle(...toggles: [index: number, checked: boolean][]): void {
  for (const [index, isChecked] of toggles) {
    rows.onToggle(index, isChecked);
  }
  settle();
}

beforeEach(() => {
  jest.useFakeTimers();
  // Keeps the listener, so that a test can press the back key by calling it. Its answer tells
  // whether the press was used up: true keeps the page open.
  jest.spyOn(EventHandler, "addBackAndroidListener").mockImplementation((listener) => {
    pressBack = listener;
    return () => {};
  });
  heard.length = 0;
  bar = new ActionBar();
  rows = new SelectableRows(people, () => ({
    actionBarTitle: "title",
    onConfirm: (entries) => heard.push(`confirm ${names(entries)}`),
    onCancel: (entries) => heard.push(`cancel ${names(entries)}`),
  }));
  // Lets through only the bar's showing and hiding; other events on the stream would clutter the
  // log.
  const hear = (event: string) => {
    if (event === ActionBar.EVENT_SHOWN || event === ActionBar.EVENT_HIDDEN) {
      heard.push(event);
    }
  };
  ends.push(bar.start(), rows.start(), Dispatcher.register(ActionBar.STREAM, hear));
});
afterEach(() => {
  // `splice(0)` empties the list as it hands it over, so nothing is ended a second time after the
  // next test.
  for (const end of ends.splice(0)) {
    end();
  }
  jest.useRealTimers();
});

test("the bar counts the selected rows, and goes with the last one", () => {
  toggle([0, true]);
  expect(bar.state).toMatchObject({ show: true, itemsSelected: 1, translation: "title" });
  toggle([2, true], [0, false]);
  expect(bar.state.itemsSelected).toBe(1);
  toggle([2, false]);
  expect(bar.state).toMatchObject({ show: false, itemsSelected: 0, translation: DEFAULT_TITLE });
  expect(heard).toEqual(["shown", "hidden"]);
});

test("an action gets the selected rows by their place in the list, once", () => {
  toggle([2, true], [0, true]);
  bar.onConfirm("delete");
  // Comes before the first confirmation has settled, and must not run the action again.
  bar.onConfirm("delete");
  settle();
  // The entries come in the order in which they were selected, not in that of the list.
  expect(heard).toEqual(["shown", "confirm 2 Cas,0 Ann", "hidden"]);
  // Confirming hides the bar but leaves the rows checked, whereas the back key clears them.
  expect(checked()).toEqual([true, false, true]);
  expect(bar.state.show).toBe(false);
});

test("the back key ends a selection, and leaves the page only without one", () => {
  expect(pressBack()).toBe(false);
  toggle([1, true]);
  expect(pressBack()).toBe(true);
  settle();
  expect(heard).toEqual(["shown", "cancel 1 Bo", "hidden"]);
  expect(checked()).toEqual([false, false, false]);
  expect(pressBack()).toBe(false);
});

test("when selected rows have moved or gone, no other row is changed in their place", () => {
  toggle([0, true], [1, true]);
  // Without the second entry, "Cas" moves from place 2 to 1, which was selected. It must not
  // inherit that selection, so only "0 Ann" is confirmed.
  rows.takeItems([people[0], people[2]] as typeof people);
  settle();
  expect(checked()).toEqual([true, false]);
  bar.onConfirm("delete");
  settle();
  expect(heard).toContain("confirm 0 Ann");
});

test("one event can select all rows at once", () => {
  // Each row's own id is replaced by its place, which is what the bar hands back. Spreading the
  // array then gives one payload with the keys 0, 1 and 2.
  const entries = rows.selectAll().map((row, id) => ({ ...row, id }));
  rows.line.dispatch(ActionBar.STREAM, ActionBar.EVENT_SELECT_ALL, { ...entries });
  settle();
  expect(bar.state).toMatchObject({ itemsSelected: 3, hasAll: true });
  toggle([1, false]);
  expect(bar.state).toMatchObject({ itemsSelected: 2, hasAll: false });
  bar.onConfirm("archive");
  settle();
  expect(heard).toContain("confirm 0 Ann,2 Cas");
});

test("an entry without an id is counted, but can't be acted on", () => {
  const error = jest.spyOn(console, "error").mockImplementation();
  // The bar counts this entry but has no place to report for it. It logs an error, and the action
  // gets an empty list.
  rows.line.dispatch(ActionBar.STREAM, ActionBar.EVENT_SELECT, { name: "Ann" });
  settle();
  expect(bar.state.itemsSelected).toBe(1);
  expect(error).toHaveBeenCalledTimes(1);
  bar.onConfirm("delete");
  settle();
  expect(heard).toContain("confirm ");
});
