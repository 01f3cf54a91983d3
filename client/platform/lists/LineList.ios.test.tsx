/*
 * Checks on an iPhone that the member's place is kept when rows come or go above it.
 * `scrollToOffset` is replaced by a spy, so nothing really moves: positions enter only through
 * `scroll` or the ref, and corrections are read from the spy's calls. Fake timers decide when the
 * list comes to rest.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { FlatList, Text } from "react-native";
import { LineList, type LineListHandle } from "./LineList";

const HEIGHT = 80;
const keyOf = (row: string) => row;
const renderLine = ({ rows: [row] }: { readonly rows: readonly string[] }) => <Text>{row}</Text>;
const people = Array.from({ length: 50 }, (_, place) => `Member ${place}`);

const scrolledTo = jest.spyOn(FlatList.prototype, "scrollToOffset").mockReturnValue(undefined);
beforeEach(() => {
  scrolledTo.mockClear();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const ref = createRef<LineListHandle>();

function list(rows: readonly string[]) {
  return (
    <LineList
      ref={ref}
      rows={rows}
      lines={rows.map((row) => ({ rows: [row], height: HEIGHT }))}
      {...{ keyOf, renderLine }}
      moreAt={1}
      onMore={() => {}}
      isRefreshing={false}
      onRefresh={() => {}}
    />
  );
}

/**
 * The first row of the data handed to `FlatList`, which tells whether the list has taken over the
 * new rows yet.
 */
const drawn = () => screen.UNSAFE_getByType(FlatList).props.data?.[0].rows[0];
const scroll = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(FlatList), { nativeEvent: { contentOffset: { y } } });
const rest = () => act(() => jest.advanceTimersByTime(500));

test("rows in sight stay there when others come above, but a moving list comes to rest first", () => {
  render(list(people));
  scroll(1_010);
  screen.rerender(list(["New", ...people]));
  expect(drawn()).toBe("Member 0");
  rest();
  expect(drawn()).toBe("New");
  // One row of 80 points came above, so 1,010 becomes 1,090. Taking it away again leads back to
  // 1,010, without a wait since the list is at rest.
  expect(scrolledTo.mock.calls).toEqual([[{ offset: 1_090, animated: false }]]);

  screen.rerender(list(["New", ...people, "Older"]));
  screen.rerender(list([...people, "Older"]));
  expect(scrolledTo.mock.lastCall).toEqual([{ offset: 1_010, animated: false }]);
  // The member has swiped a row away, and scrolls on.
  scroll(1_200);
  screen.rerender(list([...people.slice(1), "Older"]));
  rest();
  expect(drawn()).toBe("Member 1");
  expect(scrolledTo).toHaveBeenCalledTimes(2);
});

test("a member who is led to the top sees the new rows there", () => {
  render(list(people));
  scroll(1_010);
  rest();
  // The spy causes no scroll event, so the list has to note offset 0 from this call itself.
  act(() => ref.current?.scrollToOffset({ offset: 0, animated: false }));
  screen.rerender(list(["New", ...people]));
  expect(drawn()).toBe("New");
  expect(scrolledTo.mock.calls).toEqual([[{ offset: 0, animated: false }]]);
});
