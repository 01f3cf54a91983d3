/*
 * Checks that the answer of onAnimatedIn decides whether the heart shrinks away and reports its
 * departure.
 */
import { act, render, screen } from "@testing-library/react-native";
import { ExploreResources } from "../../ui/images/ExploreResources";
import { SuperLikeHeartAnimation } from "./SuperLikeHeartAnimation";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ["leaves by itself when its owner wants that", true, 1],
  ["stays until its owner takes it away", false, 0],
])("the heart %s", (_, leaves, departures) => {
  const onAnimatedIn = jest.fn(() => leaves);
  const onAnimatedOut = jest.fn();
  const source = ExploreResources.images.heartAnimation();
  render(
    <SuperLikeHeartAnimation
      source={source}
      onAnimatedIn={onAnimatedIn}
      onAnimatedOut={onAnimatedOut}
    />,
  );
  // Growing takes 500 ms and shrinking 200, so by 2000 a departure would have been reported; zero
  // means that none began.
  act(() => jest.advanceTimersByTime(2000));
  expect(onAnimatedIn).toHaveBeenCalledTimes(1);
  expect(onAnimatedOut).toHaveBeenCalledTimes(departures);
  // Unmounting here stops the movement before afterEach brings back real time.
  screen.unmount();
});
