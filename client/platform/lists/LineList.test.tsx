/*
 * Checks that the list reaches its new end on Android although its first scroll is cut short. The
 * heading turns off `maintainVisibleContentPosition`, so the list corrects the offset itself, at
 * once and again in the next frame. The mock limits each scroll to what counts as laid out.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { FlatList, Text } from "react-native";
import { LineList } from "./LineList";

const HEIGHT = 80;
const SEEN = 400;

test("the last rows stay in sight on Android when others come above", () => {
  jest.useFakeTimers();
  const people = Array.from({ length: 20 }, (_, place) => `Member ${place}`);
  const lengthOf = (rows: readonly string[]) => (rows.length + 1) * HEIGHT;
  const list = (rows: readonly string[]) => (
    <LineList
      rows={rows}
      lines={[
        { rows: rows.slice(0, 1), height: HEIGHT, heading: "They like you" },
        ...rows.map((row) => ({ rows: [row], height: HEIGHT })),
      ]}
      keyOf={(row) => row}
      renderLine={({ rows: [row] }) => <Text>{row}</Text>}
      moreAt={1}
      onMore={() => {}}
      isRefreshing={false}
      onRefresh={() => {}}
    />
  );
  render(list(people));

  let laidOut = lengthOf(people);
  let place = laidOut - SEEN;
  fireEvent.scroll(screen.UNSAFE_getByType(FlatList), {
    nativeEvent: { contentOffset: { y: place } },
  });
  act(() => jest.advanceTimersByTime(500));
  // Android scrolls no further than to the end of what it has laid out.
  jest.spyOn(FlatList.prototype, "scrollToOffset").mockImplementation(({ offset }) => {
    place = Math.min(offset, laidOut - SEEN);
  });
  const more = ["New", "Newer", ...people];
  screen.rerender(list(more));
  // Set only after the drawing: the scroll made during it stops at 1,680 - 400 = 1,280, and the
  // repeated one reaches 1,840 - 400 = 1,440.
  laidOut = lengthOf(more);
  act(() => jest.advanceTimersByTime(500));
  expect(place).toBe(laidOut - SEEN);
  jest.useRealTimers();
});
