/*
 * Turns the server's filter values into options and draws them as a row with one of them selected.
 * The parent holds the selected key and hears of a press only when it picks another key.
 */
import { StyleSheet } from "react-native";
import type { QaSettingsValueText } from "../../model/questions";
import { FilterRow } from "../../ui/kit";
import type { FilterOption } from "../../ui/kit/filters";
import DefaultStyle from "../../ui/theme";

const { spacing } = DefaultStyle;

interface Props {
  readonly filters: readonly FilterOption[];
  /** Null for the first one. */
  readonly selected: string | null;
  readonly onSelect: (key: string) => void;
}

export const filtersFrom = (entries: readonly QaSettingsValueText[] | null): FilterOption[] =>
  (entries ?? []).map(({ value, text }) => ({ key: value ?? "", translation: text ?? "" }));

/** Chooses which questions or answers are shown. Choosing the same one again changes nothing. */
export function QuestionFilter({ filters, selected, onSelect }: Props) {
  const current = selected ?? filters[0]?.key;
  // Without a selected key and without filters there is nothing to select, so the row isn't drawn.
  // This also covers a null list from the server, which becomes no options.
  if (current === undefined) {
    return null;
  }
  return (
    <FilterRow
      filters={filters}
      selectedFilter={current}
      onFilterToggle={(_, key) => {
        if (key !== current) {
          onSelect(key);
        }
      }}
      style={styles.row}
    />
  );
}

const styles = StyleSheet.create({
  row: { marginVertical: spacing.x1, marginHorizontal: spacing.x2 },
});
