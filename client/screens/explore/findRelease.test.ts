/*
 * Checks `findRelease` for slow drags, flicks and right-to-left reading, with direction and reset
 * joined into one text.
 */
import { findRelease } from "./findRelease";

/**
 * An eighth is 50 points, which a slow drag must exceed: 50 comes back, 51 leaves.
 */
const WIDTH = 400;

test.each<[string, at: number, speed: number, isRtl: boolean, outcome: string]>([
  ["a slow drag by an eighth of the width lets the card come back", 50, 0.5, false, "right, back"],
  ["a little farther throws it out", 51, 0, false, "right"],
  ["a short flick throws the card out", 20, 0.6, false, "right"],
  ["a flick that ends where it began throws the card to the left", 0, 0.6, false, "left"],
  ["a short way to the left lets the card come back", -20, -0.1, false, "left, back"],
  ["a drag to the right and a flick back let the card come back", 20, -0.8, false, "right, back"],
  ["a long drag and a flick back let the card come back", 200, -0.8, false, "right, back"],
  ["a card that is let go slowly on its way back is thrown out", 200, -0.4, false, "right"],
  [
    "a drag to the left counts as one to the right where people read from the right",
    -200,
    0,
    true,
    "right",
  ],
])("%s", (_name, at, speed, isRtl, outcome) => {
  // The direction follows from the place alone, not the speed, and is set even for a card that
  // comes back. At 0 it is "left".
  const { isReset, direction } = findRelease(at, speed, WIDTH, isRtl);
  expect(`${direction}${isReset ? ", back" : ""}`).toBe(outcome);
});
