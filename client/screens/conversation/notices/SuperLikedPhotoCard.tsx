/*
 * Draws the card for a super-liked photo: the avatar with a badge on its corner, the text of the
 * notice and its date. ContactWallScreen puts it in place of the balloon and adds the buttons
 * itself.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { decodeNamedEntities } from "../../../core/texts/markup";
import type { ConversationMessage } from "../../../model/conversations";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { MessageDate } from "../items/MessageDate";
import type { NoticeProps } from "./NoticeAvatar";
import { AVATAR } from "./NotificationScreenStyles";

const { color, font } = DefaultStyle;

interface Props extends NoticeProps {
  readonly notification: ConversationMessage;
}

/** A stranger's first contact when that is a super-like for a photo of the member. */
export const SuperLikedPhotoCard = ({ toUser, onPressAvatar, notification }: Props) => (
  <>
    <View style={styles.frame}>
      <UserAvatar user={toUser} onPress={onPressAvatar} imageStyle={styles.avatar} />
      <Image source={MessagesResources.images.superLikeBadge()} style={styles.badge} />
    </View>
    <Text style={styles.text}>{decodeNamedEntities(notification.message ?? "").trim()}</Text>
    <MessageDate date={notification.date} style={styles.date} />
  </>
);

/**
 * The avatar of 160 stands at the bottom centre of the frame, which leaves 16 on each side and 14
 * above. The badge sits 8 from the top and right edges and so overlaps the corner; it ignores
 * touches, so a press there still reaches the avatar.
 */
const styles = StyleSheet.create({
  /** Leaves room for the badge on the corner. */
  frame: { width: 192, height: 174, alignItems: "center", justifyContent: "flex-end" },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: 18 },
  badge: { position: "absolute", top: 8, right: 8, width: 32, height: 32, pointerEvents: "none" },
  text: {
    ...font.subheading,
    alignSelf: "stretch",
    marginTop: 12,
    color: color.body,
    lineHeight: 20,
    textAlign: "center",
  },
  date: { ...font.caption, marginTop: 4, color: color.lightGrey, textAlign: "center" },
});
