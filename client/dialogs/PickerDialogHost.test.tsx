/*
 * Drives the picker host as the app does: a LAUNCH_PICKER event opens a picker, presses on visible
 * texts operate it, and the answers given to `resolve` are compared. Every test gets a freshly
 * rendered host. `pick` has to come before `press`, and `closed` waits until the host draws
 * nothing. `answers` always points to the list of the latest `pick`.
 */
import { act, fireEvent, render, screen, waitFor } from "@testing-library/react-native";
import { EventHandler } from "../core/EventHandler";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import {
  DatePickerDialogRequest,
  MultipleChoiceInputDialogRequest,
  SingleChoiceInputDialogRequest,
} from "../model/pickers";
import { PickerDialogHost } from "./PickerDialogHost";
import type { PickerAnswer, PickerLaunch } from "./pickers/pickerAnswer";
import { ROW_HEIGHT } from "./pickers/Wheel";

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockBackKeys: (() => boolean)[] = [];
// Keeps the listeners that are registered at the moment. The returned function takes its own one
// out again, so the length shows whether the host still listens.
jest.mock("../platform/backKey", () => ({
  onBackKey: (listener: () => boolean) => {
    mockBackKeys.push(listener);
    return () => mockBackKeys.splice(mockBackKeys.indexOf(listener), 1);
  },
}));

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  render(<PickerDialogHost />);
});

const buttons = { okButton: "APPLY", cancelButton: "CANCEL" };
const options = ["Dutch", "English", "French"];
/**
 * `value` is an index into `options`, and -1 means that nothing is chosen.
 */
const singleChoice = (value: number) =>
  Object.assign(new SingleChoiceInputDialogRequest(), buttons, { title: "One", options, value });
/**
 * A `maxOptions` of 0 sets no limit: the cases below reach all three options with it.
 */
const multipleChoice = (selectedOptions: number[], maxOptions = 0) =>
  Object.assign(new MultipleChoiceInputDialogRequest(), buttons, {
    title: "Many",
    options,
    selectedOptions,
    maxOptions,
  });

/** The answer stands in `answers` once it has come. */
let answers: PickerAnswer[] = [];
/**
 * Each call has its own list, which `resolve` holds on to. An answer to an earlier picker
 * therefore can't land in the list of a later one. The wait at the end is needed because the host
 * loads the picker with a dynamic import.
 */
async function pick(dialogRequest: PickerLaunch["dialogRequest"]) {
  const own: PickerAnswer[] = [];
  const resolve = (answer: PickerAnswer) => own.push(answer);
  answers = own;
  await act(async () =>
    EventHandler.emit("LAUNCH_PICKER", { dialogRequest, resolve, reject: jest.fn() }),
  );
  await screen.findByText("APPLY");
}
const press = (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.getByText(text));
  }
};
/**
 * The host removes its layer only after the fading, so this can't be checked right after a press.
 */
const closed = () => waitFor(() => expect(screen.toJSON()).toBeNull());

// The last tap wins: French and then Dutch gives 0. Without a tap the initial value comes back,
// even -1.
test.each([
  [2, [], 2],
  [-1, [], -1],
  [2, ["French", "Dutch"], 0],
])("one option: %d, then a tap on %p, gives %d", async (value, taps, answer) => {
  await pick(singleChoice(value));
  press(...taps, "APPLY");
  expect(answers).toEqual([{ action: "POSITIVE", value: answer }]);
  await closed();
});

// Each case starts from [2, 0]. A tap on English appends 1, and one on French takes 2 out. With a
// limit of 2, English is refused until Dutch has made room, which gives [2, 1].
test.each([
  [0, [], [2, 0]],
  [0, ["English"], [2, 0, 1]],
  [0, ["French"], [0]],
  [2, ["English"], [2, 0]],
  [2, ["Dutch", "English"], [2, 1]],
])("several options, at most %d: taps on %p give %p", async (most, taps, answer) => {
  const toasts: unknown[] = [];
  const stop = EventHandler.addListener("POPUP_SHOW", (popup) => toasts.push(popup));
  const request = multipleChoice([2, 0], most);
  await pick(request);
  press(...taps, "APPLY");
  expect(answers).toEqual([{ action: "POSITIVE", value: answer }]);
  // The picker has to work on a copy: the caller's list stays as it was.
  expect(request.selectedOptions).toEqual([2, 0]);
  // Only the case with a limit of 2 and a single tap goes beyond the limit, so only that one
  // brings a toast.
  expect(toasts).toHaveLength(most === 2 && taps.length === 1 ? 1 : 0);
  stop();
  await closed();
});

test("cancel and the back key answer without a value, and so does a newer picker", async () => {
  await pick(singleChoice(1));
  // French is chosen but not applied, so the answer carries no value.
  press("French", "CANCEL");
  expect(answers).toEqual([{ action: "NEGATIVE" }]);
  // The host drops its listener as soon as it is answered, before the fading ends.
  expect(mockBackKeys).toHaveLength(0);

  await pick(singleChoice(1));
  // Kept because the next `pick` points `answers` to a new list.
  const first = answers;
  await pick(multipleChoice([]));
  expect(first).toEqual([{ action: "NEGATIVE" }]);
  // One `true` proves two things: the newer picker added no second listener, and the key press
  // counts as handled.
  await act(async () => expect(mockBackKeys.map((listener) => listener())).toEqual([true]));
  expect(answers).toEqual([{ action: "NEGATIVE" }]);
  await closed();
});

test("the date wheels answer with the date in their middle, even while they turn", async () => {
  // Noon on the 31st: the month that is turned to below has no such day.
  const date = new Date(1991, 0, 31, 12);
  const request = Object.assign(new DatePickerDialogRequest(), buttons, {
    initialTimestamp: date.getTime() / 1000,
  });
  await pick(request);
  press("APPLY");
  expect(answers).toEqual([{ action: "POSITIVE", value: date.getTime() / 1000 }]);

  await pick(request);
  const month = screen.getByText("February");
  // The event climbs from the text to the wheel that holds it. An offset of 1.2 rows counts as row
  // 1, February, and the day falls from 31 to 28.
  fireEvent.scroll(month, { nativeEvent: { contentOffset: { y: 1.2 * ROW_HEIGHT } } });
  press("APPLY");
  expect(answers).toEqual([
    { action: "POSITIVE", value: new Date(1991, 1, 28, 12).getTime() / 1000 },
  ]);
  await closed();
});

test("two date wheels that turn at the same time both count", async () => {
  const request = Object.assign(new DatePickerDialogRequest(), buttons, {
    initialTimestamp: new Date(1991, 0, 10, 12).getTime() / 1000,
  });
  await pick(request);
  const turn = (label: string, row: number) =>
    fireEvent.scroll(screen.getByText(label), {
      nativeEvent: { contentOffset: { y: row * ROW_HEIGHT } },
    });
  // Nothing is drawn between the two.
  act(() => {
    // Rows count from 0, so row 19 is the 20th and row 2 is March. Both events come before a new
    // render: a wheel that started from the last drawn date would undo the turn of the other.
    turn("22", 19);
    turn("March", 2);
  });
  press("APPLY");
  expect(answers).toEqual([
    { action: "POSITIVE", value: new Date(1991, 2, 20, 12).getTime() / 1000 },
  ]);
  await closed();
});
