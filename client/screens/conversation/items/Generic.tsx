import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/Translation";
import type { ConversationMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { MessageDate } from "./MessageDate";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = MessagesResources;

const PAD = 36;

interface NoticeLook {
  readonly icon: () => Picture;
  readonly tintColor: string;
  /** Behind the icon. */
  readonly pad?: string;
  /** Leads to the member's requests. */
  readonly hasLink?: boolean;
}

const bell: NoticeLook = {
  icon: images.notificationBell,
  tintColor: color.grey,
  pad: color.veryLightGrey,
};
const request: NoticeLook = { ...bell, hasLink: true };
const heart: NoticeLook = { icon: images.heart, tintColor: color.expiringMatch, pad: "#FCDADA" };
const cake: NoticeLook = { icon: images.notificationCake, tintColor: "#F6A623" };

const MATCH = 5;

/** By the number of the notice. */
const looks: { readonly [notificationId: number]: NoticeLook } = {
  /** Asks to see private photos. */
  1: request,
  /** Asks for a photo. */
  3: request,
  [MATCH]: heart,
  /** Has not answered the question for a photo. */
  11: bell,
  /** Asks to fill in the profile. */
  12: request,
  /** Asks to see who an anonymous member is. */
  15: request,
  /** Asks for the questions behind a match score. */
  19: bell,
  /** Has a new photo. */
  21: bell,
  /** The matchmaker is done. */
  22: bell,
  /** An anonymous member shows who they are. */
  27: bell,
  /** Asks an anonymous member. */
  35: request,
  /** Has asked a question. */
  37: bell,
  /** Has a birthday. */
  43: cake,
  /** Asks to verify the profile. */
  44: request,
  /** Recommendations, unlocked and pending. */
  46: bell,
  47: bell,
  /** Invitations of friends. */
  49: bell,
  57: bell,
  /** Clips and comments on them. */
  61: bell,
  62: bell,
};

function lookOf(notificationId: number): NoticeLook {
  const look = looks[notificationId];
  if (!look) {
    console.warn(`Rendering generic notification of type[${notificationId}]`);
  }
  return look ?? request;
}

interface Props {
  readonly threadItem: ConversationMessage;
  readonly person: Person;
  readonly notificationId: number;
}

/** A notice of the service between the messages. Its text is the service's own. */
export function Generic({ threadItem, person, notificationId }: Props) {
  const { navigate } = useNavigation();
  const { icon, tintColor, pad, hasLink } = lookOf(notificationId);
  const { get } = Translation;
  const { firstName } = person;
  const text =
    notificationId === MATCH
      ? get("messages.notification_match_text", { firstName })
      : threadItem.message;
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
  text: { ...font.body, color: color.black },
  target: { paddingVertical: spacing.x0_5 },
  link: { ...font.body, color: color.link },
  date: { ...font.caption, color: mixin.color(color.black, 0.38) },
});
