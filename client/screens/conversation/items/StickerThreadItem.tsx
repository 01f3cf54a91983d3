/*
 * Draws a sticker that a message names by pack and id, looked up in the packs given as props.
 * There are three outcomes: a spinner while there are no packs, the sticker once it is found, and
 * nothing but a reported fault when the packs are there without it.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { optionsOf } from "../../../model/noticeOptions";
import { RemotePicture, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { AvatarSlot } from "./AvatarSlot";
import { bubbleStyles } from "./Bubble";
import { MessageDate } from "./MessageDate";
import { PendingNote } from "./notes";
import { type NoticeProps, sideOf } from "./ThreadItemProps";
import { useFault } from "./useFault";

/**
 * The spinner has this size too, so the row keeps its height when the sticker arrives.
 */
const SIZE = 128;

/** A sticker. A press opens its pack below the messages. */
export function StickerThreadItem(props: NoticeProps) {
  const { threadItem, person, stickerPacks, onPressAvatar, onPressSticker } = props;
  const { isFirstInGroup, isLastInGroup, isPending, date } = threadItem;
  const { packId = null, id = null } = optionsOf(threadItem).sticker ?? {};
  // An empty list means that the packs are still to come, not that the sticker is gone. With only
  // pack 1 loaded, a sticker of pack 2 counts as missing.
  const isLoading = stickerPacks.length === 0;
  const pack = stickerPacks.find(({ stickerPackId }) => stickerPackId === packId);
  const sticker = pack?.stickers?.find(({ stickerId }) => stickerId === id);
  const isMissing = !isLoading && !sticker;
  // Has to stay above the early return: a hook can't be skipped in some renders.
  useFault(isMissing ? `Sticker[${id}] of pack[${packId}] not found` : null);
  if (isMissing) {
    return null;
  }
  // Decides only on the face and the date's alignment; `NotificationDispatcher` moves the row to
  // its side.
  const isOwn = sideOf(threadItem) === "Owner";
  return (
    <View style={styles.row}>
      {!isOwn && <AvatarSlot person={person} isShown={isFirstInGroup} onPress={onPressAvatar} />}
      <View style={styles.column}>
        {sticker ? (
          <TouchableOpacity
            accessibilityLabel={pack?.name ?? undefined}
            onPress={() => onPressSticker(packId ?? 0)}
          >
            <RemotePicture picture={sticker.image} resizeMode="contain" style={styles.sticker} />
          </TouchableOpacity>
        ) : (
          <ActivityIndicator size="small" style={styles.sticker} />
        )}
        {isLastInGroup && !isPending && (
          <MessageDate date={date} style={[bubbleStyles.date, isOwn && styles.ownDate]} />
        )}
        {isPending && <PendingNote style={styles.pending} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", marginLeft: 8 },
  column: { marginLeft: 12, marginRight: 18 },
  sticker: { width: SIZE, height: SIZE, backgroundColor: DefaultStyle.color.transparent },
  ownDate: { textAlign: "right" },
  pending: { alignSelf: "flex-end" },
});
