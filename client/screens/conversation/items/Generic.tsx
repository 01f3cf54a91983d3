/*
 * Draws a notice as a row: an icon on a disc, and beside it the text, for some types a link, and
 * the time. `lookOf` turns the type of the notice into its icon, colours and link by way of the
 * `looks` table, and `Generic` lays them out. To support another type, it is enough to add an
 * entry to that table.
 */
import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import type { ConversationMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import { NoticeType } from "../../../model/NoticeType";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { MessageDate } from "./MessageDate";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = MessagesResources;

/**
 * Width and height of the disc. Half of it, 18, is the corner radius that makes the square round.
 */
const PAD = 36;

interface NoticeLook {
  /**
   * A function, which `Generic` calls while it draws; the table itself loads no picture.
   */
  readonly icon: () => Picture;
  readonly tintColor: string;
  /** The colour of the disc behind the icon. */
  readonly pad?: string;
  /** Whether a link below leads to the member's requests. */
  readonly hasLink?: boolean;
}

/**
 * The plain look, on which `request` builds. A change here reaches both.
 */
const bell: NoticeLook = {
  icon: images.notificationBell,
  tintColor: color.grey,
  pad: color.veryLightGrey,
};
/**
 * Differs from `bell` in the link alone, so it suits notices that ask the member for something.
 */
const request: NoticeLook = { ...bell, hasLink: true };
const heart: NoticeLook = { icon: images.heart, tintColor: color.expiringMatch, pad: "#FCDADA" };
/**
 * Has no `pad`, so the cake stands without a disc. Its box keeps the same size, and the text
 * starts where it does beside other icons.
 */
const cake: NoticeLook = { icon: images.notificationCake, tintColor: "#F6A623" };

/**
 * Not all types have an entry. What is missing here still gets drawn, but by the fallback in
 * `lookOf`.
 */
const looks: { readonly [notificationId: number]: NoticeLook } = {
  [NoticeType.ASKS_FOR_PRIVATE_PHOTOS]: request,
  [NoticeType.ASKS_FOR_PICTURE]: request,
  [NoticeType.MATCH]: heart,
  [NoticeType.IGNORED_PICTURE_REQUEST]: bell,
  [NoticeType.ASKS_TO_FILL_IN_PROFILE]: request,
  [NoticeType.ASKS_WHO_IS_ANONYMOUS]: request,
  [NoticeType.ASKS_FOR_MATCH_SCORE]: bell,
  [NoticeType.HAS_NEW_PICTURE]: bell,
  [NoticeType.MATCHMAKER_READY]: bell,
  [NoticeType.IS_NO_LONGER_ANONYMOUS]: bell,
  [NoticeType.ASKS_ANONYMOUS]: request,
  [NoticeType.QUESTION_ASKED]: bell,
  [NoticeType.BIRTHDAY]: cake,
  [NoticeType.ASKS_TO_VERIFY]: request,
  [NoticeType.RECOMMENDATION_UNLOCKED]: bell,
  [NoticeType.RECOMMENDATION_PENDING]: bell,
  [NoticeType.INVITES_FRIEND]: bell,
  [NoticeType.INVITATION_MESSAGE]: bell,
  [NoticeType.CLIP_PROMOTION]: bell,
  [NoticeType.VIDEO_BIO_COMMENT]: bell,
};

function lookOf(notificationId: number): NoticeLook {
  const look = looks[notificationId];
  // Leaves a trace of types that have no look of their own. It runs while drawing, so one notice
  // can warn several times.
  if (!look) {
    console.warn(`Rendering generic notification of type[${notificationId}]`);
  }
  // An unknown type gets the look with the link, so the member can still reach the requests from
  // it.
  return look ?? request;
}

interface Props {
  readonly threadItem: ConversationMessage;
  readonly person: Person;
  /**
   * Passed in by the caller; the component doesn't read the type from `threadItem` itself.
   */
  readonly notificationId: number;
}

/** A notice that nobody has written, such as a match. Its text comes from the server. */
export function Generic({ threadItem, person, notificationId }: Props) {
  const { navigate } = useNavigation();
  // `pad` and `hasLink` may be undefined here: then the disc has no colour and the link is left
  // out.
  const { icon, tintColor, pad, hasLink } = lookOf(notificationId);
  const { get } = Translation;
  const { firstName } = person;
  // A match is the exception to the server's texts: its sentence is put together here with the
  // first name of the other member, and `threadItem.message` goes unused.
  const text =
    notificationId === NoticeType.MATCH
      ? get("messages.notification_match_text", { firstName })
      : threadItem.message;
  // The time stands below the text in every notice, whether or not it is the last of a run, unlike
  // in a balloon.
  return (
    <View style={styles.row}>
      <View style={[styles.pad, { backgroundColor: pad }]}>
        <Image source={icon()} style={{ tintColor } as ImageStyle} />
      </View>
      <View style={styles.column}>
        <Text style={styles.text}>{text}</Text>
        {hasLink && (
          <TouchableOpacity onPress={() => navigate(Path.PATH_ACTIVITY)} style={styles.target}>
            <Text style={styles.link}>{get("messages.see_request")}</Text>
          </TouchableOpacity>
        )}
        <MessageDate date={threadItem.date} style={styles.date} />
      </View>
    </View>
  );
}

/**
 * `flexShrink` on the column lets a long text wrap beside the icon instead of pushing past the
 * edge. `flex-start` keeps the area of the link as narrow as its words.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", marginLeft: spacing.x1, marginRight: spacing.x2 },
  pad: {
    width: PAD,
    height: PAD,
    alignItems: "center",
    justifyContent: "center",
    marginRight: spacing.x2,
    borderRadius: PAD / 2,
  },
  column: { flexShrink: 1, alignItems: "flex-start" },
  text: { ...font.body, maxWidth: "100%", color: color.black },
  target: { paddingVertical: spacing.x0_5 },
  link: { ...font.body, color: color.link },
  date: { ...font.caption, color: mixin.color(color.black, 0.38) },
});
