/** Rows that stand beside each other. */
export interface Line<Row> {
  readonly rows: readonly Row[];
  /** In points. */
  readonly height: number;
  /**
   * The name of the heading, if the line is one. A heading
   * stays in sight while the lines below it scroll by.
   */
  readonly heading?: string;
}

/** The key of its first row. A heading has its own, since the row below it may go. */
export function keyOfLine<Row>(
  { heading, rows: [first] }: Line<Row>,
  keyOf: (row: Row) => string | number,
): string {
  if (heading !== undefined) {
    return `heading ${heading}`;
  }
  return first === undefined ? "" : String(keyOf(first));
}

/** The places of the headings among the lines. */
export const headingsOf = (lines: readonly Line<unknown>[]): readonly number[] =>
  lines.flatMap(({ heading }, place) => (heading === undefined ? [] : [place]));

/** Where each line begins, and where the last one ends. `start` is where the first one begins. */
export function topsOf(
  lines: readonly Pick<Line<unknown>, "height">[],
  start = 0,
): readonly number[] {
  const tops = [start];
  for (const { height } of lines) {
    tops.push((tops.at(-1) ?? 0) + height);
  }
  return tops;
}
