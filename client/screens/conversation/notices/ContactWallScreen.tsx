/*
 * Draws the screen for a first contact from a stranger, with buttons to reply, to ignore and
 * sometimes to send a prepared refusal. A super-like for a photo gets its own card; any other
 * contact is turned into one message by contactOf and drawn in a neutral balloon. The choices
 * share one useOneChoice, so while one of them is running the others are disabled. What a choice
 * does is up to the callbacks in the props.
 */
import { StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import { type ConversationContactWall, ConversationMessage } from "../../../model/conversations";
import type { Settings } from "../../../model/memberSettings";
import type { Person, User } from "../../../model/members";
import { NoticeType } from "../../../model/NoticeType";
import { NeutralButton, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { useOneChoice } from "../../common/useOneChoice";
import { ConversationBalloon } from "../items/ConversationBalloon";
import { NoticeAvatar, type NoticeProps } from "./NoticeAvatar";
import { NotificationScreenContainer } from "./NotificationScreenContainer";
import { SuperLikedPhotoCard } from "./SuperLikedPhotoCard";

const { color, font, spacing } = DefaultStyle;

interface Props extends NoticeProps {
  /** The signed-in member. */
  readonly user: User | null;
  readonly settings: Settings | null;
  readonly wall: ConversationContactWall;
  readonly onPressReply: () => Promise<void>;
  /**
   * Gets the stored notInterestedEnabled unchanged, null included, and the prepared text from the
   * settings.
   */
  readonly onPressNotInterested: (autoSend: boolean | null, text: string) => Promise<void>;
  readonly onPressIgnore: () => Promise<void>;
}

/**
 * Takes the end of a translation key: "reply" looks up
 * messages.notificationscreen_contactwall_reply and shows as "REPLY" in English.
 */
const capitals = (text: string, values?: object) =>
  ViewHelper.strtoupper(Translation.get(`messages.notificationscreen_contactwall_${text}`, values));

/** All that the stranger has sent, as one message. */
function contactOf(wall: ConversationContactWall, toUser: Person): ConversationMessage {
  const { type, notification, messagesCombined, lastMessageTime } = wall;
  const written = { fromId: toUser.userid, message: messagesCombined, date: lastMessageTime };
  // A wall of type NOTIFICATION that has no notification falls back to the combined text, so there
  // is still a message to draw.
  const sent = type === "NOTIFICATION" && notification ? notification : written;
  const isAlone = { isFirstInGroup: true, isLastInGroup: true };
  // Later sources win: the fields of the contact replace the defaults of the new message, and
  // isAlone replaces any grouping the notification had. Copying into a new object leaves the wall
  // itself unchanged.
  return Object.assign(new ConversationMessage(), sent, isAlone);
}

/** Shows a stranger's first words. The member decides whether that becomes a conversation. */
export function ContactWallScreen(props: Props) {
  const { toUser, onPressAvatar, user, settings, wall } = props;
  const { isBusy, once } = useOneChoice();
  const { notification } = wall;
  // Holds false, null, undefined, an empty string or the text. The button below tests it with !!
  // because React Native can't draw a bare string, even an empty one, outside a Text. A text here
  // also proves that settings is not null, which the press handler relies on.
  const preparedNo = wall.type === "MESSAGE" && settings?.notInterestedMessage;
  const ignore = once(props.onPressIgnore);
  const reply = (
    <NeutralButton text={capitals("reply")} disabled={isBusy} onPress={once(props.onPressReply)} />
  );

  // Tests the notice and not wall.type, so a wall of type MESSAGE with such a notice gets the card
  // as well. Returning here also leaves out the refusal button, even when a text for it is
  // prepared.
  if (notification?.notificationType === NoticeType.PHOTO_SUPER_LIKE) {
    return (
      <NotificationScreenContainer>
        <SuperLikedPhotoCard {...{ toUser, onPressAvatar, notification }} />
        <View style={styles.buttonsOfCard}>
          {reply}
          <NeutralButton
            text={capitals("ignore")}
            disabled={isBusy}
            onPress={ignore}
            style={!isBusy && styles.grey}
          />
        </View>
      </NotificationScreenContainer>
    );
  }
  const threadItem = contactOf(wall, toUser);
  return (
    <NotificationScreenContainer>
      <NoticeAvatar toUser={toUser} onPressAvatar={onPressAvatar} />
      <View style={styles.balloon}>
        <ConversationBalloon side="Neutral" threadItem={threadItem} person={toUser}>
          <Text selectable style={styles.text}>
            {ViewHelper.formatConversationMessage(threadItem.message ?? "").trim()}
          </Text>
        </ConversationBalloon>
      </View>
      <View style={styles.buttons}>
        {reply}
        {!!preparedNo && (
          <NeutralButton
            text={capitals("notinterested", { gender: user?.gender ?? "UNKNOWN" })}
            disabled={isBusy}
            onPress={once(() =>
              props.onPressNotInterested(settings.notInterestedEnabled, preparedNo),
            )}
            style={!isBusy && styles.grey}
          />
        )}
        <TouchableOpacity
          aria-disabled={isBusy}
          onPress={isBusy ? undefined : ignore}
          style={styles.ignore}
        >
          <Text style={[styles.ignoreText, isBusy && styles.busy]}>{capitals("ignore")}</Text>
        </TouchableOpacity>
      </View>
    </NotificationScreenContainer>
  );
}

/**
 * The grey background is applied only while a button is enabled, so that it doesn't cover the
 * button's own disabled look. The ignore link has no such look here and takes busy instead.
 */
const styles = StyleSheet.create({
  balloon: { alignSelf: "stretch", marginTop: spacing.x1 },
  text: { ...font.subheading, color: color.black },
  buttons: { alignSelf: "stretch", gap: 12, marginTop: spacing.x3 },
  buttonsOfCard: { alignSelf: "stretch", gap: 12, marginTop: 32 },
  grey: { backgroundColor: color.grey },
  ignore: { alignSelf: "center", paddingVertical: spacing.x1, paddingHorizontal: spacing.x3 },
  ignoreText: { ...font.bodyMedium, color: color.brand, textAlign: "center" },
  busy: { color: color.lightGrey, opacity: 0.38 },
});
