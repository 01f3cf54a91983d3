import {
  type ReactElement,
  type Ref,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from "react";
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from "react-native";
import { headingsOf, keyOfLine, type Line, topsOf } from "./Line";
import { useKeptRow } from "./useKeptRow";

/** How many screens of rows stay drawn around the member. More only cost frames while scrolling. */
const KEPT_SCREENS = 7;

export interface LineListHandle {
  scrollToOffset(place: { readonly offset: number; readonly animated?: boolean }): void;
}

export interface LineListProps<Row> {
  readonly ref?: Ref<LineListHandle>;
  readonly rows: readonly Row[];
  /** The same rows, as they stand. */
  readonly lines: readonly Line<Row>[];
  /** Must stay the same operation. */
  readonly keyOf: (row: Row) => string | number;
  /** Must stay the same operation, or every line is drawn again with each change. */
  readonly renderLine: (line: Line<Row>) => ReactElement | null;
  readonly above?: ReactElement;
  /** In place of the lines when there are none. */
  readonly empty?: ReactElement;
  readonly below?: ReactElement | null;
  /** Room under all that. */
  readonly roomBelow?: number;
  /** When so many screens are left below. */
  readonly moreAt: number;
  readonly onMore: () => void;
  readonly isRefreshing: boolean;
  readonly onRefresh: () => void;
  /** Told when the member leaves the first line and comes back. In between the list keeps their place. */
  readonly onAway?: (isAway: boolean) => void;
}

/** A list of any length, of which only what is near the member is drawn. */
export function LineList<Row>(props: LineListProps<Row>) {
  const { ref, rows, lines, keyOf, renderLine, above, empty, below, roomBelow, onAway } = props;
  const tops = useMemo(() => topsOf(lines), [lines]);
  const view = useRef<FlatList>(null);
  useImperativeHandle(
    ref,
    () => ({ scrollToOffset: (place) => view.current?.scrollToOffset(place) }),
    [],
  );
  const keepRow = useKeptRow(view, { rows, lines, tops });
  const headings = useMemo(() => headingsOf(lines), [lines]);
  const [aboveHeight, setAboveHeight] = useState(0);
  const [isAway, setAway] = useState(false);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    keepRow(y);
    const isNowAway = y > aboveHeight;
    if (onAway && isNowAway !== isAway) {
      setAway(isNowAway);
      onAway(isNowAway);
    }
  };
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
        return { length, offset: aboveHeight + top, index };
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
      onScroll={onScroll}
      // What they look at stays where it is when rows come above it. At the top they see what comes.
      maintainVisibleContentPosition={isAway ? { minIndexForVisible: 0 } : undefined}
      style={styles.list}
      contentContainerStyle={[lines.length === 0 && styles.filled, { paddingBottom: roomBelow }]}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  /** So that the empty view can stand in the middle. */
  filled: { flexGrow: 1 },
});
