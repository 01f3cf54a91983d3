import { StyleSheet, View } from "react-native";
import type { Path } from "../../core/Path";
import type { PageProps } from "../../core/pageParams";
import { Utils } from "../../core/Utils";
import { usePresenter } from "../../core/usePresenter";
import { BombButton } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { InboxHeader } from "./InboxHeader";
import { InboxList } from "./InboxList";
import { InboxPresenter } from "./InboxPresenter";

const { color, spacing } = DefaultStyle;

/** The member's conversations. */
export function InboxScreen({ navigation }: PageProps<typeof Path.PATH_INBOX>) {
  const inbox = usePresenter(() => new InboxPresenter(navigation));
  const { selectedFilter, showFilter } = inbox.state;
  return (
    <View style={styles.page}>
      <InboxHeader
        selectedFilter={selectedFilter}
        isFilterOpen={showFilter}
        onPressFilter={inbox.onPressFilterToggle}
        onPressSearch={inbox.onPressSearchToggle}
      />
      <InboxList list={inbox.list} promotion={inbox.promotion} filterType={selectedFilter} />
      {Utils.isAndroid() && <BombButton onPress={inbox.onPressButtonBomb} style={styles.bomb} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  bomb: { position: "absolute", right: spacing.x2, bottom: spacing.x2 },
});
