import { useCallback } from "react";
import { StyleSheet, View } from "react-native";
import { useStateOf } from "../../core/usePresenter";
import type { InboxFilter, InboxThread } from "../../model/inboxes";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { ListErrorView, PagedListView } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import type { InboxListPresenter } from "./InboxListPresenter";
import { InboxListItem } from "./rows/InboxListItem";
import { INBOX_ROW_HEIGHT } from "./rows/InboxRow";

interface Props {
  readonly list: InboxListPresenter;
  readonly filterType: InboxFilter;
}

/** The conversations. When they can't be brought up to date, the member is told so in their place. */
export function InboxList({ list, filterType }: Props) {
  const { isLoaded, hasFailed } = useStateOf(list);
  const isOutdated = isLoaded && hasFailed;
  const renderRow = useCallback(
    (thread: InboxThread) => (
      <InboxListItem
        item={thread}
        filterType={filterType}
        onPress={list.open}
        onDelete={list.clear}
      />
    ),
    [list, filterType],
  );
  return (
    <View style={styles.fill}>
      <View {...(isOutdated && OUT_OF_REACH)} style={styles.fill}>
        <PagedListView list={list} renderRow={renderRow} rowHeight={INBOX_ROW_HEIGHT} />
      </View>
      {isOutdated && (
        <View style={styles.failure}>
          <ListErrorView onPress={list.retry} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** The list stays below it, at the member's place. */
  failure: { ...StyleSheet.absoluteFill, backgroundColor: DefaultStyle.color.white },
});
