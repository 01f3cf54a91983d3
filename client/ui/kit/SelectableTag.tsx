/*
 * Draws a hashtag as a checkbox that holds its own state. `selected` only seeds that state; a
 * press flips it and hands the item and the new value to the owner. The background, the check mark
 * and what screen readers hear follow from the same state.
 */
import { useState } from "react";
import { Image, StyleSheet, Text, View } from "react-native";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";
import { TAG_MARGIN, tagStyles } from "./tagStyles";

const { color } = DefaultStyle;
/**
 * In points. Half of it is the radius, 11, which makes the mark a circle.
 */
const MARK = 22;

interface Props<Item> {
  readonly item: Item;
  /**
   * With null or undefined, the tag shows a bare "#".
   */
  readonly value?: string | null;
  /** The first state. Later changes are ignored: the tag keeps its own state. */
  readonly selected?: boolean;
  readonly onChange?: (item: Item, isSelected: boolean) => void;
}

/** A hashtag with a check mark that each press turns on or off. */
export function SelectableTag<Item>({ item, value, selected = false, onChange }: Props<Item>) {
  const [isSelected, setIsSelected] = useState(selected);
  const toggle = () => {
    // `isSelected` keeps this render's value, so the next line still negates the old one: pressing
    // an unselected tag stores true and reports true.
    setIsSelected(!isSelected);
    onChange?.(item, !isSelected);
  };
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      hitSlop={TAG_MARGIN}
      onPress={toggle}
      style={[tagStyles.tag, styles.tag, isSelected && styles.selected]}
    >
      <Text numberOfLines={1} style={tagStyles.text}>{`#${value ?? ""}`}</Text>
      <View style={styles.mark}>
        {isSelected && (
          <Image
            source={IconsResources.images.check()}
            tintColor={color.blue}
            style={styles.check}
          />
        )}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tag: { paddingRight: 30 },
  selected: { backgroundColor: color.blue },
  mark: {
    position: "absolute",
    right: 1,
    width: MARK,
    height: MARK,
    borderRadius: MARK / 2,
    backgroundColor: color.white,
  },
  check: { width: MARK, height: MARK, borderRadius: MARK / 2 },
});
