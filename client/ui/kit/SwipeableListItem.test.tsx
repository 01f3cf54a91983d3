/*
 * Swipes a row by finger, through its handle and with the button behind it, and reads from `told`
 * which handler the owner got called. The timers are fake, so each test moves the clock itself.
 * `show` has to come before `drag`, which looks the row up on the screen.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { type ComponentProps, createRef } from "react";
import { Text } from "react-native";
import { fireGestureHandler } from "react-native-gesture-handler/jest-utils";
import { Utils } from "../../core/Utils";
import { SwipeableListItem } from "./SwipeableListItem";
import type { SwipeableHandle } from "./SwipeableRow";

const told: string[] = [];

// A width of 360 and a `responsiveness` of 20 put the threshold at 360 / 100 * 20 = 72 points.
beforeEach(() => {
  told.length = 0;
  jest.useFakeTimers();
  jest.spyOn(Utils, "deviceWidth").mockReturnValue(360);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * The async variant lets promises settle too: the row awaits the owner's handler before it sets
 * the timer for coming back.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

function show(props: Partial<ComponentProps<typeof SwipeableListItem<string>>> = {}) {
  const row = () => (
    <SwipeableListItem
      item="Sem"
      height={82}
      responsiveness={20}
      onSwipeLeftEnd={(item) => told.push(`left ${item}`)}
      onSwipeRightEnd={(item) => told.push(`right ${item}`)}
      {...props}
    >
      <Text>Sem</Text>
    </SwipeableListItem>
  );
  render(row());
  // The test events find the row by a number that it gets only when it is drawn again.
  screen.rerender(row());
}

function drag(translationX: number): void {
  const [row] = screen.UNSAFE_getAllByProps({ handlerType: "PanGestureHandler" });
  act(() => row && fireGestureHandler(row, [{ translationX: 0 }, { translationX }]));
}

// The threshold itself doesn't count: 73 is a swipe, 72 isn't.
test.each([
  ["just far enough to the right", 73, false, {}, ["right Sem"]],
  ["not quite as far", 72, false, {}, []],
  ["to the left", -73, false, {}, ["left Sem"]],
  ["to a side that is closed", 200, false, { swipeRightEnabled: false }, []],
  ["to the right where that is backwards", 73, true, {}, ["left Sem"]],
])(
  "a row reports a drag if it is allowed and far enough: %s",
  async (_, way, isRtl, props, expected) => {
    jest.spyOn(Utils, "isRtl").mockReturnValue(isRtl);
    show(props);
    drag(way);
    // A flight started by finger takes 350 ms, and the handler is called 100 ms later: at 450, not
    // at 449.
    await pass(449);
    expect(told).toEqual([]);
    await pass(1);
    expect(told).toEqual(expected);
  },
);

test("a row can be swiped again only when the work of the last swipe has ended", async () => {
  let end = () => {};
  const ref = createRef<SwipeableHandle>();
  const onSwipeRightEnd = () => {
    told.push("yes");
    return new Promise<void>((resolve) => {
      end = resolve;
    });
  };
  // `swipeEnabled` stops fingers only; the handle still works.
  show({ ref, onSwipeRightEnd, swipeEnabled: false });
  act(() => ref.current?.swipeRight());
  act(() => ref.current?.swipeLeft());
  // The handler runs after 400 + 100 ms, but its promise stays open, so the row still counts as
  // away and ignores both swipes to the left.
  await pass(5_000);
  act(() => ref.current?.swipeLeft());
  await pass(5_000);
  expect(told).toEqual(["yes"]);

  // Now the row waits 100 ms and unfolds for 250 ms, which fits into the next second.
  end();
  await pass(1_000);
  act(() => ref.current?.swipeLeft());
  await pass(500);
  expect(told).toEqual(["yes", "left Sem"]);
});

test("VoiceOver presses the button behind the row, although the row covers it", async () => {
  show({ swipeLeftLabel: "Unblock Sem" });
  // An iPhone that isn't told of such a press touches the row instead.
  fireEvent(screen.getByRole("button", { name: "Unblock Sem" }), "accessibilityTap");
  await pass(500);
  expect(told).toEqual(["left Sem"]);
});

test("a swipe has its effect even if the member leaves the screen at once", async () => {
  show();
  drag(100);
  // Unmounting doesn't clear the row's timer, so the handler is still called.
  screen.unmount();
  await pass(500);
  expect(told).toEqual(["right Sem"]);
});
