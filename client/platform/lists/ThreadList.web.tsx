import {
  memo,
  type ReactElement,
  useDeferredValue,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { cutIntoBlocks, type RowBlock } from "./rowBlocks";
import type { ThreadListProps } from "./ThreadList";

/**
 * How many screens of older rows are kept ready above the member: the first number while
 * they read, the second while they scroll, when drawing rows would make that less smooth.
 */
const READY_SCREENS = 10;
const NEEDED_SCREENS = 2;
/** After this time without scrolling, the member is taken to be reading. */
const REST_MS = 150;
/** In points. A member who is this close to the end sees new rows appear. */
const AT_END = 30;
/**
 * In points. A guess for rows that the browser has never laid out, since they were too far away.
 */
const USUAL_ROW_HEIGHT = 60;

/**
 * The first child whose lower edge lies below that height. The children stand one below the other.
 */
function firstBelow({ children }: Element, height: number): Element | undefined {
  let [from, to] = [0, children.length];
  while (from < to) {
    const middle = (from + to) >> 1;
    if ((children[middle]?.getBoundingClientRect().bottom ?? 0) <= height) {
      from = middle + 1;
    } else {
      to = middle;
    }
  }
  return children[from];
}

/**
 * Keeps the member's place in the list. The browser measures it from
 * the lower end, so older rows don't change it. When rows come or grow
 * below, the place is corrected here, since not all browsers do that.
 */
class Place {
  /**
   * The row in the middle of what the member sees: the browser may not have laid out the
   * uppermost one yet. There is none at the end of the list, where new rows are shown.
   */
  private row: Element | undefined;
  private distance = 0;

  constructor(
    private readonly scroller: HTMLElement,
    /** Only the rows. What stands above and below them may go while the member reads. */
    private readonly rows: HTMLElement,
  ) {}

  private distanceOf(row: Element): number {
    // Measured from the lower end, since the keyboard moves the rows up with it.
    return this.scroller.getBoundingClientRect().bottom - row.getBoundingClientRect().bottom;
  }

  readonly remember = (): void => {
    const { scroller, rows } = this;
    this.row = undefined;
    if (scroller.scrollTop < -AT_END) {
      const { top, bottom } = scroller.getBoundingClientRect();
      const middle = (top + bottom) / 2;
      const block = firstBelow(rows, middle) ?? rows.lastElementChild ?? undefined;
      this.row = (block && firstBelow(block, middle)) ?? block;
      this.distance = this.row ? this.distanceOf(this.row) : 0;
    }
  };

  readonly hold = (): void => {
    const { scroller, row, distance } = this;
    if (row?.isConnected) {
      const moved = this.distanceOf(row) - distance;
      // In some browsers, setting the position stops a list that is still moving.
      if (Math.abs(moved) >= 1) {
        scroller.scrollTop -= moved;
      }
    } else if (!row) {
      scroller.scrollTop = 0;
    }
  };

  toEnd(isAnimated: boolean): void {
    this.row = undefined;
    this.scroller.scrollTo({ top: 0, behavior: isAnimated ? "smooth" : "instant" });
  }

  /**
   * Makes the keys Home and End jump to the ends. A browser would
   * glide there, and stop at the first rows that it has to measure.
   */
  readonly leap = (event: KeyboardEvent): void => {
    const top = { Home: -this.scroller.scrollHeight, End: 0 }[event.key];
    if (top !== undefined && !event.altKey) {
      event.preventDefault();
      this.scroller.scrollTo({ top, behavior: "instant" });
    }
  };

  private get isReadingBack(): boolean {
    return this.scroller.scrollTop < 0;
  }

  private get leftAbove(): number {
    const { scrollHeight, clientHeight, scrollTop } = this.scroller;
    return scrollHeight - clientHeight + scrollTop;
  }

  isNearOldest(isMoving: boolean): boolean {
    const screens = isMoving ? NEEDED_SCREENS : READY_SCREENS;
    return this.leftAbove <= (this.isReadingBack ? screens * this.scroller.clientHeight : 0);
  }

  /** The member has reached the oldest row. */
  get isAtOldest(): boolean {
    return this.isReadingBack && this.leftAbove < 1;
  }
}

/**
 * Adds older rows at the beginning of a frame, a few at a time. If the browser
 * laid them out between two frames, it would take the finger's position for one
 * in the longer list, and the text would jump by the height of all new rows.
 */
class OlderBlocks {
  private oldestShown: Element | null = null;

  constructor(private readonly blocks: HTMLElement) {}

  /** Hides the new blocks. To be called before anything measures the page. */
  readonly hide = (): void => {
    if (!this.oldestShown?.isConnected) {
      this.oldestShown = this.blocks.firstElementChild;
      for (const block of this.blocks.children) {
        (block as HTMLElement).style.removeProperty("display");
      }
    }
    for (let block = this.next; block; block = block.previousElementSibling as HTMLElement | null) {
      block.style.display = "none";
    }
  };

  /** The block above those that are shown. */
  get next(): HTMLElement | null {
    return (this.oldestShown?.previousElementSibling ?? null) as HTMLElement | null;
  }

  showNext(): void {
    const { next } = this;
    next?.style.removeProperty("display");
    this.oldestShown = next ?? this.oldestShown;
  }
}

interface BlockProps<Row> {
  readonly block: RowBlock<Row>;
  readonly keyOf: (row: Row) => string;
  readonly draw: (row: Row) => ReactElement;
}

const ThreadRow = memo(function ThreadRow<Row>({
  row,
  draw,
}: { row: Row } & Pick<BlockProps<Row>, "draw">) {
  return draw(row);
}) as <Row>(props: { row: Row } & Pick<BlockProps<Row>, "draw">) => ReactElement;

const Block = memo(function Block<Row>({ block, keyOf, draw }: BlockProps<Row>) {
  const guess = { containIntrinsicHeight: `auto ${block.rows.length * USUAL_ROW_HEIGHT}px` };
  return (
    <View style={[styles.block, guess as ViewStyle]}>
      {block.rows.map((row) => (
        <ThreadRow key={keyOf(row)} row={row} draw={draw} />
      ))}
    </View>
  );
}) as <Row>(props: BlockProps<Row>) => ReactElement;

/**
 * The browser itself scrolls the list. All rows stay in the page, where
 * they can be searched and selected, and those far away cost nothing.
 */
export function ThreadList<Row>(props: ThreadListProps<Row>) {
  const { ref, name, rows, keyOf, renderRow, aboveOldest, belowNewest, onNearOldest } = props;
  const view = useRef<View>(null);
  const rowsView = useRef<View>(null);
  const place = useRef<Place>(null);
  const older = useRef<OlderBlocks>(null);
  const [memory] = useState<{ blocks: RowBlock<Row>[] }>({ blocks: [] });
  const blocks = cutIntoBlocks([...rows].reverse(), keyOf, memory.blocks);
  memory.blocks = blocks;
  // Older rows are drawn when there is time between two frames, so that the member can scroll on.
  const oldest = useDeferredValue(blocks[0]?.key);
  const drawnFrom = Math.max(
    0,
    blocks.findIndex(({ key }) => key === oldest),
  );

  const movedAt = useRef(0);
  const look = () => {
    const here = place.current;
    const isMoving = performance.now() - movedAt.current < REST_MS;
    if (drawnFrom === 0 && !older.current?.next && here?.isNearOldest(isMoving)) {
      onNearOldest(here.isAtOldest);
    }
  };
  const lookAgain = useRef(look);

  useLayoutEffect(() => {
    const scroller = view.current as unknown as HTMLElement;
    const rowsElement = rowsView.current as unknown as HTMLElement;
    const here = new Place(scroller, rowsElement);
    place.current = here;
    older.current = new OlderBlocks(rowsElement);
    // Runs before the page is painted, so that nobody sees it move.
    const sizes = new ResizeObserver(here.hold);
    if (scroller.firstElementChild) {
      sizes.observe(scroller.firstElementChild);
    }
    let rest: ReturnType<typeof setTimeout>;
    const onScroll = () => {
      here.remember();
      movedAt.current = performance.now();
      lookAgain.current();
      clearTimeout(rest);
      rest = setTimeout(() => lookAgain.current(), REST_MS);
    };
    scroller.addEventListener("scroll", onScroll, { passive: true });
    scroller.addEventListener("keydown", here.leap);
    return () => {
      sizes.disconnect();
      clearTimeout(rest);
    };
  }, []);
  useImperativeHandle(ref, () => ({
    scrollToEnd: (isAnimated) => place.current?.toEnd(isAnimated),
  }));

  useLayoutEffect(() => {
    older.current?.hide();
    lookAgain.current = look;
    let frame = requestAnimationFrame(function join() {
      if (older.current?.next) {
        older.current.showNext();
        frame = requestAnimationFrame(join);
      } else {
        look();
      }
    });
    return () => cancelAnimationFrame(frame);
  });

  return (
    <View
      ref={view}
      // New messages are read out by themselves. In a live region,
      // screen readers would also read out older ones that are loaded.
      role="log"
      aria-live="off"
      aria-label={name}
      tabIndex={0}
      style={styles.scroller}
    >
      <View style={styles.column}>
        {aboveOldest}
        <View ref={rowsView} style={styles.column}>
          {blocks.slice(drawnFrom).map((block) => (
            <Block key={block.key} block={block} keyOf={keyOf} draw={renderRow} />
          ))}
        </View>
        <View>{belowNewest}</View>
      </View>
    </View>
  );
}

const scroller = {
  flex: 1,
  flexDirection: "column-reverse",
  overflowY: "auto",
  overflowAnchor: "none",
  overscrollBehavior: "contain",
  // Without a background, the browser would make a layer
  // for the text of each message, to draw its edges.
  backgroundColor: "white",
} as ViewStyle;

const block = { contentVisibility: "auto" } as ViewStyle;

/** In a flexbox, a change in one block would make the browser measure all of them again. */
const column = { display: "block" } as unknown as ViewStyle;

const styles = StyleSheet.create({ scroller, column, block });
