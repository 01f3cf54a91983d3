/**
 * The most rows in a block. A browser lays out and paints
 * a block as a whole, or skips it while it is far away.
 */
const MOST_ROWS = 12;

export interface RowBlock<Row> {
  /** The key of its first row. */
  readonly key: string;
  readonly rows: readonly Row[];
}

const isUnchanged = <Row>(rows: readonly Row[], known: readonly Row[] | undefined) =>
  known?.length === rows.length && rows.every((row, at) => row === known[at]);

/**
 * Cuts a list into blocks that stay the same when rows come at its
 * ends. A new row then only costs its own block, not the whole list.
 */
export function cutIntoBlocks<Row>(
  rows: readonly Row[],
  keyOf: (row: Row) => string,
  known: readonly RowBlock<Row>[],
): RowBlock<Row>[] {
  const knownByKey = new Map(known.map((block) => [block.key, block]));
  const cut: { key: string; rows: Row[] }[] = [];
  for (const row of rows) {
    const key = keyOf(row);
    const last = cut.at(-1);
    if (!last || last.rows.length === MOST_ROWS || knownByKey.has(key)) {
      cut.push({ key, rows: [row] });
    } else {
      last.rows.push(row);
    }
  }
  return cut.map((block) => {
    const before = knownByKey.get(block.key);
    return before && isUnchanged(block.rows, before.rows) ? before : block;
  });
}
