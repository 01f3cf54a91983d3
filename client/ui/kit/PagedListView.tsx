import {
  memo,
  type ReactElement,
  type ReactNode,
  type Ref,
  useCallback,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from "react";
import {
  ActivityIndicator,
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from "react-native";
import type { PagedList } from "../../core/PagedList";
import { Translation } from "../../core/Translation";
import { useStateOf } from "../../core/usePresenter";
import { keepPlace } from "../../platform/keepPlace";
import DefaultStyle from "../theme";
import { ListErrorView } from "./ListErrorView";
import { ListLoadingItem } from "./ListLoadingItem";
import { ListLoadingScreen } from "./ListLoadingScreen";
import { LoadingRow } from "./LoadingRow";
import { LoadMoreErrorRow } from "./LoadMoreErrorRow";
import { useKeptRow } from "./useKeptRow";

const { color, spacing } = DefaultStyle;

/** The next page is asked for when so many screens are left below: who scrolls fast must not wait for it. */
const MORE_AT = 2;
/** How many screens of rows stay drawn around the member. More only cost frames while scrolling. */
const KEPT_SCREENS = 7;

const LOADING_ROWS = 10;
const LOADING_ROW_HEIGHT = 88;

/** Rows that stand beside each other. */
interface Line<Row> {
  readonly rows: readonly Row[];
  /** In points, where it is known: long lists then find their place at once. */
  readonly height?: number;
}

interface Props<Row> {
  /** For a way back to the top. */
  readonly ref?: Ref<Pick<FlatList, "scrollToOffset">>;
  readonly list: PagedList<Row>;
  /** Must stay the same operation, or every row is drawn again with each change. */
  readonly renderRow: (row: Row) => ReactElement;
  /** In points, for lists whose rows are all of one height. */
  readonly rowHeight?: number;
  /** Several beside each other make a grid. */
  readonly columns?: number;
  /** For a grid of rows that differ. Must stay the same operation for as long as it packs the same. */
  readonly pack?: (rows: readonly Row[]) => readonly Required<Line<Row>>[];
  readonly header?: ReactElement;
  /**
   * For rows that move by themselves: told when the member leaves the first of them and comes back. In
   * between none may change places, or the list would seem to jump.
   */
  readonly onAway?: (isAway: boolean) => void;
  /** In place of the rows when there are none. */
  readonly empty?: ReactElement;
  /** In place of everything until the first page is there; otherwise grey rows. */
  readonly loading?: ReactNode;
  /** Stands below the rows while further ones come, or could not be had. */
  readonly renderFoot?: (hasFailed: boolean) => ReactElement;
  /** In points, for a button that floats there: the last rows can be scrolled clear of it. */
  readonly roomBelow?: number;
}

interface RowProps<Row> {
  readonly row: Row;
  readonly draw: (row: Row) => ReactElement;
}

/** Draws a row only when its data has changed. */
const ListRow = memo(function ListRow<Row>({ row, draw }: RowProps<Row>) {
  return draw(row);
}) as <Row>(props: RowProps<Row>) => ReactElement;

function inColumns<Row>(rows: readonly Row[], columns: number, height?: number): Line<Row>[] {
  const lines = Array.from({ length: Math.ceil(rows.length / columns) });
  return lines.map((_, line) => ({
    rows: rows.slice(line * columns, (line + 1) * columns),
    height,
  }));
}

/** Where each line begins; null as long as a height is unknown. */
function topsOf(lines: readonly Line<unknown>[]): readonly number[] | null {
  const tops = [0];
  for (const { height } of lines) {
    if (height === undefined) {
      return null;
    }
    tops.push((tops.at(-1) ?? 0) + height);
  }
  return tops;
}

/** Below a header, which has its own things to show already. */
const LoadingRows = ({ height = LOADING_ROW_HEIGHT }: { readonly height?: number }) => (
  <View role="status" aria-busy aria-label={Translation.get("messages.title_loading")}>
    {Array.from({ length: LOADING_ROWS }, (_, place) => (
      <LoadingRow key={place} height={height} />
    ))}
  </View>
);

/** A list of the server with all its states: loading, failed, empty, rows, further pages. */
export function PagedListView<Row>(props: Props<Row>) {
  const { ref, list, renderRow, rowHeight, columns = 1, pack } = props;
  const { header, onAway, empty, loading, renderFoot, roomBelow } = props;
  const { rows, isLoaded, hasMore, hasFailed, hasMoreFailed, isRefreshing } = useStateOf(list);
  const lines = useMemo<readonly Line<Row>[]>(
    () => pack?.(rows) ?? inColumns(rows, columns, rowHeight),
    [rows, pack, columns, rowHeight],
  );
  const tops = useMemo(() => topsOf(lines), [lines]);
  const isGrid = columns > 1 || pack !== undefined;
  const view = useRef<FlatList>(null);
  useImperativeHandle(
    ref,
    () => ({ scrollToOffset: (place) => view.current?.scrollToOffset(place) }),
    [],
  );
  const onGridScroll = useKeptRow(view, { rows, lines, tops });
  const renderLine = useCallback(
    ({ item }: { readonly item: Line<Row> }) => {
      const cells = item.rows.map((row) => (
        <ListRow key={list.keyOf(row)} row={row} draw={renderRow} />
      ));
      return isGrid ? (
        <View style={[styles.line, { height: item.height }]}>{cells}</View>
      ) : (
        (cells[0] ?? null)
      );
    },
    [list, renderRow, isGrid],
  );
  const [headerHeight, setHeaderHeight] = useState(0);
  const [isAway, setAway] = useState(false);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isNowAway = nativeEvent.contentOffset.y > headerHeight;
    if (isNowAway !== isAway) {
      setAway(isNowAway);
      onAway?.(isNowAway);
    }
  };
  const place = onAway && keepPlace(isAway);

  if (!isLoaded && hasFailed) {
    return <ListErrorView onPress={list.load} />;
  }
  if (!isLoaded && !header) {
    return loading ?? <ListLoadingScreen listKey="loading" listItemHeight={rowHeight} />;
  }
  const loadingMore = isGrid ? (
    <ActivityIndicator size="small" color={color.brand} style={styles.spinner} />
  ) : (
    <ListLoadingItem />
  );
  const foot = hasMoreFailed ? <LoadMoreErrorRow onRetry={list.retryMore} /> : loadingMore;
  return (
    <FlatList
      ref={view}
      data={lines}
      windowSize={KEPT_SCREENS}
      keyExtractor={({ rows: [first] }) => (first === undefined ? "" : String(list.keyOf(first)))}
      renderItem={renderLine}
      getItemLayout={
        tops
          ? (_lines, index) => {
              const top = tops[index] ?? 0;
              const length = (tops[index + 1] ?? top) - top;
              return { length, offset: headerHeight + top, index };
            }
          : undefined
      }
      ListHeaderComponent={
        header && (
          <View onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}>
            {header}
          </View>
        )
      }
      ListEmptyComponent={
        isLoaded ? (
          empty && <View style={styles.fill}>{empty}</View>
        ) : (
          <LoadingRows height={rowHeight} />
        )
      }
      ListFooterComponent={hasMore ? (renderFoot?.(hasMoreFailed) ?? foot) : null}
      onEndReached={list.more}
      onEndReachedThreshold={MORE_AT}
      refreshing={isRefreshing}
      onRefresh={list.refresh}
      {...place}
      onScroll={isGrid ? onGridScroll : onAway && onScroll}
      style={[styles.fill, place?.style]}
      contentContainerStyle={[rows.length === 0 && styles.filled, { paddingBottom: roomBelow }]}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: "row" },
  spinner: { padding: spacing.x3 },
  /** So that the empty view can stand in the middle. */
  filled: { flexGrow: 1 },
});
