import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { InboxFilter, type InboxThread } from "../../../model/inboxes";
import DefaultStyle from "../../../ui/theme";
import { AVATAR_SIZE, avatarStyles } from "./avatarStyles";
import { describeThread, nameOfThread } from "./describeThread";
import { INBOX_ROW_HEIGHT, InboxRow } from "./InboxRow";
import { InboxThreadAvatar } from "./InboxThreadAvatar";
import { InboxThreadContent } from "./InboxThreadContent";
import { useAgeUpdates } from "./useAgeUpdates";
import { XSellAvatarFrame } from "./XSellAvatarFrame";

interface Props {
  readonly item: InboxThread;
  readonly filterType: InboxFilter;
  readonly onPress: (thread: InboxThread) => void;
  /** Called by a swipe. When its promise has settled, a row that is still listed slides back. */
  readonly onDelete: (thread: InboxThread, way: "archive" | "delete") => unknown;
}

/**
 * A conversation in the inbox. It is drawn anew only for another record, as long as it is given the
 * same functions.
 */
export const InboxListItem = memo(function InboxListItem(props: Props) {
  const { item, filterType, onPress, onDelete } = props;
  const { otheruser, date } = item;
  const wearer = otheruser?.xSellFrame?.enabled && !otheruser.isHelpdesk ? otheruser : null;
  // What is in the archive already can only be deleted.
  const way = filterType === InboxFilter.ARCHIVED ? "delete" : "archive";
  useAgeUpdates(date);
  return (
    <InboxRow
      label={describeThread(item)}
      avatar={wearer ? <View style={avatarStyles.place} /> : <InboxThreadAvatar thread={item} />}
      above={
        wearer && (
          <View style={styles.frame}>
            <XSellAvatarFrame thread={item} wearer={wearer} />
          </View>
        )
      }
      onPress={() => onPress(item)}
      onRemove={() => onDelete(item, way)}
      removal={way}
      removalLabel={`${Translation.get(`messages.conversation_moreoption_${way}`)}: ${nameOfThread(item)}`}
    >
      <InboxThreadContent thread={item} />
    </InboxRow>
  );
});

const styles = StyleSheet.create({
  frame: {
    position: "absolute",
    top: (INBOX_ROW_HEIGHT - AVATAR_SIZE) / 2,
    left: DefaultStyle.spacing.x2,
  },
});
