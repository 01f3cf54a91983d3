/*
 * Lists the further filters from advancedFilterSlice, each as a row with its icon and label.
 * Stored hands over the entries, and a press passes the entry to the presenter's choose. The
 * presenter's state in turn tells which entry is being saved, and that row shows a spinner until
 * the state changes.
 */
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { advancedFilterSlice } from "../../../api/store/slices";
import type { Path } from "../../../core/Path";
import type { PageProps } from "../../../core/pageParams";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { FilterEntry } from "../../../model/searches";
import type { Picture } from "../../../ui/images/Picture";
import { SearchResources } from "../../../ui/images/SearchResources";
import { TouchableOpacity } from "../../../ui/kit";
import { focusRingInside } from "../../../ui/kit/focusRing";
import DefaultStyle from "../../../ui/theme";
import { ScreenFrame } from "../../common/ScreenFrame";
import { Stored } from "../../common/Stored";
import { SearchOptionsAdvancedPresenter } from "./SearchOptionsAdvancedPresenter";

const { color, font, spacing } = DefaultStyle;

/**
 * Icons by their key in SearchResources.icons, which has to equal the name of the entry. The
 * values are functions, called only when a row is drawn. A name without an icon finds nothing; the
 * image then stays empty but keeps its size, so the labels remain in line.
 */
const ICONS = new Map<string | null, () => Picture>(Object.entries(SearchResources.icons));

interface RowProps {
  readonly entry: FilterEntry;
  readonly isSaving: boolean;
  readonly onPress: (entry: FilterEntry) => void;
}

/**
 * A row stays pressable while it is being saved, so it is up to the presenter's choose to deal
 * with a second press.
 */
const EntryRow = ({ entry, isSaving, onPress }: RowProps) => (
  <TouchableOpacity aria-busy={isSaving} onPress={() => onPress(entry)} style={styles.row}>
    <Image source={ICONS.get(entry.name)?.()} tintColor={color.brand} style={styles.icon} />
    <Text style={styles.label}>{entry.label}</Text>
    {isSaving && <ActivityIndicator color={color.brand} />}
  </TouchableOpacity>
);

/** The further filters that the server offers. */
export function SearchOptionsAdvanced(props: PageProps<typeof Path.PATH_SEARCH_OPTIONS_ADVANCED>) {
  const { navigation } = props;
  const advanced = usePresenter(() => new SearchOptionsAdvancedPresenter(navigation));
  // Null while nothing is being saved. The check for null below keeps an entry whose own id is
  // null from showing a spinner at such times.
  const { savingId } = advanced.state;
  return (
    <ScreenFrame
      title={Translation.get("socialprofile.screen_searchoptions_advanced_title")}
      onBackPress={navigation.goBack}
    >
      <Stored slice={advancedFilterSlice}>
        {(entries) =>
          entries.map((entry, index) => (
            <View key={entry.id}>
              {index > 0 && <View style={styles.line} />}
              <EntryRow
                entry={entry}
                isSaving={savingId !== null && entry.id === savingId}
                onPress={advanced.choose}
              />
            </View>
          ))
        }
      </Stored>
    </ScreenFrame>
  );
}

/**
 * The line starts where the labels do: its margin of x7 is the row's padding (x2), the icon (x3)
 * and the gap (x2).
 */
const styles = StyleSheet.create({
  row: {
    ...focusRingInside,
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x2,
    minHeight: spacing.x8,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
  },
  icon: { width: spacing.x3, height: spacing.x3 },
  label: { ...font.subheading, flex: 1, color: color.body },
  line: { height: 1, marginStart: spacing.x7, backgroundColor: color.borderGrey },
});
