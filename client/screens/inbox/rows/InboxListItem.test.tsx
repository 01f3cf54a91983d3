/*
 * Draws single inbox rows and checks them by what a screen reader is told and what a press sets
 * off. The show function builds a thread with its person, renders the row and returns the handlers
 * to look at. Time stands still at a fixed moment, so that ages can be compared as text and move
 * only when a test advances the clock.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { XSellFrame } from "../../../model/crossSells";
import { InboxFilter, InboxThread } from "../../../model/inboxes";
import { Person } from "../../../model/members";
import { inviteToPartner } from "../../common/inviteToPartner";
import { InboxListItem } from "./InboxListItem";

// A press on the ring is only recorded here; the real invitation would lead out of the row.
jest.mock("../../common/inviteToPartner", () => ({ inviteToPartner: jest.fn(async () => false) }));

const NOW_S = 1_700_000_000;
const MINUTE_S = 60;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  // The fake clock counts in milliseconds, while a thread's date is in seconds, hence the factor.
  jest.useFakeTimers({ now: NOW_S * 1000 });
});
afterEach(() => jest.useRealTimers());

function show(
  fields: Partial<InboxThread>,
  person: Partial<Person>,
  filterType: InboxFilter = InboxFilter.ALL,
) {
  // The given fields come after the defaults, so a case can also take a value away, as with an age
  // of null.
  const otheruser = Object.assign(new Person(), { firstName: "Anna", age: 28, ...person });
  const date = String(NOW_S - 5 * MINUTE_S);
  const item = Object.assign(new InboxThread(), { date, message: "Hi", ...fields, otheruser });
  const onPress = jest.fn();
  const onDelete = jest.fn();
  render(
    <InboxListItem item={item} filterType={filterType} onPress={onPress} onDelete={onDelete} />,
  );
  return { item, onPress, onDelete };
}

const names = () => screen.getAllByRole("button").map(({ props }) => props.accessibilityLabel);

// A pending message hides the text: "Hi" gives way to "Delivery pending". The help desk goes by
// its own name, and its age and match are left out even when they are set.
test.each<[Partial<InboxThread>, Partial<Person>, string]>([
  [{}, {}, "Anna, 28, Hi, 5 minutes ago"],
  [{ unread: true }, { isOnline: true }, "Anna, 28, Unread, Online, Hi, 5 minutes ago"],
  [{}, { ismatch: true }, "Anna, 28, Matched, Hi, 5 minutes ago"],
  [{ message: "&lt;3 you" }, { age: null }, "Anna, ❤️ you, 5 minutes ago"],
  [
    { isPending: true, premium: true, isFavorite: true },
    {},
    "Anna, 28, Favourites, Delivery pending, 5 minutes ago",
  ],
  [{ message: null }, { isHelpdesk: true, ismatch: true }, "Team Vandu, 5 minutes ago"],
])("a row says all that it shows: %j %j", (fields, person, expected) => {
  show(fields, person);
  // The button for removal names the person without the age: of "Anna, 28, Hi" only "Anna" is
  // used.
  const [who] = expected.split(",");
  expect(names()).toEqual([expected, expect.stringContaining(`Archive conversation: ${who}`)]);
});

test.each([
  [InboxFilter.ALL, "archive"],
  [InboxFilter.ARCHIVED, "delete"],
] as const)("a button does the same as a swipe under %s", async (filter, way) => {
  const { item, onDelete } = show({}, {}, filter);
  fireEvent.press(screen.getByRole("button", { name: new RegExp(way, "i") }));
  // Timers stand still under the fake clock, so those that run between the press and onDelete get
  // a second to finish.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(onDelete.mock.calls).toEqual([[item, way]]);
});

test("a press on the ring of a sibling service invites there, and one beside it opens the row", () => {
  const frame = { enabled: true, id: 1, name: "Qel" };
  const { item, onPress } = show({}, { xSellFrame: Object.assign(new XSellFrame(), frame) });
  fireEvent.press(screen.getByRole("button", { name: "Find me on Qel!" }));
  expect(inviteToPartner).toHaveBeenCalledWith(item.otheruser, "inbox");
  expect(onPress).not.toHaveBeenCalled();
  // The text has no handler of its own; the press rises to the row around it.
  fireEvent.press(screen.getByText("Hi"));
  expect(onPress).toHaveBeenCalledWith(item);
});

test("the age of the last message stays true while the inbox is open", async () => {
  show({}, {});
  expect(screen.getByText("5 min")).toBeTruthy();
  // No new props arrive in these two minutes, and a memoised row wouldn't be drawn again by
  // itself. Both the short age and the spoken label must move from 5 to 7.
  await act(() => jest.advanceTimersByTimeAsync(2 * MINUTE_S * 1000));
  expect(screen.getByText("7 min")).toBeTruthy();
  expect(names()[0]).toContain("7 minutes ago");
});
