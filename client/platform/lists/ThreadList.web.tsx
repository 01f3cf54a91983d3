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

/** So many screens are kept ready above a member who reads back, and while they scroll: that takes frames. */
const READY_SCREENS = 10;
const NEEDED_SCREENS = 2;
/** Whoever has not scrolled for so long reads. */
const REST_MS = 150;
/** Whoever is so close to the end sees what comes. */
const AT_END = 30;
/** In points, for rows that were never near enough to be laid out. */
const USUAL_ROW_HEIGHT = 60;

/** The first one whose foot lies below that height. They stand below each other. */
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
 * Where the member is in the list. The browser counts from the foot, so that older rows move nothing;
 * what comes or grows below is made up for here: not all browsers do.
 */
class Place {
  /** The row at the top of what is seen; none at the end, which goes on with each new row. */
  private row: Element | undefined;
  private distance = 0;

  constructor(
    private readonly scroller: HTMLElement,
    /** Without what stands above and below them: that goes while the member reads. */
    private readonly rows: HTMLElement,
  ) {}

  private distanceOf(row: Element): number {
    // From the foot: a keyboard that comes takes the rows along.
    return this.scroller.getBoundingClientRect().bottom - row.getBoundingClientRect().bottom;
  }

  readonly remember = (): void => {
    const { scroller, rows } = this;
    this.row = undefined;
    if (scroller.scrollTop < -AT_END) {
      const { top } = scroller.getBoundingClientRect();
      const block = firstBelow(rows, top) ?? rows.lastElementChild ?? undefined;
      this.row = (block && firstBelow(block, top)) ?? block;
      this.distance = this.row ? this.distanceOf(this.row) : 0;
    }
  };

  readonly hold = (): void => {
    const { scroller, row, distance } = this;
    if (row?.isConnected) {
      const moved = this.distanceOf(row) - distance;
      // Some browsers stop a list in full swing, wherever it is told to go.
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

  /** For the keys that lead to its ends. A browser glides there, and stops at the first rows it measures. */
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

  /** The member has come as far as it goes. */
  get isAtOldest(): boolean {
    return this.isReadingBack && this.leftAbove < 1;
  }
}

/**
 * Older rows join the list as a frame begins, few at a time. Should the browser lay them out between
 * two frames, it takes what the finger has reached meanwhile for a place in the longer list, and the
 * text jumps by the height of all that has come.
 */
class OlderBlocks {
  private oldestShown: Element | null = null;

  constructor(private readonly blocks: HTMLElement) {}

  /** Call it before anything measures the page. */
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

  /** The one above what is shown. */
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
 * The browser scrolls it by itself: all rows stay in the page, where they can be searched and marked,
 * and those far away cost nothing.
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
  // Older rows are drawn between the frames of whoever scrolls towards them.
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
    // Before the page is painted, so that nobody sees it move.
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
      // Each new message is told on its own, older ones aren't.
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
  // Else the browser gives each balloon a layer of its own, for the sake of its letters' edges.
  backgroundColor: "white",
} as ViewStyle;

const block = { contentVisibility: "auto" } as ViewStyle;

/** In a flexible one the browser measures each block again for whatever changes in one of them. */
const column = { display: "block" } as unknown as ViewStyle;

const styles = StyleSheet.create({ scroller, column, block });
