/** The lines of a list from `from` up to `to`, which isn't included. */
export type Span = readonly [from: number, to: number];

/**
 * While the member reads, lines are drawn ahead for
 * this many screens above and below, a few at a time.
 */
export const READY_SCREENS = 10;
const READY_AT_ONCE = 2;
/**
 * Lines that are further away are removed. That would disturb
 * the scrolling, so meanwhile only those go that would pile up.
 */
const KEPT_SCREENS = 12;
const KEPT_WHILE_MOVING = 36;
/** While the member scrolls, only lines are drawn that they will soon see, several at a time. */
const NEEDED_SCREENS = 2;
const NEEDED_AT_ONCE = 8;

/** How many lines begin above that height. */
function countAbove(tops: readonly number[], height: number): number {
  let [from, to] = [0, tops.length - 1];
  while (from < to) {
    const middle = (from + to) >> 1;
    if ((tops[middle] ?? 0) < height) {
      from = middle + 1;
    } else {
      to = middle;
    }
  }
  return from;
}

/**
 * Tells which lines to draw next. The member sees `height` points of the list from `top`
 * on. All lines there are drawn, and with each call a few more that the member may come to.
 */
export function drawnNext(
  drawn: Span,
  tops: readonly number[],
  { top, height }: { readonly top: number; readonly height: number },
  isMoving: boolean,
): Span {
  const near = (screens: number): Span => {
    const to = countAbove(tops, top + (screens + 1) * height);
    return [Math.min(to, Math.max(0, countAbove(tops, top - screens * height + 1) - 1)), to];
  };
  const seen = near(0);
  const isApart = drawn[1] < seen[0] || drawn[0] > seen[1];
  const kept = near(isMoving ? KEPT_WHILE_MOVING : KEPT_SCREENS);
  const [from, to] = isApart ? seen : [Math.max(drawn[0], kept[0]), Math.min(drawn[1], kept[1])];
  const wanted = near(isMoving ? NEEDED_SCREENS : READY_SCREENS);
  const step = isMoving ? NEEDED_AT_ONCE : READY_AT_ONCE;
  const isBelow = to < wanted[1];
  const next: Span = [
    Math.min(seen[0], !isBelow && from > wanted[0] ? Math.max(0, from - step) : from),
    Math.max(seen[1], isBelow ? Math.min(tops.length - 1, to + step) : to),
  ];
  return next[0] === drawn[0] && next[1] === drawn[1] ? drawn : next;
}
