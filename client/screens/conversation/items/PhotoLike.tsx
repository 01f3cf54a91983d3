/*
 * Draws a like or super-like as the liked photo with a line of words under it, on the sender's
 * side. Both kinds go through `PhotoLike`; the super-like only sets a flag, which passes on to the
 * photo, turns the words orange and adds the highlighted note. The date and the pending note
 * exclude each other, so a pending message has no date even as the last of its run.
 */
import { StyleSheet, Text, View } from "react-native";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import DefaultStyle from "../../../ui/theme";
import { AvatarSlot } from "./AvatarSlot";
import { bubbleStyles } from "./Bubble";
import { MessageDate } from "./MessageDate";
import { HighlightedNote, PendingNote } from "./notes";
import { ReactionPhoto } from "./ReactionPhoto";
import { sideOf, type ThreadItemProps } from "./ThreadItemProps";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props extends ThreadItemProps {
  /**
   * Counts as false when left out, so a plain like can be drawn from the notice's props as they
   * are.
   */
  readonly isSuper?: boolean;
}

/** Tells that one of the two likes a photo of the other. */
export function PhotoLike({ threadItem, person, onPressAvatar, isSuper = false }: Props) {
  const { message, date, isLastInGroup, isPending } = threadItem;
  // Also the key into the styles below: `Owner` and `Other` there must keep the names that
  // `sideOf` returns.
  const side = sideOf(threadItem);
  return (
    <View style={styles.item}>
      <ReactionPhoto threadItem={threadItem} isSuperLiked={isSuper} />
      <View style={[styles.line, styles[side]]}>
        {side === "Other" && <AvatarSlot person={person} isShown onPress={onPressAvatar} />}
        <View style={side === "Owner" ? styles.ownWords : styles.words}>
          <Text style={[styles.text, isSuper && styles.superText]}>
            {ViewHelper.formatConversationMessage(message ?? "")}
          </Text>
          {isLastInGroup && !isPending && <MessageDate date={date} style={bubbleStyles.date} />}
          {isPending && <PendingNote />}
          {isSuper && <HighlightedNote />}
        </View>
      </View>
    </View>
  );
}

/** The same for a super-like, for which the member has paid. */
export const PhotoSuperLike = (item: ThreadItemProps) => <PhotoLike {...item} isSuper />;

const styles = StyleSheet.create({
  item: { gap: 2 },
  line: { flexDirection: "row" },
  Owner: { justifyContent: "flex-end", marginLeft: 76, marginRight: spacing.x2 },
  Other: { marginLeft: 8, marginRight: 36 },
  words: { flexShrink: 1, gap: 2, marginLeft: 12 },
  ownWords: { flexShrink: 1, gap: 2, alignItems: "flex-end" },
  text: { ...font.body, maxWidth: "100%", color: mixin.color(color.black, 0.54) },
  superText: { color: color.orange },
});
