import { memo, type ReactElement, type Ref, useCallback, useImperativeHandle, useRef } from "react";
import { FlatList, StyleSheet } from "react-native";
import { isIos } from "../system";

/**
 * How many screens of rows are drawn at a time. An iPhone keeps the place of the member by the view
 * in sight. While they scroll past rows that aren't drawn, that is the space in their place, which
 * may be drawing another row a moment later: the list would leap there. So more rows stay.
 */
const KEPT_SCREENS = isIos() ? 61 : 9;
const FIRST_ROWS = 15;
/** Older rows are asked for when this many screens are left above. */
const MORE_AT = 1;
/** In points. A member who is this close to the end sees new rows appear. */
const AT_END = 30;

export interface ThreadListHandle {
  scrollToEnd(isAnimated: boolean): void;
}

export interface ThreadListProps<Row> {
  readonly ref?: Ref<ThreadListHandle>;
  /** What screen readers call the list. */
  readonly name: string;
  /** Newest first. A row is drawn again only if it is another object than before. */
  readonly rows: readonly Row[];
  /** Must be the same function at each drawing. */
  readonly keyOf: (row: Row) => string;
  /** Must be the same function at each drawing. Otherwise each change would draw all rows again. */
  readonly renderRow: (row: Row) => ReactElement;
  readonly aboveOldest?: ReactElement | null;
  readonly belowNewest?: ReactElement | null;
  /**
   * Called when the member comes near the oldest row.
   * `isWaiting` tells that they may be there already.
   */
  readonly onNearOldest: (isWaiting: boolean) => void;
}

interface RowProps<Row> {
  readonly row: Row;
  readonly draw: (row: Row) => ReactElement;
}

const ThreadRow = memo(function ThreadRow<Row>({ row, draw }: RowProps<Row>) {
  return draw(row);
}) as <Row>(props: RowProps<Row>) => ReactElement;

/**
 * A list that begins at its lower end, with the newest row.
 * New rows at either end don't move what the member reads.
 */
export function ThreadList<Row>(props: ThreadListProps<Row>) {
  const { ref, name, rows, keyOf, renderRow, aboveOldest, belowNewest, onNearOldest } = props;
  const list = useRef<FlatList<Row>>(null);
  useImperativeHandle(ref, () => ({
    scrollToEnd: (animated) => list.current?.scrollToOffset({ offset: 0, animated }),
  }));
  const renderItem = useCallback(
    ({ item }: { readonly item: Row }) => <ThreadRow row={item} draw={renderRow} />,
    [renderRow],
  );
  return (
    <FlatList
      ref={list}
      inverted
      data={rows}
      keyExtractor={keyOf}
      renderItem={renderItem}
      initialNumToRender={FIRST_ROWS}
      windowSize={KEPT_SCREENS}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: AT_END }}
      ListHeaderComponent={belowNewest}
      ListFooterComponent={aboveOldest}
      onEndReached={() => onNearOldest(true)}
      onEndReachedThreshold={MORE_AT}
      keyboardShouldPersistTaps="handled"
      accessibilityLabel={name}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
