/*
 * Checks the number beside the filters and the guard against a double tap. The number comes from
 * the shared counters slice, which the first test changes itself. The choice is read from the
 * calls of one mock that is cleared before each test.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { countersSlice } from "../../../api/store/slices";
import { SocialProfileController } from "../../../controllers";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { Counters } from "../../../model/badgeCounters";
import { InboxFilterDropdown } from "./InboxFilterDropdown";

const onFilterToggle = jest.fn();

const tell = (inboxBadge: number) =>
  act(() => countersSlice.change(Object.assign(new Counters(), { inboxBadge })));

const dropdown = (
  <InboxFilterDropdown
    show
    filters={["ALL", "ONLINE", "UNREAD"]}
    selectedFilter="UNREAD"
    onFilterToggle={onFilterToggle}
  />
);

beforeAll(() => TranslationHelper.start());
beforeEach(() => onFilterToggle.mockClear());

test("the filters show how many conversations are unread, and load the count again when it may be old", () => {
  // The slice must still be empty here: only a count that arrives after the first rendering is
  // asked for again.
  const ask = jest.spyOn(SocialProfileController, "getCounters").mockResolvedValue(null);
  render(dropdown);
  expect(ask).not.toHaveBeenCalled();
  for (const [count, text] of [
    [998, "998"],
    [999, "1.0K"],
    [1_500, "1.5K"],
  ] as const) {
    tell(count);
    expect(screen.getByText(text)).toBeTruthy();
  }
  tell(0);
  expect(screen.queryByText("0")).toBeNull();
  // Four counts came in, but only the first of them led to a request.
  expect(ask.mock.calls).toEqual([[true]]);
});

test("a double tap that opens the filters chooses none of them", () => {
  // Set before rendering, so that the wait for presses runs on the fake clock.
  jest.useFakeTimers();
  render(dropdown);
  fireEvent.press(screen.getByRole("radio", { name: /Inbox/ }));
  expect(onFilterToggle).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(400));
  fireEvent.press(screen.getByRole("radio", { name: "Online" }));
  expect(onFilterToggle.mock.calls).toEqual([[false, "ONLINE"]]);
  jest.useRealTimers();
});
