import { useCallback, useLayoutEffect, useMemo, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { Utils } from "../../core/Utils";
import { useStateOf } from "../../core/usePresenter";
import type { InboxFilter, InboxThread } from "../../model/inboxes";
import type { LineListHandle } from "../../platform/lists/LineList";
import { OUT_OF_REACH } from "../../platform/outOfReach";
import { ListErrorView, PagedListView } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { InboxListHeader } from "./header/InboxListHeader";
import { InboxEmptyView } from "./InboxEmptyView";
import type { InboxListPresenter } from "./InboxListPresenter";
import type { InboxPromo } from "./promos/InboxPromo";
import { InboxListItem } from "./rows/InboxListItem";
import { INBOX_ROW_HEIGHT } from "./rows/InboxRow";

/** Room below the last row: the button of the message bomb would always cover its end. */
const BOMB_ROOM = Utils.isAndroid() ? 86 : 0;

interface Props {
  readonly list: InboxListPresenter;
  readonly promotion: InboxPromo;
  readonly filterType: InboxFilter;
}

/**
 * The conversations. When they can't be brought up to date, the member is told so in their place.
 */
export function InboxList({ list, promotion, filterType }: Props) {
  const { isLoaded, hasFailed } = useStateOf(list);
  const isOutdated = isLoaded && hasFailed;
  const view = useRef<LineListHandle>(null);
  useLayoutEffect(() => {
    if (!isLoaded) {
      // Another filter begins at its top, however far down the member was.
      view.current?.scrollToOffset({ offset: 0, animated: false });
    }
  }, [isLoaded]);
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
  const header = useMemo(
    () => (
      <InboxListHeader conversations={list} promotion={promotion} selectedFilter={filterType} />
    ),
    [list, promotion, filterType],
  );
  return (
    <View style={styles.fill}>
      <View {...(isOutdated && OUT_OF_REACH)} style={styles.fill}>
        <PagedListView
          ref={view}
          list={list}
          renderRow={renderRow}
          rowHeight={INBOX_ROW_HEIGHT}
          header={header}
          roomBelow={BOMB_ROOM}
          onAway={list.onAway}
          empty={<InboxEmptyView selectedFilter={filterType} />}
        />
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
  /** Covers the list, which keeps the member's place. */
  failure: { ...StyleSheet.absoluteFill, backgroundColor: DefaultStyle.color.white },
});
