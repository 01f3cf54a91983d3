import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { State } from "react-native-gesture-handler";
import { fireGestureHandler } from "react-native-gesture-handler/jest-utils";
import { DragView } from "./DragView";
import { MovingValue, run } from "./movement";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const events: string[] = [];
beforeEach(() => {
  events.length = 0;
});

function show(offset: MovingValue) {
  const view = () => (
    <DragView
      aria-label="Card"
      axis="x"
      offset={offset}
      start={5}
      onStart={() => events.push("start")}
      onRelease={(at, speed) => events.push(`release at ${at}, ${speed}`)}
      onCancel={() => events.push("cancel")}
    />
  );
  render(view());
  // Only the second drawing gives the view its `handlerTag`, which events need to reach it.
  screen.rerender(view());
  return screen.getByLabelText("Card");
}

const drag = (view: ReturnType<typeof show>, translationX: number, end: State = State.END) =>
  act(() =>
    fireGestureHandler(view, [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationX: 0 },
      { state: end, translationX, velocityX: 700 },
    ]),
  );

/** The library's own helper can only simulate drags, not a mere touch. */
const touch = (view: ReturnType<typeof show>, oldState: State, state: State) =>
  fireEvent(view, "gestureHandlerStateChange", {
    nativeEvent: { handlerTag: view.props.handlerTag, oldState, state },
  });

test("tells where the finger has left the view, even after several drags", () => {
  const view = show(new MovingValue(0));
  drag(view, 60);
  drag(view, -20);
  drag(view, 10, State.CANCELLED);
  expect(events).toEqual([
    "start",
    "release at 60, 0.7",
    "start",
    "release at 40, 0.7",
    "start",
    "cancel",
  ]);
});

test("a movement goes on after a touch without a drag", () => {
  const offset = new MovingValue(0);
  const view = show(offset);
  act(() => {
    run(offset, { to: 300, ms: 250 }, () => events.push("arrived"));
    touch(view, State.UNDETERMINED, State.BEGAN);
    touch(view, State.BEGAN, State.FAILED);
    jest.advanceTimersByTime(1000);
  });
  expect(events).toEqual(["arrived"]);
});
