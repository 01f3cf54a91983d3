/*
 * Feeds each span from drawnNext into the next call, over 1000 equal lines. settle repeats this at
 * one position until nothing changes, while the scrolling test moves the position between calls,
 * down and back up. After each of these calls, isSeen checks that the window, clipped to the list,
 * is covered.
 */
import { drawnNext, type Span } from "./drawnLines";
import { topsOf } from "./Line";

const HEIGHT = 700;
const LINE = 100;
const tops = topsOf(Array.from({ length: 1000 }, () => ({ height: LINE })));

const isSeen = ([from, to]: Span, top: number) =>
  from * LINE <= Math.max(0, top) && to * LINE >= Math.min(top + HEIGHT, 1000 * LINE);

/** What is drawn once there is nothing left to do, and in how many steps. */
function settle(drawn: Span, top: number): readonly [Span, number] {
  let steps = 0;
  for (let last = drawn; steps < 1000; last = drawn) {
    drawn = drawnNext(drawn, tops, { top, height: HEIGHT }, false);
    expect(isSeen(drawn, top)).toBe(true);
    // drawnNext hands back the same object once nothing changes. An equal copy would keep this
    // loop going to 1000.
    if (drawn === last) {
      break;
    }
    steps++;
  }
  return [drawn, steps];
}

test("while the member reads, many screens are drawn ahead on both sides, a few lines at a time", () => {
  const [top, steps] = settle([0, 0], -120);
  expect(top).toEqual([0, 76]);
  expect(steps).toBeGreaterThan(20);
  expect(settle([0, 0], 50_000)[0]).toEqual([430, 577]);
  expect(settle([0, 0], 1000 * LINE - HEIGHT)[0]).toEqual([923, 1000]);
});

test.each<[string, number]>([
  ["slowly", 30],
  ["fast", 400],
  ["by the scroll bar", 20_000],
])("a member who scrolls %s never sees a gap, and few lines are drawn at a time", (_, distance) => {
  let drawn: Span = [0, 0];
  for (const way of [1, -1]) {
    for (let place = 0; place < 90_000; place += distance) {
      const top = way > 0 ? place : 90_000 - place;
      const before = drawn;
      drawn = drawnNext(drawn, tops, { top, height: HEIGHT }, true);
      expect(isSeen(drawn, top)).toBe(true);
      const news =
        drawn[1] -
        drawn[0] -
        Math.max(0, Math.min(drawn[1], before[1]) - Math.max(drawn[0], before[0]));
      // A jump of 20,000 lands apart from the old span, so 7 seen lines and a step of 8 make 15.
      expect(news).toBeLessThanOrEqual(16);
      // 36 kept screens on each side and the seen one hold about 73 * 7 = 511 lines.
      expect(drawn[1] - drawn[0]).toBeLessThan(600);
    }
  }
});

test("only lines that still exist are drawn after the list has become shorter or empty", () => {
  // Three tops bound two lines, and a single one none.
  expect(drawnNext([40, 90], [0, 100, 200], { top: 0, height: HEIGHT }, true)).toEqual([0, 2]);
  expect(drawnNext([40, 90], [0], { top: 0, height: HEIGHT }, false)).toEqual([0, 0]);
});
