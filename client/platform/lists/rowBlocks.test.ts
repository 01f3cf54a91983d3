/*
 * Cuts 10,000 rows once, then cuts changed lists against those known blocks, checking that no row
 * is lost or reordered and, by identity, which block objects are reused.
 */
import { cutIntoBlocks } from "./rowBlocks";

interface Row {
  readonly id: number;
}

const keyOf = ({ id }: Row) => String(id);
const rowsFrom = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, at) => ({ id: from + at }));

test("only the blocks in which rows come, change or go are made anew", () => {
  const rows = rowsFrom(1000, 11_000);
  const known = cutIntoBlocks(rows, keyOf, []);
  const isKnown = (list: readonly Row[]) => {
    const blocks = cutIntoBlocks(list, keyOf, known);
    expect(blocks.flatMap((block) => block.rows)).toEqual(list);
    return blocks.map((block) => known.includes(block));
  };
  const isNew = (isOld: boolean) => !isOld;

  expect(isKnown(rows).filter(isNew)).toEqual([]);
  expect(isKnown([...rows, { id: 11_000 }]).filter(isNew)).toEqual([false]);
  // The 15 older rows make blocks of 12 and 3, since the known key 1000 begins its own block.
  expect(isKnown([...rowsFrom(985, 1000), ...rows]).slice(0, 3)).toEqual([false, false, true]);
  // The key stays the same, but rows are compared by identity.
  expect(isKnown(rows.with(5000, { id: 6000 })).filter(isNew)).toEqual([false]);
  expect(isKnown(rows.filter(({ id }) => id !== 1020)).filter(isNew).length).toBeLessThan(3);
});
