type KeyOf<Row> = (row: Row) => unknown;

/**
 * The rows as they are now, in the order in which they were shown. New ones stand before them, or
 * after them if they follow the last one that was shown.
 */
export function keepPlaces<Row>(
  shown: readonly Row[],
  rows: readonly Row[],
  keyOf: KeyOf<Row>,
): readonly Row[] {
  const known = new Set(shown.map(keyOf));
  const present = new Map(rows.map((row) => [keyOf(row), row]));
  const isNew = (row: Row) => !known.has(keyOf(row));
  const end = rows.findLastIndex((row) => !isNew(row)) + 1;
  const kept = shown.flatMap((row) => present.get(keyOf(row)) ?? []);
  return [...rows.slice(0, end).filter(isNew), ...kept, ...rows.slice(end)];
}
