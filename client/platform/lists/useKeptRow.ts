import { useLayoutEffect, useRef, useState } from "react";
import type { Line } from "./Line";

/** After this time without scrolling, the list is taken to rest. */
const REST_MS = 100;

interface Layout<Row> {
  readonly rows: readonly Row[];
  readonly lines: readonly Line<Row>[];
  /** Where each line begins, and where the last one ends. */
  readonly tops: readonly number[];
}

interface Options<Row> {
  readonly keyOf: (row: Row) => string | number;
  /** Whether the list itself keeps the rows in sight when others come or go above them. */
  readonly isSteady: boolean;
}

/**
 * Finds the row that was `offset` points down in the old layout. Returns how far down it is now.
 */
function findAgain<Row>(
  offset: number,
  before: Layout<Row>,
  now: Layout<Row>,
  keyOf: (row: Row) => string | number,
): number | null {
  const isRow = ({ heading }: Line<Row>) => heading === undefined;
  const old = before.lines.findIndex(
    (line, place) => isRow(line) && (before.tops[place + 1] ?? 0) > offset,
  );
  const keys = before.lines[old]?.rows.slice(0, 1).map(keyOf) ?? [];
  const place = now.lines.findIndex(
    (line) => isRow(line) && line.rows.some((row) => keys.includes(keyOf(row))),
  );
  const [from, to] = before.tops.slice(old);
  const [newFrom, newTo] = now.tops.slice(place);
  if (place < 0 || from === undefined || !to || newFrom === undefined || !newTo) {
    return null;
  }
  return newFrom + ((offset - from) / (to - from)) * (newTo - newFrom);
}

/**
 * Keeps the same rows in sight when they get other places: when the width of the window changes,
 * for example since the member turns the phone, and when rows come or go above. Returns what the
 * list has to draw, and a function to call with the list's position whenever it scrolls.
 */
export function useKeptRow<Row, Own extends Layout<Row>>(
  scrollTo: (offset: number) => void,
  layout: Own,
  { keyOf, isSteady }: Options<Row>,
): readonly [drawn: Own, onScroll: (offset: number) => void] {
  const offset = useRef(0);
  const scrolledAt = useRef(Number.NEGATIVE_INFINITY);
  const last = useRef(layout);
  const [, lookAgain] = useState({});

  const before = last.current;
  const isAway = offset.current > (before.tops[0] ?? 0);
  const hasMoved = isSteady
    ? before.rows === layout.rows && before.lines !== layout.lines
    : before.tops !== layout.tops;
  const place = isAway && hasMoved ? findAgain(offset.current, before, layout, keyOf) : null;
  const way = place === null ? 0 : place - offset.current;
  const isMoving =
    !isSteady && before.rows !== layout.rows && performance.now() - scrolledAt.current < REST_MS;
  // Its position can't be set while the list moves: that would stop it, some way back. So new rows
  // wait. A row that goes meanwhile was swiped away, and takes up no room any more.
  const mustWait = isMoving && way >= 1;
  const mustScroll = !isMoving && Math.abs(way) >= 1;
  const drawn = mustWait ? before : layout;

  useLayoutEffect(() => {
    last.current = drawn;
    if (mustWait) {
      const rest = setTimeout(() => lookAgain({}), REST_MS);
      return () => clearTimeout(rest);
    }
    if (layout.rows.length === 0) {
      // The next rows begin at the top.
      offset.current = 0;
    } else if (mustScroll) {
      offset.current += way;
      scrollTo(offset.current);
    }
  });
  const onScroll = (now: number) => {
    offset.current = now;
    scrolledAt.current = performance.now();
  };
  return [drawn, onScroll];
}
