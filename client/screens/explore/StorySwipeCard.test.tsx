/*
 * Plays a finger and a button against one drawn card and checks which events it reports, and in
 * what order. `show` draws the card and returns the means to hold it, let it go or throw it by its
 * handle, while the callbacks write into one shared list. Timers are faked, so a movement ends
 * only when `pass` moves the clock on.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { Text } from "react-native";
import { State } from "react-native-gesture-handler";
import { StorySwipeCard, type StorySwipeCardHandle } from "./StorySwipeCard";

const THROW_MS = 250;

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function show() {
  const events: string[] = [];
  const handle = createRef<StorySwipeCardHandle>();
  const view = () => (
    <StorySwipeCard
      ref={handle}
      id="emma"
      isOnTop
      mayDrag
      onTouch={() => {}}
      onStartDragging={(id) => events.push(`${id} held`)}
      onSwiped={(_id, isReset, direction) => events.push(isReset ? "let go" : direction)}
      onConfirmEnded={(id) => events.push(`${id} gone`)}
      onResetEnded={(id) => events.push(`${id} back`)}
    >
      <Text>Emma</Text>
    </StorySwipeCard>
  );
  render(view());
  // Drawn twice, because only then does the view have the tag by which a gesture finds it.
  screen.rerender(view());
  let card = screen.getByText("Emma");
  // The text itself has no gesture handler, so the search climbs to the view around it that has
  // one.
  while (card.parent && !("handlerTag" in card.props)) {
    card = card.parent;
  }
  const tell = (oldState: State, state: State, translationX = 0) =>
    fireEvent(card, "gestureHandlerStateChange", {
      nativeEvent: {
        handlerTag: card.props.handlerTag,
        oldState,
        state,
        translationX,
        velocityX: 0,
      },
    });
  const hold = () => {
    tell(State.UNDETERMINED, State.BEGAN);
    tell(State.BEGAN, State.ACTIVE);
  };
  const letGo = (way: number) => tell(State.ACTIVE, State.END, way);
  return { events, handle, hold, letGo };
}

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test("a swipe is one vote, even if a button throws the card out as well", () => {
  const { events, handle, hold, letGo } = show();
  hold();
  letGo(20);
  // The card has to be back before it is held again, or "emma back" would be missing from the
  // list.
  pass(THROW_MS);
  hold();
  letGo(200);
  // The release has already set the goal to the right, so this call does nothing.
  act(() => handle.current?.swipeLeft());
  pass(THROW_MS);
  expect(events).toEqual([
    ...["emma held", "let go", "emma back"],
    ...["emma held", "right", "emma gone"],
  ]);
});

test("a finger doesn't vote on a card that a button has thrown out under it", () => {
  const { events, handle, hold, letGo } = show();
  hold();
  // The button sets the goal first. The release then only sends the card on to that goal, and
  // returns before `onSwiped` could report "right".
  act(() => handle.current?.swipeLeft());
  letGo(200);
  pass(THROW_MS);
  expect(events).toEqual(["emma held", "emma gone"]);
});
