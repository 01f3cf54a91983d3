/*
 * Checks `findPage` row by row for a story of three photos, so index 2 is the last photo and a
 * result of 3 means the message field.
 */
import { findPage } from "./findPage";

/**
 * A tenth is 70 points, and the way must exceed it: -70 stays, -71 turns.
 */
const HEIGHT = 700;

test.each<[string, index: number, moved: number, speed: number, page: number]>([
  ["a tenth of the way up leads back to the photo", 0, -70, 0, 0],
  ["a little more leads to the next photo", 0, -71, 0, 1],
  ["a way up across two photos turns only one", 0, -1260, 0, 1],
  ["a way down leads to the photo before", 1, 71, 0, 0],
  ["a way down from the first photo leads back to it", 0, 300, 0, 0],
  ["a short flick leads to the next photo", 0, -20, -0.6, 1],
  ["a way up and a flick back leave the photo", 0, -300, 0.6, 0],
  ["a tiny way up from the last photo leads back to it", 2, -10, 0, 2],
  ["a little more there leads to the field for a comment", 2, -11, 0, 3],
])("%s", (_name, index, moved, speed, page) => {
  expect(findPage({ index, amount: 3, height: HEIGHT, moved, speed })).toBe(page);
});
