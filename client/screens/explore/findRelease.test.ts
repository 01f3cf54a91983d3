import { findRelease } from "./findRelease";

const WIDTH = 400;

test.each<[string, at: number, speed: number, isRtl: boolean, outcome: string]>([
  ["a slow drag to the very eighth", 50, 0.5, false, "right, back"],
  ["a little farther", 51, 0, false, "right"],
  ["a short flick", 20, 0.6, false, "right"],
  ["a flick that ends where it began", 0, 0.6, false, "left"],
  ["a short way to the left", -20, -0.1, false, "left, back"],
  ["dragged to the right and flicked back", 20, -0.8, false, "right, back"],
  ["dragged far and flicked back", 200, -0.8, false, "right, back"],
  ["dragged far and let go on the way back", 200, -0.4, false, "right"],
  ["to the left, read from the right", -200, 0, true, "right"],
])("%s", (_name, at, speed, isRtl, outcome) => {
  const { isReset, direction } = findRelease(at, speed, WIDTH, isRtl);
  expect(`${direction}${isReset ? ", back" : ""}`).toBe(outcome);
});
