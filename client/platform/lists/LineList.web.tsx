import {
  memo,
  type ReactElement,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import { type BlurEvent, StyleSheet, View, type ViewStyle } from "react-native";
import { giveFocus } from "../giveFocus";
import { drawnNext, READY_SCREENS, type Span } from "./drawnLines";
import { HeldPlace } from "./HeldPlace";
import { headingsOf, keyOfLine, type Line, topsOf } from "./Line";
import type { LineListHandle, LineListProps } from "./LineList";
import { useKeptRow } from "./useKeptRow";

/** After this time without scrolling, the member is taken to be reading. */
const REST_MS = 150;
/**
 * The pause between two steps of the work that is done while
 * the member reads. A finger never has to wait for it.
 */
const PAUSE_MS = 30;

const NONE: Span = [0, 0];

/**
 * Calls `look` whenever the member may see other lines. While
 * they read, it calls it again as long as there is work to do.
 */
class Watch {
  private frame = 0;
  private rest: ReturnType<typeof setTimeout> | undefined;
  private isMoving = false;

  constructor(private readonly look: (isMoving: boolean) => void) {}

  readonly onMove = (): void => {
    this.isMoving = true;
    cancelAnimationFrame(this.frame);
    // Runs before the next frame is painted.
    this.frame = requestAnimationFrame(() => this.look(true));
    this.lookAfter(REST_MS);
  };

  readonly goOn = (): void => {
    if (!this.isMoving) {
      this.lookAfter(PAUSE_MS);
    }
  };

  private lookAfter(ms: number): void {
    clearTimeout(this.rest);
    this.rest = setTimeout(() => {
      this.isMoving = false;
      this.look(false);
    }, ms);
  }

  readonly stop = (): void => {
    cancelAnimationFrame(this.frame);
    clearTimeout(this.rest);
  };
}

/** The position of a heading tells nothing about the lines around it, since it stays in sight. */
const isHeading = (part: HTMLElement) => getComputedStyle(part).position === "sticky";

const partsOf = (scroller: HTMLElement) =>
  [...(scroller.firstElementChild?.children ?? [])] as HTMLElement[];

/**
 * Moves the focus to the first line below that place, so that keys
 * and screen readers go on there and not at the top of the list.
 */
function focusBelow(scroller: HTMLElement, top: number): HTMLElement | undefined {
  // Parts without content only keep the place of lines that aren't drawn.
  const lines = partsOf(scroller).filter((part) => part.hasChildNodes() && !isHeading(part));
  const line = lines.find((part) => part.offsetTop >= top) ?? lines.at(-1);
  if (line) {
    line.tabIndex = -1;
    line.style.outline = "none";
    giveFocus(line);
  }
  return line;
}

interface LineProps<Row> {
  readonly line: Line<Row>;
  readonly draw: (line: Line<Row>) => ReactElement | null;
}

const LineView = memo(function LineView<Row>({ line, draw }: LineProps<Row>) {
  return (
    <View style={line.heading === undefined ? styles.line : styles.heading}>{draw(line)}</View>
  );
}) as <Row>(props: LineProps<Row>) => ReactElement;

/**
 * The browser itself scrolls the list. Lines are drawn far ahead while the
 * member reads: to draw them during the scrolling would make that less smooth.
 */
export function LineList<Row>(props: LineListProps<Row>) {
  const { ref, rows, lines, keyOf, renderLine, above, empty, below, roomBelow } = props;
  const tops = useMemo(() => topsOf(lines), [lines]);
  const headings = useMemo(() => headingsOf(lines), [lines]);
  const [drawn, setDrawn] = useState(NONE);
  const [isAway, setAway] = useState(false);
  const view = useRef<View>(null);
  const start = useRef<View>(null);
  const watch = useRef<Watch>(null);
  /**
   * The line that got the focus when the member last stopped
   * scrolling. If they scroll on, the focus follows.
   */
  const focused = useRef<HTMLElement>(undefined);
  const held = useRef<HeldPlace>(null);
  /** The line in which the member has the focus, and its place in the list. */
  const reached = useRef<{ readonly line: HTMLElement | undefined; readonly top: number }>(null);

  const scrollToOffset: LineListHandle["scrollToOffset"] = ({ offset, animated = true }) => {
    (view.current as unknown as HTMLElement).scrollTo({
      top: offset,
      behavior: animated ? "smooth" : "instant",
    });
    // Rows that change at the same time must not bring the old place back.
    held.current?.remember(offset > 0);
  };
  useImperativeHandle(ref, () => ({ scrollToOffset }));
  const bringTo = (offset: number) => scrollToOffset({ offset, animated: false });
  const [, keepRow] = useKeptRow(bringTo, { rows, lines, tops }, { keyOf, isSteady: true });

  /** The part of the list that the member sees, measured from the first line. */
  const findSeen = () => {
    const { scrollTop, clientHeight } = view.current as unknown as HTMLElement;
    const { offsetTop } = start.current as unknown as HTMLElement;
    return { top: scrollTop - offsetTop, height: clientHeight };
  };

  const look = useEffectEvent((isMoving: boolean) => {
    const scroller = view.current as unknown as HTMLElement;
    if (scroller.clientHeight === 0) {
      // A hidden list seems to be at its top, but the member will come back to where they were.
      return;
    }
    keepRow(scroller.scrollTop);
    const seen = findSeen();
    const isNowAway = seen.top > 0;
    const next = drawnNext(drawn, tops, seen, isMoving);
    if (next !== drawn || isNowAway !== isAway) {
      const hadFocus = scroller.contains(document.activeElement);
      flushSync(() => {
        setDrawn(next);
        setAway(isNowAway);
      });
      if (hadFocus && !scroller.contains(document.activeElement)) {
        // The line with the focus is no longer drawn. From here, keys still scroll the list.
        giveFocus(scroller);
      }
    }
    const { activeElement } = document;
    if (
      !isMoving &&
      isNowAway &&
      (activeElement === scroller || activeElement === focused.current)
    ) {
      focused.current = focusBelow(scroller, scroller.scrollTop);
    }
    held.current?.remember(isNowAway);
    if (isNowAway !== isAway) {
      props.onAway?.(isNowAway);
    }
    const left = (tops.at(-1) ?? 0) - seen.top - seen.height;
    // A member who has scrolled will probably go on, so the next page is loaded early.
    const screens = isNowAway && !isMoving ? READY_SCREENS : props.moreAt;
    if (left <= screens * seen.height) {
      props.onMore();
    }
  });

  useLayoutEffect(() => {
    const scroller = view.current as unknown as HTMLElement;
    const current = new Watch((isMoving) => look(isMoving));
    watch.current = current;
    held.current = new HeldPlace(scroller);
    scroller.addEventListener("scroll", current.onMove, { passive: true });
    const sizes = new ResizeObserver(current.onMove);
    sizes.observe(scroller);
    return () => {
      sizes.disconnect();
      current.stop();
    };
  }, []);
  useLayoutEffect(() => held.current?.hold(), [rows]);
  useLayoutEffect(() => {
    const { line, top = 0 } = reached.current ?? {};
    if (line?.isConnected === false && document.activeElement === document.body) {
      // The line with the focus was removed, for example since the member has deleted it.
      focusBelow(view.current as unknown as HTMLElement, top);
    }
  }, [rows]);
  const drawSeen = useEffectEvent(() => setDrawn(drawnNext(drawn, tops, findSeen(), true)));
  // Draws new lines before anybody sees the page.
  useLayoutEffect(() => drawSeen(), [lines]);
  // After each change there may be more to draw.
  useLayoutEffect(() => watch.current?.goOn(), [lines, drawn]);

  const rememberFocus = ({ target }: { readonly target: unknown }) => {
    const line = partsOf(view.current as unknown as HTMLElement).find((part) =>
      part.contains(target as Node),
    );
    reached.current = { line, top: line?.offsetTop ?? 0 };
  };

  const forgetFocus = ({ nativeEvent }: BlurEvent) => {
    // While its line is being removed, the focus goes nowhere. Then the place is still needed.
    if ((nativeEvent as unknown as globalThis.FocusEvent).relatedTarget) {
      reached.current = null;
    }
  };

  const [from, to] = drawn.map((place) => Math.min(place, lines.length)) as [number, number];
  const draw = (first: number, end: number) =>
    lines
      .slice(first, end)
      .map((line) => <LineView key={keyOfLine(line, keyOf)} line={line} draw={renderLine} />);
  /**
   * Free space in place of these lines. Headings among
   * them are drawn, since one may have to stay in sight.
   */
  const keepRoom = (side: string, first: number, end: number) => {
    const kept = headings.filter((place) => place >= first && place < end);
    return [first - 1, ...kept].flatMap((place, at) => [
      ...(place < first ? [] : draw(place, place + 1)),
      <View
        key={`${side} ${at}`}
        style={{ height: (tops[kept[at] ?? end] ?? 0) - (tops[place + 1] ?? 0) }}
      />,
    ]);
  };
  return (
    <View
      ref={view}
      tabIndex={-1}
      onFocus={rememberFocus}
      onBlur={forgetFocus}
      style={[
        styles.scroller,
        isAway ? styles.kept : styles.free,
        // A line to which a key leads must not stop behind the heading.
        { scrollPaddingTop: lines[headings[0] ?? -1]?.height } as ViewStyle,
      ]}
    >
      <View style={[lines.length === 0 && styles.filled, { paddingBottom: roomBelow }]}>
        {above}
        <View ref={start} />
        {lines.length === 0 && empty}
        {[...keepRoom("above", 0, from), ...draw(from, to), ...keepRoom("below", to, lines.length)]}
        {below}
      </View>
    </View>
  );
}

const scroller = {
  flex: 1,
  overflowX: "hidden",
  overflowY: "auto",
  outlineWidth: 0,
  // With a layer of its own, the list scrolls without
  // being painted again, even on screens with few pixels.
  transform: "translateZ(0)",
  // Without a background, the browser would make a layer
  // for the texts of each row, to draw their edges.
  backgroundColor: "white",
} as ViewStyle;

const styles = StyleSheet.create({
  scroller,
  /**
   * The browser keeps the visible rows in place. At the
   * top it must not: it would follow a row that moves.
   */
  kept: { overflowAnchor: "auto" } as ViewStyle,
  free: { overflowAnchor: "none" } as ViewStyle,
  /** Lets the view for an empty list stand in the middle. */
  filled: { flexGrow: 1 },
  line: { contain: "content" } as ViewStyle,
  heading: { position: "sticky", top: 0, zIndex: 1 } as unknown as ViewStyle,
});
