/*
 * Tests how the filter row opens a picker and what it reports back. A listener stands in for the
 * screen that would show the picker: it stores each launch, and the test settles it by calling
 * that launch's own `resolve` or `reject`. Each test renders, presses, answers and then presses
 * again, to see that the row can open another picker.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import type { AppEvents } from "../../core/AppEvents";
import { EventHandler } from "../../core/EventHandler";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { FilterRow } from "./FilterRow";

type Launch = AppEvents["LAUNCH_PICKER"];

const filters = [
  { key: "all", translation: "All" },
  { key: "new", translation: "New" },
];
const onFilterToggle = jest.fn();
let launches: Launch[];

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  launches = [];
  onFilterToggle.mockClear();
});

/**
 * Registered once for the whole file, so the array is replaced before each test while the listener
 * stays. The returned function removes it at the end.
 */
const stop = EventHandler.addListener("LAUNCH_PICKER", (launch) => {
  if (launch) {
    launches.push(launch);
  }
});
afterAll(stop);

const press = () => fireEvent.press(screen.getByRole("button"));
/**
 * Answers the latest launch. The asynchronous `act` lets the row's code after its `await` run
 * before the test goes on.
 */
const answer = (value: Parameters<Launch["resolve"]>[0]) =>
  act(async () => launches.at(-1)?.resolve(value));

test.each([
  ["another filter", { action: "POSITIVE", value: 0 }, [[null, "all"]]],
  ["the same filter", { action: "POSITIVE", value: 1 }, [[null, "new"]]],
  ["no filter", { action: "POSITIVE", value: -1 }, []],
  ["a filter that isn't there", { action: "POSITIVE", value: 2 }, []],
  ["cancel", { action: "NEGATIVE" }, []],
] as const)(
  "the row reports a choice only if there is such a filter: %s",
  async (_, given, told) => {
    render(<FilterRow filters={filters} selectedFilter="new" onFilterToggle={onFilterToggle} />);
    press();
    // The first picker is still unanswered, so this press must add no second launch.
    press();
    expect(launches.map(({ dialogRequest }) => dialogRequest)).toEqual([
      expect.objectContaining({ options: ["All", "New"], value: 1, okButton: "APPLY" }),
    ]);
    await answer(given);
    expect(onFilterToggle.mock.calls).toEqual(told);
    press();
    expect(launches).toHaveLength(2);
  },
);

test("a picker that fails leaves the row usable, and an unknown filter leaves it empty", async () => {
  const logged = jest.spyOn(console, "error").mockImplementation(() => {});
  render(<FilterRow filters={filters} selectedFilter="old" onFilterToggle={onFilterToggle} />);
  press();
  await act(async () => launches[0]?.reject(new Error("Broken")));
  press();
  // No filter has the key "old", so the picker opens with -1, which is no choice at all.
  expect(launches[1]?.dialogRequest).toMatchObject({ value: -1 });
  expect(logged).toHaveBeenCalledWith("error in finding filter by key old");
  logged.mockRestore();
});
