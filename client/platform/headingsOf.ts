import type { Line } from "./LineList";

/** The places of the headings among the lines. */
export const headingsOf = (lines: readonly Line<unknown>[]): readonly number[] =>
  lines.flatMap(({ heading }, place) => (heading === undefined ? [] : [place]));
