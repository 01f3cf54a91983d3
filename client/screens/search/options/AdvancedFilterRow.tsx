/*
 * Shows one further filter of the search with its chosen options and a bin to remove it. The row
 * keeps no state: a press on the bin only hands the entry to onRemove, and the row disappears once
 * the parent draws it with an entry that has no choice, or no longer draws it.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { FilterEntry } from "../../../model/searches";
import { SearchResources } from "../../../ui/images/SearchResources";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { chosenOptions } from "./chosenOptions";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly entry: FilterEntry;
  /**
   * Gets the entry itself, so the parent can hand the same function to all rows.
   */
  readonly onRemove: (entry: FilterEntry) => void;
}

/** One of the further filters with what is chosen in it; nothing for one without a choice. */
export function AdvancedFilterRow({ entry, onRemove }: Props) {
  // SearchOptions draws a row for each stored filter, chosen or not, so those without a choice are
  // dropped here.
  const chosen = chosenOptions(entry);
  if (chosen.length === 0) {
    return null;
  }
  // The bin is a mere picture, so its accessibility label names both the action and the filter.
  // With several rows, a screen reader would otherwise say the same for each bin.
  return (
    <View style={styles.block}>
      <Text style={styles.heading}>
        {Translation.get("socialprofile.profile_searchoptions_advanced")}
      </Text>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.label}>{entry.label}</Text>
          <Text style={styles.chosen}>{chosen.join(", ")}</Text>
        </View>
        <TouchableOpacity
          accessibilityLabel={`${Translation.get("notificationcenter.delete")}: ${entry.label}`}
          onPress={() => onRemove(entry)}
          style={styles.bin}
        >
          <Image
            source={SearchResources.images.bin()}
            tintColor={color.brand}
            style={styles.icon}
          />
        </TouchableOpacity>
      </View>
    </View>
  );
}

/**
 * The texts take all the width that is left, which keeps the bin at the end of the row and lets a
 * long list of options wrap before it.
 */
const styles = StyleSheet.create({
  block: {
    marginStart: spacing.x2,
    paddingTop: spacing.x2,
    paddingBottom: spacing.x1,
    borderBottomWidth: 1,
    borderBottomColor: color.borderGrey,
  },
  heading: { ...font.bodyMedium, color: color.brand },
  row: { flexDirection: "row", alignItems: "center" },
  texts: { flex: 1, paddingVertical: spacing.x1 },
  label: { ...font.subheadingMedium, marginBottom: spacing.x0_5, color: color.lighterBlack },
  chosen: { ...font.body, color: color.grey },
  bin: { padding: spacing.x2 },
  icon: { width: spacing.x3, height: spacing.x3 },
});
