import { type RefObject, useLayoutEffect, useRef } from "react";
import type { Line } from "./Line";
import type { LineListHandle } from "./LineList";

interface Layout<Row> {
  readonly rows: readonly Row[];
  readonly lines: readonly Line<Row>[];
  /** Where each line begins, and where the last one ends. */
  readonly tops: readonly number[];
}

/**
 * Finds the row that was `offset` points down in the old layout. Returns how far down it is now.
 */
function findAgain<Row>(offset: number, before: Layout<Row>, now: Layout<Row>): number | null {
  const next = before.tops.findIndex((top) => top > offset);
  const [row] = before.lines[next - 1]?.rows ?? [];
  const place = now.lines.findIndex(({ rows }) => row !== undefined && rows.includes(row));
  const [from, to] = before.tops.slice(next - 1);
  const [newFrom, newTo] = now.tops.slice(place);
  if (place < 0 || from === undefined || !to || newFrom === undefined || !newTo) {
    return null;
  }
  return newFrom + ((offset - from) / (to - from)) * (newTo - newFrom);
}

/**
 * Keeps the same rows in sight when the width of the window changes, for
 * example when the member turns the phone: all rows have other places then.
 * The result has to be called with the list's position whenever it scrolls.
 */
export function useKeptRow<Row>(
  list: RefObject<LineListHandle | null>,
  layout: Layout<Row>,
): (offset: number) => void {
  const offset = useRef(0);
  const last = useRef(layout);
  useLayoutEffect(() => {
    const before = last.current;
    last.current = layout;
    if (layout.rows.length === 0) {
      // The next rows begin at the top.
      offset.current = 0;
    }
    if (offset.current > 0 && before.rows === layout.rows && before.lines !== layout.lines) {
      const place = findAgain(offset.current, before, layout);
      if (place !== null) {
        list.current?.scrollToOffset({ offset: place, animated: false });
      }
    }
  });
  return (now) => {
    offset.current = now;
  };
}
