/*
 * Sends made-up gestures to `Tabs` and notes the page after each. The swipes build on one another,
 * so their order matters.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { State } from "react-native-gesture-handler";
import { fireGestureHandler } from "react-native-gesture-handler/jest-utils";
import { Tabs } from "./Tabs";

const WIDTH = 300;

const tabs = ["All", "Online", "New"].map((name) => ({
  name,
  title: name,
  page: <Text>{name}</Text>,
}));

/**
 * `getByText` throws if several texts match, so this works only while a single page can be found.
 */
const shown = () => String(screen.getByText(/./).children[0]);

/** The view that the finger moves. */
function findRow() {
  // Climbs from the text to the nearest view with a `handlerTag`, since the gesture has to be
  // fired at that one.
  let view = screen.getByText(/./);
  while (view.parent && view.props.handlerTag === undefined) {
    view = view.parent;
  }
  return view;
}

const swipe = (translationX: number, velocityX: number) =>
  act(() =>
    fireGestureHandler(findRow(), [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationX: 0 },
      { state: State.END, translationX, velocityX },
    ]),
  );

test("a swipe leads to the next page, and a short slow one back", () => {
  jest.useFakeTimers();
  render(<Tabs tabs={tabs} />);
  fireEvent(screen.getByText("All"), "layout", { nativeEvent: { layout: { width: WIDTH } } });
  // Pairs of distance and speed, starting from "All". A third of the width, 100 of 300, springs
  // back when slow but turns the page at a speed of -500. The last swipe goes right, from "New"
  // back to "Online".
  const way = [
    [-WIDTH / 3, 0],
    [-WIDTH / 3, -500],
    [-2 * WIDTH, -3000],
    [WIDTH, 0],
  ].map(([distance = 0, speed = 0]) => {
    swipe(distance, speed);
    // The page has to settle before it is read and swiped again.
    act(() => jest.runOnlyPendingTimers());
    return shown();
  });
  expect(way).toEqual(["All", "Online", "New", "Online"]);
  jest.useRealTimers();
});
