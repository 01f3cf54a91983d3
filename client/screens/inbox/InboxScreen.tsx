/*
 * Draws the inbox from one presenter: header, list and bomb button below, the choice of a filter
 * and the search above. Presses go back to the presenter's methods, and its changed state decides
 * which layer shows. The list and the promotion are handed on whole, since the presenter's own
 * state holds none of their rows.
 */
import { StyleSheet, View } from "react-native";
import { settingsSlice } from "../../api/store/slices";
import { useStored } from "../../api/store/useStored";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { BombButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { InboxFilterDropdown } from "./filter/InboxFilterDropdown";
import { InboxHeader } from "./InboxHeader";
import { InboxList } from "./InboxList";
import { InboxPresenter } from "./InboxPresenter";
import { offeredFilters } from "./offeredFilters";
import { InboxSearch } from "./search/InboxSearch";

const { color, spacing } = DefaultStyle;

/** The member's conversations. */
export function InboxScreen({ navigation }: PageProps<typeof Path.PATH_INBOX>) {
  const inbox = usePresenter(() => new InboxPresenter(navigation));
  const { value: settings } = useStored(settingsSlice);
  const { selectedFilter, showFilter, showSearch } = inbox.state;
  // The two layers stand beside the inner view, not in it: OUT_OF_REACH then applies to the inbox
  // but not to the layer that is open. With both closed the spread adds no props.
  return (
    <View style={styles.page}>
      <View {...((showFilter || showSearch) && OUT_OF_REACH)} style={styles.page}>
        <InboxHeader
          selectedFilter={selectedFilter}
          isFilterOpen={showFilter}
          onPressFilter={inbox.onPressFilterToggle}
          onPressSearch={inbox.openSearch}
        />
        <InboxList list={inbox.list} promotion={inbox.promotion} filterType={selectedFilter} />
        {Utils.isAndroid() && <BombButton onPress={inbox.onPressButtonBomb} style={styles.bomb} />}
      </View>
      <InboxFilterDropdown
        show={showFilter}
        filters={offeredFilters(settings, selectedFilter)}
        selectedFilter={selectedFilter}
        onFilterToggle={inbox.onFilterToggle}
      />
      <InboxSearch visible={showSearch} onClose={inbox.closeSearch} />
    </View>
  );
}

/**
 * The button lies over the list's lower corner and takes no room from it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  bomb: { position: "absolute", right: spacing.x2, bottom: spacing.x2 },
});
