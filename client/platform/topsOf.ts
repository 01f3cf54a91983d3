import type { Line } from "./LineList";

/** Where each line begins, and where the last one ends. */
export function topsOf(lines: readonly Pick<Line<unknown>, "height">[]): readonly number[] {
  const tops = [0];
  for (const { height } of lines) {
    tops.push((tops.at(-1) ?? 0) + height);
  }
  return tops;
}
