import { memo, type ReactElement, type ReactNode, useCallback } from "react";
import { ActivityIndicator, FlatList, StyleSheet, View } from "react-native";
import type { PagedList } from "../../core/PagedList";
import { useStateOf } from "../../core/usePresenter";
import DefaultStyle from "../theme";
import { ListErrorView } from "./ListErrorView";
import { ListLoadingItem } from "./ListLoadingItem";
import { ListLoadingScreen } from "./ListLoadingScreen";
import { LoadMoreErrorRow } from "./LoadMoreErrorRow";

const { color, spacing } = DefaultStyle;

/** The next page is asked for when this share of a screen is left below. */
const MORE_AT = 0.5;
/** How many screens of rows stay drawn around the member. More only cost frames while scrolling. */
const KEPT_SCREENS = 7;

interface Props<Row> {
  readonly list: PagedList<Row>;
  /** Must stay the same operation, or every row is drawn again with each change. */
  readonly renderRow: (row: Row) => ReactElement;
  /** In points, for lists whose rows are all of one height: long ones then find their place at once. */
  readonly rowHeight?: number;
  /** Several beside each other make a grid. */
  readonly columns?: number;
  readonly header?: ReactElement;
  /** In place of the rows when there are none. */
  readonly empty?: ReactElement;
  /** In place of everything until the first page is there; otherwise grey rows. */
  readonly loading?: ReactNode;
}

interface RowProps<Row> {
  readonly row: Row;
  readonly draw: (row: Row) => ReactElement;
}

/** Draws a row only when its data has changed. */
const ListRow = memo(function ListRow<Row>({ row, draw }: RowProps<Row>) {
  return draw(row);
}) as <Row>(props: RowProps<Row>) => ReactElement;

/** A list of the server with all its states: loading, failed, empty, rows, further pages. */
export function PagedListView<Row>(props: Props<Row>) {
  const { list, renderRow, rowHeight, columns, header, empty, loading } = props;
  const { rows, isLoaded, hasMore, hasFailed, hasMoreFailed, isRefreshing } = useStateOf(list);
  const renderItem = useCallback(
    ({ item }: { readonly item: Row }) => <ListRow row={item} draw={renderRow} />,
    [renderRow],
  );

  if (!isLoaded) {
    if (hasFailed) {
      return <ListErrorView onPress={list.load} />;
    }
    return loading ?? <ListLoadingScreen listKey="loading" listItemHeight={rowHeight} />;
  }
  const loadingMore = columns ? (
    <ActivityIndicator size="small" color={color.brand} style={styles.spinner} />
  ) : (
    <ListLoadingItem />
  );
  const footer = hasMoreFailed ? <LoadMoreErrorRow onRetry={list.retryMore} /> : loadingMore;
  return (
    <FlatList
      data={rows}
      windowSize={KEPT_SCREENS}
      keyExtractor={(row) => String(list.keyOf(row))}
      renderItem={renderItem}
      numColumns={columns}
      columnWrapperStyle={columns ? { height: rowHeight } : undefined}
      getItemLayout={
        rowHeight && !header
          ? (_rows, index) => ({ length: rowHeight, offset: rowHeight * index, index })
          : undefined
      }
      ListHeaderComponent={header}
      ListEmptyComponent={empty && <View style={styles.fill}>{empty}</View>}
      ListFooterComponent={hasMore ? footer : null}
      onEndReached={list.more}
      onEndReachedThreshold={MORE_AT}
      refreshing={isRefreshing}
      onRefresh={list.refresh}
      style={styles.fill}
      contentContainerStyle={rows.length === 0 && styles.filled}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  spinner: { padding: spacing.x3 },
  /** So that the empty view can stand in the middle. */
  filled: { flexGrow: 1 },
});
