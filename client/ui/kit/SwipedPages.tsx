import { type ReactElement, useCallback, useLayoutEffect, useMemo, useRef, useState } from "react";
import { Easing, StyleSheet, View, type ViewStyle } from "react-native";
import { Utils } from "../../core/Utils";
import { clipped } from "../../platform/clipped";
import { DragView } from "../../platform/DragView";
import { sliding } from "../../platform/Look";
import { run } from "../../platform/movement";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { useMovingValue } from "../../platform/useMovingValue";

const SLIDE_MS = 250;
/** The page goes on at the speed of the finger, and slows down. */
const GLIDE = Easing.out(Easing.cubic);
/** In points: how far a finger moves before it drags the pages. */
const DRAG_AFTER = 10;
/** A swipe counts as if the finger had gone on at its last speed for this long. */
const GLIDE_MS = 200;

/** The page that is shown after the finger has let go: at most the next one on either side. */
function pageAt(offset: number, width: number, index: number): number {
  const aimed = Math.round(-offset / width);
  return Math.min(index + 1, Math.max(index - 1, aimed));
}

interface Props {
  /** All pages or, where there are many, those around the one that is shown. */
  readonly pages: readonly ReactElement[];
  /** Where `pages` aren't all: how many pages there are, and the place of the first one given. */
  readonly count?: number;
  readonly first?: number;
  readonly index: number;
  readonly onSwipe: (index: number) => void;
  /** Keeps the finger from moving the pages. */
  readonly isHeld?: boolean;
}

interface PageProps {
  readonly isShown: boolean;
  readonly width: number;
  readonly page: ReactElement;
}

function Page({ isShown, width, page }: PageProps) {
  return (
    <View {...(!isShown && OUT_OF_REACH)} style={[styles.page, { width }]}>
      {page}
    </View>
  );
}

/**
 * Pages in a row that are changed by swiping. They slide only to another page: where the same page
 * has got another place in the row, or the window another size, the member sees no movement.
 */
export function SwipedPages(props: Props) {
  const { pages, count = pages.length, first = 0, index, onSwipe, isHeld = false } = props;
  const offset = useMovingValue(0);
  // The window's width until the view is measured: with none, all pages would show at once.
  const [width, setWidth] = useState(Utils.deviceWidth);
  const last = Math.max(0, count - 1);
  const look = useMemo(() => sliding("x", -last * width, 0), [last, width]);

  const slideHome = useCallback(
    (ms = SLIDE_MS) => run(offset, { to: -index * width, ms, easing: GLIDE }),
    [offset, index, width],
  );
  const key = pages[index - first]?.key;
  const shown = useRef({ key, width });
  useLayoutEffect(() => {
    const isOther = shown.current.key !== key && shown.current.width === width;
    shown.current = { key, width };
    slideHome(isOther ? SLIDE_MS : 0);
  }, [slideHome, key, width]);

  const onRelease = (at: number, speed: number) => {
    const next = pageAt(at + speed * GLIDE_MS, width, index);
    if (next === index) {
      slideHome();
    } else {
      onSwipe(next);
    }
  };

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.window}>
      <DragView
        axis="x"
        offset={offset}
        start={DRAG_AFTER}
        mayGoBack={!isHeld && index < last}
        mayGoForth={!isHeld && index > 0}
        onRelease={onRelease}
        onCancel={() => slideHome()}
        look={look}
        style={[styles.row, { width: width * count, paddingLeft: width * first }]}
      >
        {pages.map((page, place) => (
          <Page key={page.key} isShown={first + place === index} width={width} page={page} />
        ))}
      </DragView>
    </View>
  );
}

/** In every language the next page lies to the right. Its content follows the language. */
const LEFT_TO_RIGHT: ViewStyle = Utils.isRtl() ? { direction: "ltr" } : {};
const AS_LANGUAGE: ViewStyle = Utils.isRtl() ? { direction: "rtl" } : {};

const styles = StyleSheet.create({
  window: { flex: 1, ...clipped, ...LEFT_TO_RIGHT },
  row: { flex: 1, flexDirection: "row" },
  page: AS_LANGUAGE,
});
