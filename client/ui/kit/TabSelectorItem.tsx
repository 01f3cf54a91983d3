/*
 * Draws a segment as a radio button and reports its own value when pressed, even if it is selected
 * already. It keeps no state: one comparison of `itemValue` with `selectedValue` decides the
 * checked state for screen readers, the border and fill, and the colour of the text.
 */
import { StyleSheet, Text, type ViewProps } from "react-native";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, spacing } = DefaultStyle;

/** The text grows with the system's text size only up to this factor: a segment can't get wider. */
const LARGEST_TEXT = 1.15;

interface Props extends Pick<ViewProps, "tabIndex"> {
  readonly itemIndex: number;
  readonly itemCount: number;
  readonly itemLabel?: string;
  readonly itemValue: string;
  readonly selectedValue: string | null;
  readonly onPress: (value: string) => void;
}

/** One segment of a `TabSelector`. */
export function TabSelectorItem(props: Props) {
  // What remains in `item` is, by the type of the props, `tabIndex`. It is spread first, so the
  // properties set below win over it.
  const { itemIndex, itemCount, itemLabel, itemValue, selectedValue, onPress, ...item } = props;
  const isSelected = itemValue === selectedValue;
  return (
    <TouchableOpacity
      {...item}
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={() => onPress(itemValue)}
      style={[
        styles.item,
        itemIndex < itemCount - 1 && styles.followed,
        isSelected && styles.selected,
      ]}
    >
      <Text
        maxFontSizeMultiplier={LARGEST_TEXT}
        style={[styles.label, isSelected && styles.selectedLabel]}
      >
        {itemLabel}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * `followed` leaves a gap after each segment but the last: of three, places 0 and 1 have it, and
 * the row ends flush. `selected` only recolours the border that `item` already has, so choosing a
 * segment doesn't change its size.
 */
const styles = StyleSheet.create({
  item: {
    flex: 1,
    justifyContent: "center",
    paddingVertical: 10,
    paddingHorizontal: spacing.x0_5,
    borderWidth: 1,
    borderColor: color.alto,
    borderRadius: 50,
  },
  followed: { marginRight: spacing.x0_5 },
  selected: { borderColor: color.brand, backgroundColor: mixin.color(color.brand, 0.14) },
  label: { ...font.body, textAlign: "center", color: color.grey },
  selectedLabel: { color: color.brand },
});
