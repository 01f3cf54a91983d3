/*
 * Checks how a finished movement is sorted into one of four directions or none, with the same
 * thresholds for each case.
 */
import { GestureRecognizer } from "./GestureRecognizer";

const thresholds = { velocityThreshold: 0.3, directionalOffsetThreshold: 80 };

// The crooked case is mostly across, as 120 > 100, and fast enough, as 0.5 > 0.3. It fails only
// because it strays by 100, which is over 80.
test.each([
  ["down is a swipe down", { dx: 10, dy: 90, vx: 0, vy: 0.5 }, GestureRecognizer.SWIPE_DOWN],
  ["up is a swipe up", { dx: 10, dy: -90, vx: 0, vy: -0.5 }, GestureRecognizer.SWIPE_UP],
  [
    "to the left is a swipe to the left",
    { dx: -90, dy: 10, vx: -0.5, vy: 0 },
    GestureRecognizer.SWIPE_LEFT,
  ],
  [
    "to the right is a swipe to the right",
    { dx: 90, dy: 10, vx: 0.5, vy: 0 },
    GestureRecognizer.SWIPE_RIGHT,
  ],
  ["that is too slow is no swipe", { dx: 90, dy: 10, vx: 0.2, vy: 0 }, null],
  ["that is too crooked is no swipe", { dx: 120, dy: 100, vx: 0.5, vy: 0.4 }, null],
])("a movement %s", (_, movement, direction) => {
  expect(GestureRecognizer.getSwipeDirection(movement, thresholds)).toBe(direction);
});
