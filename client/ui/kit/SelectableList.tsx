/*
 * Draws a list with a check box in each row and leaves the selection itself to a `SelectableRows`
 * object. Items go into that object after each render, its `state.rows` come back as the list's
 * data, and a toggled box reports its index to it. The same object is handed out through `ref`, so
 * a screen and the check boxes work on one selection.
 */
import {
  memo,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
} from "react";
import { FlatList, type ListRenderItemInfo, StyleSheet, View } from "react-native";
import { usePresenter } from "../../core/usePresenter";
import DefaultStyle from "../theme";
import { Checkbox } from "./Checkbox";
import { type SelectableRow, SelectableRows, type SelectionOwner } from "./SelectableRows";

const { color, spacing } = DefaultStyle;
const ROW_HEIGHT = 64;

interface Looks<Item extends object> {
  readonly renderRow: (item: SelectableRow<Item>) => ReactNode;
  /** What a row's check box selects, for screen readers. */
  readonly nameRow: (item: SelectableRow<Item>) => string;
}

interface RowProps<Item extends object> extends Looks<Item> {
  /**
   * Compared by identity, so a change of `checked` has to come as a new object. The same one
   * altered in place would not redraw the row.
   */
  readonly item: SelectableRow<Item>;
  readonly index: number;
  readonly onToggle: (index: number, checked: boolean) => void;
}

/** Redrawn only when its own item changes. */
const Row = memo(function Row<Item extends object>(props: RowProps<Item>) {
  const { item, index, renderRow, nameRow, onToggle } = props;
  return (
    <View style={styles.row}>
      <View style={styles.content}>{renderRow(item)}</View>
      <View style={styles.box}>
        <Checkbox
          checked={item.checked}
          accessibilityLabel={nameRow(item)}
          onToggle={(checked) => onToggle(index, checked)}
        />
      </View>
    </View>
  );
}) as <Item extends object>(props: RowProps<Item>) => ReactNode;

interface Props<Item extends object> extends Looks<Item>, SelectionOwner {
  readonly items: readonly Item[];
  /** For screens that select rows by themselves. */
  readonly ref?: Ref<SelectableRows<Item>>;
}

/** A list whose rows can be selected, for the `ContextualActionBar` around it to act on. */
export function SelectableList<Item extends object>(props: Props<Item>) {
  const { items, renderRow, nameRow, ref } = props;
  // The selection asks for its owner through a function, so it finds the props of the latest
  // render and not those it was created with.
  const owner = useRef<SelectionOwner>(props);
  const selection = usePresenter(() => new SelectableRows(items, () => owner.current));
  useImperativeHandle(ref, () => selection, [selection]);
  // Runs after every render, as it has no list of dependencies. The owner is replaced first, so
  // that it is already current when the items are taken.
  useEffect(() => {
    owner.current = props;
    selection.takeItems(items);
  });
  // Passed on without its object, so it must work without `this`.
  const { onToggle } = selection;
  // Owners should keep `renderRow` and `nameRow` stable: a new function on each render gives every
  // row changed props and undoes the memo.
  const drawRow = useCallback(
    ({ item, index }: ListRenderItemInfo<SelectableRow<Item>>) => (
      <Row {...{ item, index, renderRow, nameRow, onToggle }} />
    ),
    [renderRow, nameRow, onToggle],
  );
  return (
    <FlatList
      data={selection.state.rows}
      keyExtractor={(_, index) => String(index)}
      renderItem={drawRow}
      style={styles.list}
    />
  );
}

/**
 * Content and box share the width inside the padding 10 to 2, so the box gets a sixth.
 */
const styles = StyleSheet.create({
  list: { flex: 1 },
  row: {
    flexDirection: "row",
    minHeight: ROW_HEIGHT,
    paddingHorizontal: spacing.x2,
    backgroundColor: color.white,
  },
  content: { flex: 10, justifyContent: "center" },
  box: { flex: 2, alignItems: "center", justifyContent: "center" },
});
