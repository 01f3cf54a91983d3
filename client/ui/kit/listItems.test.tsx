/*
 * Tests how rows and cards leave a list, and how presses on their actions are reported. The
 * content that the tests render keeps the entry's event object, through which they start and stop
 * the removal as an owner would. Callbacks write to one shared log, and fake timers move the
 * animations on to an exact millisecond.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { Text } from "react-native";
import { type CardEvent, CardListItem, type CardListItemProps } from "./CardListItem";
import { ListItem, type ListItemEvent, type ListItemProps } from "./ListItem";

interface Entry {
  readonly name: string;
}

const item: Entry = { name: "Ann" };
const told: unknown[] = [];
/**
 * Filled by `renderContent`, so it can be used only after a render, and holds what the latest one
 * was given.
 */
let event: Pick<ListItemEvent<Entry> & CardEvent<Entry>, "animateDelete" | "resetAnimateDelete">;

beforeEach(() => {
  // Emptied in place, because the callbacks below write to this same array.
  told.length = 0;
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

/**
 * Wrapped in `act`, so that state changes made by the timers are applied before the next check.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const text = (words: string) => () => <Text>{words}</Text>;
const gone = ({ item: { name } }: { item: Entry }) => told.push(`${name} has gone`);

const row = (props: Partial<ListItemProps<Entry>> = {}) => (
  <ListItem
    item={item}
    renderContent={(given) => {
      event = given;
      return <Text>Content</Text>;
    }}
    {...props}
  />
);
const card = (props: Partial<CardListItemProps<Entry>> = {}) => (
  <CardListItem
    item={item}
    renderContent={(given) => {
      event = given;
      return <Text>Content</Text>;
    }}
    {...props}
  />
);

// The last column is the length of the animation, which follows the delay of 200 ms. A row is
// silent at 1199 ms and reports at 1200; a card is silent at 949 and reports at 950.
test.each<[string, () => ReactElement, ms: number]>([
  ["a row", row, 1000],
  ["a card", card, 750],
  ["a card of a strip", () => card({ horizontal: true }), 750],
])("%s tells its owner once it has left the list", (_, entry, ms) => {
  render(entry());
  act(() => event.animateDelete(gone, 200));
  pass(200 + ms - 1);
  expect(told).toEqual([]);
  pass(1);
  expect(told).toEqual(["Ann has gone"]);
  // Neither a reset nor an unmount may report an entry that has already been reported.
  act(() => event.resetAnimateDelete());
  screen.unmount();
  expect(told).toHaveLength(1);
});

test("the owner of an entry that is leaving is told even if that is stopped", () => {
  render(card());
  act(() => event.animateDelete(gone));
  // Well within the card's 750 ms, so the reset interrupts a running removal and has to report it
  // at once.
  pass(300);
  act(() => event.resetAnimateDelete());
  expect(told).toHaveLength(1);
  act(() => event.animateDelete(gone));
  screen.unmount();
  expect(told).toHaveLength(2);
  // Long enough for a timer left over from either removal to fire; the count must stay at 2.
  pass(2000);
  expect(told).toHaveLength(2);
});

test.each<[string, (onActionPress: () => void) => ReactElement]>([
  ["a row", (onActionPress) => row({ renderAction: text("Skip"), onActionPress })],
  ["a card", (onActionPress) => card({ renderAction: text("Skip"), onActionPress })],
])("%s that leaves its list can't be pressed again", (_, entry) => {
  render(
    entry(() => {
      told.push("skipped");
      event.animateDelete(gone);
    }),
  );
  // Pressed as by the keyboard, which still reaches an entry that is leaving.
  const press = () => act(() => screen.getByRole("button").props.onClick({ stopPropagation() {} }));
  // The button is looked up again for each press, so it must still be there on the second one.
  // Only the handler stays silent, as the first press has started the removal.
  press();
  press();
  expect(told).toEqual(["skipped"]);
});

test("a pressed action is reported with its place among those that are drawn", () => {
  const onActionPress = (index: number, { item: { name } }: { item: Entry }) =>
    told.push([index, name]);
  // A renderer that returns null takes no place: "second" is at index 2 of the array but is
  // reported as 1.
  render(row({ renderAction: [() => null, text("first"), text("second")], onActionPress }));
  fireEvent.press(screen.getByText("second"));
  screen.unmount();
  // One renderer may draw several actions, and each takes a place of its own: "No" is 0, "Yes" is
  // 1, null is skipped and "Later" is 2.
  const several = () => [<Text key="no">No</Text>, <Text key="yes">Yes</Text>];
  render(card({ renderAction: [several, () => null, text("Later")], onActionPress }));
  fireEvent.press(screen.getByText("Yes"));
  fireEvent.press(screen.getByText("Later"));
  expect(told).toEqual([
    [1, "Ann"],
    [1, "Ann"],
    [2, "Ann"],
  ]);
});

test("only parts that do something when they are pressed are buttons", () => {
  render(row({ renderAction: text("Action") }));
  expect(screen.queryAllByRole("button")).toEqual([]);
  // A long press alone makes the content a button, but a short press on it still reports nothing.
  screen.rerender(row({ onContentLongPress: () => told.push("long") }));
  fireEvent.press(screen.getByRole("button"));
  fireEvent(screen.getByRole("button"), "longPress");
  expect(told).toEqual(["long"]);
});
