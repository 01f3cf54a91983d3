import { Component } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { SelectableTag } from "./SelectableTag";
import { Tag } from "./Tag";

interface TagItem {
  readonly id?: string | number | null;
  readonly tag: string | null;
}

interface Props<Item extends TagItem> {
  readonly data: readonly Item[];
  readonly selectable?: boolean;
  readonly defaultSelected?: boolean;
  readonly onChange?: (selection: readonly Item[]) => void;
}

/** Hashtags, in as many lines as they need. The selected ones are kept in the order of choosing. */
export class TagList<Item extends TagItem> extends Component<Props<Item>> {
  private selection: readonly Item[] = this.props.defaultSelected ? [...this.props.data] : [];

  /** Selects all tags, but leaves the check marks alone. Only the next `onChange` tells of it. */
  selectAll(): void {
    this.selection = [...this.props.data];
  }

  override componentDidUpdate({ data: before }: Props<Item>) {
    const { data, defaultSelected } = this.props;
    if (defaultSelected && data !== before) {
      // New tags appear with a check mark, so the next report has to contain them.
      this.selection = [...this.selection, ...data.filter((item) => !before.includes(item))];
    }
  }

  override render() {
    const { data, selectable, defaultSelected } = this.props;
    return (
      <ScrollView style={styles.list} contentContainerStyle={styles.tags}>
        {data.map((item, index) =>
          selectable ? (
            <SelectableTag
              key={item.id ?? `${item.tag} ${index}`}
              item={item}
              value={item.tag}
              selected={defaultSelected}
              onChange={this.changeSelection}
            />
          ) : (
            <Tag key={item.id ?? `${item.tag} ${index}`} value={item.tag} />
          ),
        )}
      </ScrollView>
    );
  }

  private readonly changeSelection = (item: Item, isSelected: boolean) => {
    this.selection = isSelected
      ? [...new Set([...this.selection, item])]
      : this.selection.filter((selected) => selected !== item);
    this.props.onChange?.(this.selection);
  };
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  tags: { flexDirection: "row", flexWrap: "wrap" },
});
