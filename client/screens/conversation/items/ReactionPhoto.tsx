/*
 * Draws the photo that a like, super-like or comment is about, as a square that opens a photo page
 * when pressed. The message's options give the picture and tell whether it was deleted; its sender
 * decides the side. A deleted photo is replaced by a sign that can't be pressed, except under a
 * super-like, which keeps picture, badge and press.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import type { ConversationMessage } from "../../../model/conversations";
import { optionsOf } from "../../../model/noticeOptions";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { RemotePicture, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { sideOf } from "./ThreadItemProps";

const { color, mixin, spacing } = DefaultStyle;
const { images } = MessagesResources;

const SIZE = 128;
/**
 * With the margin below, the badge starts 8 above the photo and 8 beside it, so 24 of its 32 units
 * lie over the photo in each direction.
 */
const BADGE = 32;
/** How far the badge stands out over the photo's edge. */
const BADGE_MARGIN = 8;

interface Props {
  readonly threadItem: ConversationMessage;
  /**
   * Takes precedence over `isDeleted`: with both set, the picture is drawn and not the sign.
   */
  readonly isSuperLiked?: boolean;
}

/**
 * Shares the `photo` style with the real picture, so a deleted photo takes up the same room.
 */
function DeletedPhoto() {
  return (
    <View style={[styles.photo, styles.deleted]}>
      <Image source={images.deletedPhoto()} style={styles.deletedIcon} />
      <Text style={styles.deletedText}>{Translation.get("conversation.photo_deleted")}</Text>
    </View>
  );
}

/** The photo that somebody has reacted to. It leads to its owner's photos. */
export function ReactionPhoto({ threadItem, isSuperLiked = false }: Props) {
  const { navigate } = useNavigation();
  const { photoID, photoUrlMedium, isDeleted } = optionsOf(threadItem);
  // The badge sits at the corner that faces the middle of the page: left for an own message, right
  // for one of the other member.
  const side = sideOf(threadItem);
  const open = () => {
    const { toId, threadId } = threadItem;
    const currentPhotoId = photoID ?? undefined;
    // In thread 7, a message to member 7 opens that member's photos, and one to member 1 opens the
    // signed-in member's own. The first check matters when both ids are missing: they would be
    // equal, and the page would open without a user.
    if (toId && toId === threadId) {
      navigate(Path.PATH_THEIRPROFILE_PHOTOS, { userId: toId, currentPhotoId });
    } else {
      navigate(Path.PATH_MYPROFILE_PHOTOS, { currentPhotoId });
    }
  };
  return (
    <View style={[styles[side], isSuperLiked && styles.underBadge]}>
      {isDeleted && !isSuperLiked ? (
        <DeletedPhoto />
      ) : (
        <TouchableOpacity
          accessibilityLabel={Translation.get("explore.screen_photopicker_tab_photo")}
          onPress={open}
        >
          <RemotePicture picture={photoUrlMedium} style={styles.photo} />
          {isSuperLiked && (
            <Image
              source={images.superLikeBadge()}
              style={[styles.badge, side === "Owner" ? styles.atStart : styles.atEnd]}
            />
          )}
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  Owner: { alignSelf: "flex-end", marginRight: spacing.x2 },
  /** In line with the balloons, beside the faces. */
  Other: { alignSelf: "flex-start", marginLeft: 56 },
  underBadge: { marginTop: spacing.x2 },
  photo: { width: SIZE, height: SIZE, borderRadius: 18 },
  badge: { position: "absolute", top: -BADGE_MARGIN, width: BADGE, height: BADGE },
  atStart: { left: -BADGE_MARGIN },
  atEnd: { right: -BADGE_MARGIN },
  deleted: {
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x1,
    paddingHorizontal: spacing.x1,
    borderWidth: 3,
    borderColor: color.veryLightGrey,
  },
  deletedIcon: { width: 24, height: 24, opacity: 0.38 },
  deletedText: {
    fontSize: 12,
    lineHeight: 16,
    textAlign: "center",
    color: mixin.color(color.black, 0.38),
  },
});
