import type { Line } from "./LineList";

/** That of its first row. */
export function keyOfLine<Row>(
  { rows: [first] }: Line<Row>,
  keyOf: (row: Row) => string | number,
): string {
  return first === undefined ? "" : String(keyOf(first));
}
