import { findPage } from "./findPage";

const HEIGHT = 700;

test.each<[string, index: number, moved: number, speed: number, page: number]>([
  ["hardly up", 0, -70, 0, 0],
  ["a little more", 0, -71, 0, 1],
  ["across two photos", 0, -1260, 0, 1],
  ["down", 1, 71, 0, 0],
  ["down from the first", 0, 300, 0, 0],
  ["a short flick", 0, -20, -0.6, 1],
  ["up, and flicked back", 0, -300, 0.6, 0],
  ["up from the last, hardly", 2, -10, 0, 2],
  ["up from the last, to type", 2, -11, 0, 3],
])("%s", (_name, index, moved, speed, page) => {
  expect(findPage({ index, amount: 3, height: HEIGHT, moved, speed })).toBe(page);
});
