/*
 * Checks that luck over a bad line is repeatable for each member, however the calls of several
 * members interleave.
 */
import { Interference } from "./Interference";

test("with the same seed, a bad line delays and loses the same calls of each member, in whatever order members call", () => {
  const luck = (callers: number[]) => {
    const interference = new Interference();
    interference.useLine({ seed: "7", delayMs: 100, lost: 0.5 });
    const calls = callers.map((id) => ({ id, luck: interference.luckOf(id, "Messages.send") }));
    // Grouping by member drops the order between members but keeps each one's own.
    return [1, 2].map((id) => calls.filter((call) => call.id === id));
  };
  const first = luck([1, 1, 1, 1, 2, 2, 2, 2]);
  expect(luck([2, 1, 2, 1, 1, 2, 1, 2])).toEqual(first);
  // Eight different results rule out that the comparison passes merely because luck is constant.
  expect(new Set(first.flat().map((call) => JSON.stringify(call.luck))).size).toBe(8);
});
