/*
 * Checks how `admit` sorts new people into shown and waiting, and how `reveal` moves them over.
 * Both are pure functions, so each test chains their results without a presenter or a clock.
 */
import { BoostUser } from "../../model/boosts";
import { admit, NOBODY, reveal } from "./Audience";

const people = (...ids: number[]) =>
  ids.map((userId) => Object.assign(new BoostUser(), { userId }));
const idsOf = (list: readonly BoostUser[]) => list.map(({ userId }) => userId);

test("everybody appears only once, however often the server names them", () => {
  const first = admit(NOBODY, people(1, 2, 2, 3, 4), 2);
  expect([idsOf(first.shown), idsOf(first.waiting)]).toEqual([
    [1, 2],
    [3, 4],
  ]);
  const next = admit(first, people(2, 4, 5), 0);
  expect([idsOf(next.shown), idsOf(next.waiting)]).toEqual([
    [1, 2],
    [3, 4, 5],
  ]);
  // 1 is shown already and 5 waits already, so nobody is fresh and the very same object comes
  // back, which lets callers compare by reference.
  expect(admit(next, people(1, 5), 2)).toBe(next);
});

test.each([
  { waiting: 7, secondsLeft: 100, front: [1, 90], left: 6 },
  { waiting: 10, secondsLeft: 4, front: [3, 2, 1, 90], left: 7 },
  { waiting: 3, secondsLeft: 1, front: [3, 2, 1, 90], left: 0 },
  { waiting: 3, secondsLeft: 0, front: [90, 1, 2, 3], left: 0 },
])("$waiting people appear in $secondsLeft seconds", ({ waiting, secondsLeft, front, left }) => {
  const before = admit(NOBODY, people(90), 1);
  const ids = Array.from({ length: waiting }, (_, index) => index + 1);
  // With 10 waiting and 4 seconds left, ceil(10 / 4) = 3 people move in front of 90 in reverse
  // order, and 7 stay.
  const after = reveal(admit(before, people(...ids), 0), secondsLeft);
  expect(idsOf(after.shown)).toEqual(front);
  expect(after.waiting).toHaveLength(left);
});
