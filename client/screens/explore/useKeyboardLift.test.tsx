/*
 * Feeds the hook with made-up keyboard events and reads where the message field comes to rest,
 * first in front, then under another page.
 */
import { act, renderHook } from "@testing-library/react-native";
import { Keyboard } from "react-native";
import { halt, type MovingValue } from "../../platform/movement";
import { useKeyboardLift } from "./useKeyboardLift";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function placeOf(value: MovingValue): number {
  let place = Number.NaN;
  halt(value, (at) => {
    place = at;
  });
  return place;
}

test("the field stays above a keyboard that grows, and doesn't move for the keyboard of a page above it", () => {
  const listen = jest.spyOn(Keyboard, "addListener");
  const { result, rerender } = renderHook(
    ({ isCovered }: { readonly isCovered: boolean }) => useKeyboardLift(50, isCovered),
    { initialProps: { isCovered: false } },
  );
  const show = (height: number) =>
    act(() => {
      // The hook subscribes once, so the first listener found serves all three heights.
      const [, tell] = listen.mock.calls.find(([event]) => event === "keyboardDidShow") ?? [];
      tell?.({ endCoordinates: { height } } as never);
      // A second outlasts the 200 ms of the lift.
      jest.advanceTimersByTime(1000);
    });
  show(300);
  const first = placeOf(result.current.field);
  show(340);
  // The field rises by the keyboard's height less a fixed part, so 340 instead of 300 puts it 40
  // higher.
  expect(placeOf(result.current.field)).toBe(first - 40);
  rerender({ isCovered: true });
  show(500);
  expect(placeOf(result.current.field)).toBe(first - 40);
});
