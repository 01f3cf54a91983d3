import { memo, type ReactElement, type Ref, useCallback, useImperativeHandle, useRef } from "react";
import { FlatList, StyleSheet } from "react-native";

/** How many screens of rows stay drawn around the member. */
const KEPT_SCREENS = 9;
const FIRST_ROWS = 15;
/** The next page is asked for when so many screens are left above. */
const MORE_AT = 1;
/** Whoever is so close to the end sees what comes. */
const AT_END = 30;

export interface ThreadListHandle {
  scrollToEnd(isAnimated: boolean): void;
}

export interface ThreadListProps<Row> {
  readonly ref?: Ref<ThreadListHandle>;
  /** For those who hear the page. */
  readonly name: string;
  /** Newest first. A row that is the same as before isn't drawn again. */
  readonly rows: readonly Row[];
  /** Must stay the same operation. */
  readonly keyOf: (row: Row) => string;
  /** Must stay the same operation, or every row is drawn again with each change. */
  readonly renderRow: (row: Row) => ReactElement;
  readonly aboveOldest?: ReactElement | null;
  readonly belowNewest?: ReactElement | null;
  /** The member comes near to the oldest row, or waits there for older ones. */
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
 * A list that begins at its foot, with the newest row. What the member reads stays where it is when
 * rows come at either end.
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
