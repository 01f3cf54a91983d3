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

/** The next page is asked for when so many screens are left below: who scrolls fast must not wait for it. */
const MORE_AT = 2;
const LOADING_ROWS = 10;

interface Headings<Row> {
  /** In points. */
  readonly height: number;
  /** Names what a row belongs to; null where nothing stands above. */
  readonly of: (row: Row) => string | null;
  /** Gets the first row below it. */
  readonly render: (row: Row) => ReactElement;
}

interface Props<Row> {
  /** For a way back to the top. */
  readonly ref?: Ref<LineListHandle>;
  readonly list: PagedList<Row>;
  /** Must stay the same operation, or every row is drawn again with each change. */
  readonly renderRow: (row: Row) => ReactElement;
  /** In points, where all rows are of one height. */
  readonly rowHeight?: number;
  /** For rows that come in sections. Must stay the same record. */
  readonly headings?: Headings<Row>;
  /** Several beside each other make a grid. */
  readonly columns?: number;
  /** For a grid of rows that differ. Must stay the same operation for as long as it packs the same. */
  readonly pack?: (rows: readonly Row[]) => readonly Line<Row>[];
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

/** Below a header, which has its own things to show already. */
const LoadingRows = ({ height }: { readonly height: number }) => (
  <View role="status" aria-busy aria-label={Translation.get("messages.title_loading")}>
    {Array.from({ length: LOADING_ROWS }, (_, place) => (
      <LoadingRow key={place} height={height} />
    ))}
  </View>
);

/** A list of the server with all its states: loading, failed, empty, rows, further pages. */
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
