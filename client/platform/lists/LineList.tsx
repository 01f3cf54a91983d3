import {
  type ReactElement,
  type Ref,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { isIos } from "../system";
import { headingsOf, keyOfLine, type Line, topsOf } from "./Line";
import { useKeptRow } from "./useKeptRow";

/** How many screens of rows are drawn at a time. More would make the scrolling less smooth. */
const KEPT_SCREENS = 7;

export interface LineListHandle {
  scrollToOffset(place: { readonly offset: number; readonly animated?: boolean }): void;
}

export interface LineListProps<Row> {
  readonly ref?: Ref<LineListHandle>;
  readonly rows: readonly Row[];
  /** The same rows, arranged in lines. */
  readonly lines: readonly Line<Row>[];
  /** Must be the same function at each drawing. */
  readonly keyOf: (row: Row) => string | number;
  /**
   * Must be the same function at each drawing. Otherwise each change would draw all lines again.
   */
  readonly renderLine: (line: Line<Row>) => ReactElement | null;
  readonly above?: ReactElement;
  /** In place of the lines when there are none. */
  readonly empty?: ReactElement;
  readonly below?: ReactElement | null;
  /** Free space below all of this, in points. */
  readonly roomBelow?: number;
  /** `onMore` is called when this many screens are left below. */
  readonly moreAt: number;
  readonly onMore: () => void;
  readonly isRefreshing: boolean;
  readonly onRefresh: () => void;
  /**
   * Called when the member scrolls away from the first line, and when
   * they come back. In between, new rows don't move what they see.
   */
  readonly onAway?: (isAway: boolean) => void;
}

/** A list of any length. Only lines near the visible ones are drawn. */
export function LineList<Row>(props: LineListProps<Row>) {
  const { ref, rows, keyOf, renderLine, above, empty, below, roomBelow, onAway } = props;
  const [aboveHeight, setAboveHeight] = useState(0);
  const layout = useMemo(
    () => ({
      rows,
      lines: props.lines,
      tops: topsOf(props.lines, aboveHeight),
      headings: headingsOf(props.lines),
    }),
    [rows, props.lines, aboveHeight],
  );
  // Android keeps the place of the uppermost view in sight, which may be a heading. An iPhone gives
  // that view to another row meanwhile, and the list would leap there.
  const isSteady = !isIos() && layout.headings.length === 0;
  const view = useRef<FlatList>(null);
  const bringTo = (offset: number) => {
    const scroll = () => view.current?.scrollToOffset({ offset, animated: false });
    scroll();
    if (!isIos()) {
      // Android scrolls before it lays out rows that come at the same time. So near the end of the
      // list it gets there only now.
      requestAnimationFrame(scroll);
    }
  };
  const [{ lines, tops, headings }, keepRow] = useKeptRow(bringTo, layout, { keyOf, isSteady });
  const [isAway, setAway] = useState(false);
  const noteOffset = (offset: number) => {
    keepRow(offset);
    const isNowAway = offset > aboveHeight;
    if (isNowAway !== isAway) {
      setAway(isNowAway);
      onAway?.(isNowAway);
    }
  };
  useImperativeHandle(ref, () => ({
    scrollToOffset: (place) => {
      view.current?.scrollToOffset(place);
      // The list reports its position too late for rows that change at the same time: it would keep
      // the ones that were in sight before.
      noteOffset(place.offset);
    },
  }));
  const renderItem = useCallback(
    ({ item }: { readonly item: Line<Row> }) => renderLine(item),
    [renderLine],
  );
  return (
    <FlatList
      ref={view}
      data={lines}
      windowSize={KEPT_SCREENS}
      stickyHeaderIndices={headings.map((place) => (above ? place + 1 : place))}
      keyExtractor={(line) => keyOfLine(line, keyOf)}
      renderItem={renderItem}
      getItemLayout={(_lines, index) => {
        const top = tops[index] ?? 0;
        const length = (tops[index + 1] ?? top) - top;
        return { length, offset: top, index };
      }}
      ListHeaderComponent={
        above && (
          <View onLayout={({ nativeEvent }) => setAboveHeight(nativeEvent.layout.height)}>
            {above}
          </View>
        )
      }
      ListEmptyComponent={empty}
      ListFooterComponent={below}
      onEndReached={props.onMore}
      onEndReachedThreshold={props.moreAt}
      refreshing={props.isRefreshing}
      onRefresh={props.onRefresh}
      onScroll={({ nativeEvent }) => noteOffset(nativeEvent.contentOffset.y)}
      // New rows above don't move what the member sees,
      // except at the top, where the new rows are shown.
      maintainVisibleContentPosition={isSteady && isAway ? { minIndexForVisible: 0 } : undefined}
      style={styles.list}
      contentContainerStyle={[lines.length === 0 && styles.filled, { paddingBottom: roomBelow }]}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  /** Lets the view for an empty list stand in the middle. */
  filled: { flexGrow: 1 },
});
