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

/** Whoever has not scrolled for so long reads. */
const REST_MS = 150;
/** Between two steps of what is done meanwhile, so that a finger never waits for it. */
const PAUSE_MS = 30;

const NONE: Span = [0, 0];

/** Has a look whenever the member may see something else, and again and again while there is work at rest. */
class Watch {
  private frame = 0;
  private rest: ReturnType<typeof setTimeout> | undefined;
  private isMoving = false;

  constructor(private readonly look: (isMoving: boolean) => void) {}

  readonly onMove = (): void => {
    this.isMoving = true;
    cancelAnimationFrame(this.frame);
    // Before this frame is painted.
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

/** Where it stands tells nothing of the lines around it. */
const isHeading = (part: HTMLElement) => getComputedStyle(part).position === "sticky";

const partsOf = (scroller: HTMLElement) =>
  [...(scroller.firstElementChild?.children ?? [])] as HTMLElement[];

/** Keys and screen readers go on from the first line below that place, not from the top of the list. */
function focusBelow(scroller: HTMLElement, top: number): HTMLElement | undefined {
  // What only keeps room holds nothing that could be told.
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
 * The browser scrolls it by itself. Lines are drawn while the member reads, far ahead of them: doing it
 * while they scroll would cost frames.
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
  /** What got the focus for the member, who goes on scrolling after a pause. */
  const focused = useRef<HTMLElement>(undefined);
  const held = useRef<HeldPlace>(null);
  /** The line that has the focus, and where it stood. */
  const reached = useRef<{ readonly line: HTMLElement | undefined; readonly top: number }>(null);

  const handle = useRef<LineListHandle>(null);
  useImperativeHandle(handle, () => ({
    scrollToOffset: ({ offset, animated = true }) =>
      (view.current as unknown as HTMLElement).scrollTo({
        top: offset,
        behavior: animated ? "smooth" : "instant",
      }),
  }));
  useImperativeHandle(ref, () => handle.current as LineListHandle);
  const keepRow = useKeptRow(handle, { rows, lines, tops });

  /** What the member sees, told from the first line on. */
  const findSeen = () => {
    const { scrollTop, clientHeight } = view.current as unknown as HTMLElement;
    const { offsetTop } = start.current as unknown as HTMLElement;
    return { top: scrollTop - offsetTop, height: clientHeight };
  };

  const look = useEffectEvent((isMoving: boolean) => {
    const scroller = view.current as unknown as HTMLElement;
    if (scroller.clientHeight === 0) {
      // Hidden, it only seems to be at the top: the member comes back to where they were.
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
        // Its line has gone. The keys go on scrolling here.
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
    // Who has begun to scroll goes on.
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
      // It has been deleted or answered.
      focusBelow(view.current as unknown as HTMLElement, top);
    }
  }, [rows]);
  const drawSeen = useEffectEvent(() => setDrawn(drawnNext(drawn, tops, findSeen(), true)));
  // Other lines are there before anybody sees the page.
  useLayoutEffect(() => drawSeen(), [lines]);
  // Each change may leave more to do.
  useLayoutEffect(() => watch.current?.goOn(), [lines, drawn]);

  const rememberFocus = ({ target }: { readonly target: unknown }) => {
    const line = partsOf(view.current as unknown as HTMLElement).find((part) =>
      part.contains(target as Node),
    );
    reached.current = { line, top: line?.offsetTop ?? 0 };
  };

  const forgetFocus = ({ nativeEvent }: BlurEvent) => {
    // It goes nowhere while its line is leaving.
    if ((nativeEvent as unknown as globalThis.FocusEvent).relatedTarget) {
      reached.current = null;
    }
  };

  const [from, to] = drawn.map((place) => Math.min(place, lines.length)) as [number, number];
  const draw = (first: number, end: number) =>
    lines
      .slice(first, end)
      .map((line) => <LineView key={keyOfLine(line, keyOf)} line={line} draw={renderLine} />);
  /** Only the room of those lines, and the headings among them: one may have to stay in sight. */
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
        // What the keyboard gets to must not stop below a heading.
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
  // The browser moves it without painting it anew, on coarse screens, too.
  transform: "translateZ(0)",
  // Else the browser gives the texts of each row a layer of their own, for the sake of their letters' edges.
  backgroundColor: "white",
} as ViewStyle;

const styles = StyleSheet.create({
  scroller,
  /** Browsers keep what is seen in its place. At the top they would follow a row that moves up. */
  kept: { overflowAnchor: "auto" } as ViewStyle,
  free: { overflowAnchor: "none" } as ViewStyle,
  /** So that the empty view can stand in the middle. */
  filled: { flexGrow: 1 },
  line: { contain: "content" } as ViewStyle,
  heading: { position: "sticky", top: 0, zIndex: 1 } as unknown as ViewStyle,
});
