import type { Line } from "./LineList";

/** That of its first row, but for a heading, which outlives the row below it. */
export function keyOfLine<Row>(
  { heading, rows: [first] }: Line<Row>,
  keyOf: (row: Row) => string | number,
): string {
  if (heading !== undefined) {
    return `heading ${heading}`;
  }
  return first === undefined ? "" : String(keyOf(first));
}
