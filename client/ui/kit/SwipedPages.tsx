import { type ReactElement, useCallback, useEffect, useMemo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { DragView } from "../../platform/DragView";
import { sliding } from "../../platform/Look";
import { run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";

const SLIDE_MS = 250;
/** Less is a tap. */
const DRAG_AFTER = 10;
/** A swipe is taken for as far as it would have gone in this time. */
const GLIDE_MS = 200;

/** Where a page comes to rest that was let go: on the one next to it at most. */
function pageAt(offset: number, width: number, index: number): number {
  const aimed = Math.round(-offset / width);
  return Math.min(index + 1, Math.max(index - 1, aimed));
}

interface Props {
  readonly pages: readonly ReactElement[];
  readonly index: number;
  readonly onSwipe: (index: number) => void;
}

/** Pages in a row, of which the finger draws the next one in. */
export function SwipedPages({ pages, index, onSwipe }: Props) {
  const offset = useMovingValue(0);
  const [width, setWidth] = useState(0);
  const last = pages.length - 1;
  const look = useMemo(() => sliding("x", -last * width, 0), [last, width]);

  const slideHome = useCallback(
    () => run(offset, { to: -index * width, ms: SLIDE_MS }),
    [offset, index, width],
  );
  useEffect(slideHome, [slideHome]);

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
        mayGoBack={index < last}
        mayGoForth={index > 0}
        onRelease={onRelease}
        onCancel={slideHome}
        look={look}
        style={[styles.row, { width: width * pages.length }]}
      >
        {pages.map((page, place) => (
          <View key={page.key} aria-hidden={place !== index} style={styles.page}>
            {page}
          </View>
        ))}
      </DragView>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: "hidden" },
  row: { flex: 1, flexDirection: "row" },
  page: { flex: 1 },
});
