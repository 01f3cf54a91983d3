/*
 * Turns options into a row of segments and gives each the selected value, from which it works out
 * its own look. The selection belongs to the owner: a press only calls `onChange`, and the mark
 * moves once a new `value` comes back. Option values have to be unique, because they serve as
 * keys.
 */
import { StyleSheet, View } from "react-native";
import { choiceGroup, choiceStop } from "../../platform/choiceGroups";
import { TabSelectorItem } from "./TabSelectorItem";

interface Option {
  readonly label: string;
  readonly value: string;
}

interface Props {
  readonly options: readonly Option[];
  readonly value?: string | null;
  readonly onChange?: (value: string) => void;
  /** What is asked, for screen readers. */
  readonly accessibilityLabel?: string;
}

/** Segments of equal width, one of them selected. */
export function TabSelector({ options, value = null, onChange, accessibilityLabel }: Props) {
  // This is -1 when no option has the value. `Math.max` below makes it 0, so the first segment
  // gets `choiceStop(true)` although none is drawn as selected.
  const selected = options.findIndex((option) => option.value === value);
  return (
    <View {...choiceGroup} aria-label={accessibilityLabel} style={styles.row}>
      {options.map((option, index) => (
        <TabSelectorItem
          key={option.value}
          {...choiceStop(index === Math.max(selected, 0))}
          itemIndex={index}
          itemCount={options.length}
          itemLabel={option.label}
          itemValue={option.value}
          selectedValue={value}
          onPress={(chosen) => onChange?.(chosen)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: "row" },
});
