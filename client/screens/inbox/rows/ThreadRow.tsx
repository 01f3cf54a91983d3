/*
 * Joins a thread's avatar and texts to the shared inbox row, which handles the press and the
 * swipe. A member with an enabled `xSellFrame` gets a face that takes its own presses, so it is
 * handed over as `above` and lies beside the row's touchable, not inside it. An empty view of the
 * same size then holds its place among the texts.
 */
import { StyleSheet, View } from "react-native";
import { Translation } from "../../../core/Translation";
import type { InboxThread } from "../../../model/inboxes";
import DefaultStyle from "../../../ui/theme";
import { AVATAR_SIZE, avatarStyles } from "./avatarStyles";
import { describeThread } from "./describeThread";
import { INBOX_ROW_HEIGHT, InboxRow, type Removal } from "./InboxRow";
import { InboxThreadAvatar } from "./InboxThreadAvatar";
import { InboxThreadContent } from "./InboxThreadContent";
import { useAgo } from "./useAgo";
import { XSellAvatarFrame } from "./XSellAvatarFrame";

interface Props {
  readonly thread: InboxThread;
  readonly removal: Removal;
  readonly onPress: () => void;
  readonly onRemove: () => unknown;
}

/** A conversation in the inbox. */
export function ThreadRow({ thread, removal, onPress, onRemove }: Props) {
  const { otheruser, date } = thread;
  const wearer = otheruser?.xSellFrame?.enabled && !otheruser.isHelpdesk ? otheruser : null;
  useAgo(date);
  return (
    <InboxRow
      label={describeThread(thread)}
      avatar={wearer ? <View style={avatarStyles.place} /> : <InboxThreadAvatar thread={thread} />}
      above={
        wearer && (
          <View style={styles.frame}>
            <XSellAvatarFrame thread={thread} wearer={wearer} />
          </View>
        )
      }
      onPress={onPress}
      onRemove={onRemove}
      removal={removal}
      removalLabel={Translation.get(`messages.conversation_moreoption_${removal}`)}
    >
      <InboxThreadContent thread={thread} />
    </InboxRow>
  );
}

/**
 * Puts the frame exactly over the empty place: (82 - 64) / 2 = 9 from the top, and as far from the
 * left as the row's own padding. If that padding changes, `left` must change too.
 */
const styles = StyleSheet.create({
  frame: {
    position: "absolute",
    top: (INBOX_ROW_HEIGHT - AVATAR_SIZE) / 2,
    left: DefaultStyle.spacing.x2,
  },
});
