import { memo, type ReactElement, type ReactNode, type Ref, useCallback, useMemo } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { PagedList } from "../../core/PagedList";
import { Translation } from "../../core/texts/Translation";
import { useStateOf } from "../../core/usePresenter";
import type { Line } from "../../platform/lists/Line";
import { LineList, type LineListHandle } from "../../platform/lists/LineList";
import DefaultStyle from "../theme";
import { ListErrorView } from "./ListErrorView";
import { ListLoadingItem } from "./ListLoadingItem";
import { ListLoadingScreen } from "./ListLoadingScreen";
import { LoadingRow } from "./LoadingRow";
import { LoadMoreErrorRow } from "./LoadMoreErrorRow";

const { color, spacing } = DefaultStyle;

/** In heights of the screen: when no more than this is left below, the next page is loaded. */
const MORE_AT = 2;
const LOADING_ROWS = 10;

interface Headings<Row> {
  /** In points. */
  readonly height: number;
  /** The name of the section that a row belongs to; null for a row without a heading. */
  readonly of: (row: Row) => string | null;
  /** Draws the heading. Called with the first row below it. */
  readonly render: (row: Row) => ReactElement;
}

interface Props<Row> {
  /** For a button that leads back to the top. */
  readonly ref?: Ref<LineListHandle>;
  readonly list: PagedList<Row>;
  /** Must stay the same function: a new one draws every row again. */
  readonly renderRow: (row: Row) => ReactElement;
  /** In points, where all rows are of one height. */
  readonly rowHeight?: number;
  /** For rows that come in sections. Must stay the same object. */
  readonly headings?: Headings<Row>;
  /** More than one makes a grid. */
  readonly columns?: number;
  /**
   * Lays out rows of different sizes in a grid. Must stay the same function while the layout does.
   */
  readonly pack?: (rows: readonly Row[]) => readonly Line<Row>[];
  readonly header?: ReactElement;
  /**
   * Called when the member scrolls away from the first rows, and when they come back.
   * For lists whose rows change places by themselves: while the member is away, that
   * would make the list jump.
   */
  readonly onAway?: (isAway: boolean) => void;
  /** Shown when there are no rows. */
  readonly empty?: ReactElement;
  /** Shown in place of everything until the first page is there. Without it, grey rows are. */
  readonly loading?: ReactNode;
  /** Draws the end of the list while further rows load, and when they could not be loaded. */
  readonly renderFoot?: (hasFailed: boolean) => ReactElement;
  /** In points. Lets the last rows be scrolled clear of a button that floats over the list. */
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

function inColumns<Row>(rows: readonly Row[], columns: number, height: number): Line<Row>[] {
  const lines = Array.from({ length: Math.ceil(rows.length / columns) });
  return lines.map((_, line) => ({
    rows: rows.slice(line * columns, (line + 1) * columns),
    height,
  }));
}

function inSections<Row>(
  rows: readonly Row[],
  { height: headingHeight, of }: Headings<Row>,
  height: number,
): Line<Row>[] {
  return rows.flatMap((row, place) => {
    const heading = of(row);
    const before = rows[place - 1];
    const line = { rows: [row], height };
    return heading === null || (before !== undefined && of(before) === heading)
      ? [line]
      : [{ rows: [row], height: headingHeight, heading }, line];
  });
}

/** Stands below a header, which is shown before the first rows have come. */
const LoadingRows = ({ height }: { readonly height: number }) => (
  <View role="status" aria-busy aria-label={Translation.get("messages.title_loading")}>
    {Array.from({ length: LOADING_ROWS }, (_, place) => (
      <LoadingRow key={place} height={height} />
    ))}
  </View>
);

/** Draws a `PagedList` in all its states: loading, failed, empty, with rows, loading more. */
export function PagedListView<Row>(props: Props<Row>) {
  const { ref, list, renderRow, rowHeight = 0, headings, columns = 1, pack } = props;
  const { header, onAway, empty, loading, renderFoot, roomBelow } = props;
  const { rows, isLoaded, hasMore, hasFailed, hasMoreFailed, isRefreshing } = useStateOf(list);
  const lines = useMemo(
    () =>
      headings
        ? inSections(rows, headings, rowHeight)
        : (pack?.(rows) ?? inColumns(rows, columns, rowHeight)),
    [rows, headings, pack, columns, rowHeight],
  );
  const isGrid = columns > 1 || pack !== undefined;
  const renderLine = useCallback(
    (line: Line<Row>) => {
      const [first] = line.rows;
      if (line.heading !== undefined && first !== undefined) {
        return headings?.render(first) ?? null;
      }
      const cells = line.rows.map((row) => (
        <ListRow key={list.keyOf(row)} row={row} draw={renderRow} />
      ));
      return isGrid ? (
        <View style={[styles.line, { height: line.height }]}>{cells}</View>
      ) : (
        (cells[0] ?? null)
      );
    },
    [list, renderRow, headings, isGrid],
  );

  if (!isLoaded && hasFailed) {
    return <ListErrorView onPress={list.load} />;
  }
  if (!isLoaded && (loading || !header)) {
    return loading ?? <ListLoadingScreen listKey="loading" listItemHeight={rowHeight} />;
  }
  const loadingMore = isGrid ? (
    <ActivityIndicator size="small" color={color.brand} style={styles.spinner} />
  ) : (
    <ListLoadingItem />
  );
  const foot = hasMoreFailed ? <LoadMoreErrorRow onRetry={list.retryMore} /> : loadingMore;
  return (
    <LineList
      ref={ref}
      rows={rows}
      lines={lines}
      keyOf={list.keyOf}
      renderLine={renderLine}
      above={header}
      empty={
        isLoaded ? (
          empty && <View style={styles.fill}>{empty}</View>
        ) : (
          <LoadingRows height={rowHeight} />
        )
      }
      below={hasMore ? (renderFoot?.(hasMoreFailed) ?? foot) : null}
      roomBelow={roomBelow}
      moreAt={MORE_AT}
      onMore={list.more}
      isRefreshing={isRefreshing}
      onRefresh={list.refresh}
      onAway={onAway}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  line: { flexDirection: "row" },
  spinner: { padding: spacing.x3 },
});
