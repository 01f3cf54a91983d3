import { type ReactNode, useState } from "react";
import { Image, ScrollView, StyleSheet, Text, View } from "react-native";
import { secondsSince } from "../../../core/dateTexts";
import { decodeNamedEntities } from "../../../core/markup";
import { Translation } from "../../../core/Translation";
import { Utils } from "../../../core/Utils";
import type { ConversationMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import { copyText } from "../../../platform/clipboard";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { TouchableWithoutFeedback, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { tell } from "../LiveConversation";
import { FadingIn } from "./FadingIn";
import { MessageDate } from "./MessageDate";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = MessagesResources;

const AVATAR = 36;
const PENDING_COLOR = "#A8D0FB";
const TILT = Utils.isRtl() ? -20 : 20;

/** What is older was there before the member: it must not appear only after a while. */
const FRESH_S = 2;

interface Props {
  readonly threadItem: ConversationMessage;
  /** The other member. */
  readonly person: Person;
  readonly side: "Owner" | "Other" | "Neutral";
  readonly onPressAvatar?: () => void;
  /** How it is told that the message has been sent and read. */
  readonly statusStyle?: "Check" | "Eye";
  readonly backgroundColorOwner?: string;
  readonly backgroundColorOther?: string;
  readonly children: ReactNode;
}

async function copyMessage(message: string | null): Promise<void> {
  if (!message) {
    return;
  }
  try {
    await copyText(decodeNamedEntities(message));
    tell("messages.copied");
  } catch (error) {
    console.error("Could not copy a message", error);
  }
}

/** iPhones mark the text themselves. */
function Copying({ threadItem, children }: Pick<Props, "threadItem"> & { children: ReactNode }) {
  const copy = Utils.isIos() ? undefined : () => copyMessage(threadItem.message);
  return (
    <TouchableWithoutFeedback accessibilityRole="none" focusable={false} onLongPress={copy}>
      <View style={styles.copying}>{children}</View>
    </TouchableWithoutFeedback>
  );
}

function Statuses({ threadItem, statusStyle }: Pick<Props, "threadItem" | "statusStyle">) {
  const { isSent, isRead } = threadItem;
  const marks = statusStyle === "Eye" ? [isRead] : [isSent, isRead];
  const icon = statusStyle === "Eye" ? images.eye() : images.check();
  return marks.map((isOn, place) => (
    <Image key={place} source={icon} style={[styles.status, !isOn && styles.statusOff]} />
  ));
}

function OwnerBalloon(props: Props) {
  const { threadItem, backgroundColorOwner = color.messagesBalloonOwner, children } = props;
  const { isFirstInGroup, isLastInGroup, isPremium, isPending, date } = threadItem;
  const highlighted = isPremium ? color.orange : backgroundColorOwner;
  const backgroundColor = isPending ? PENDING_COLOR : highlighted;
  return (
    <>
      <Copying threadItem={threadItem}>
        {isFirstInGroup && (
          <View style={[styles.tail, styles.ownTail, { borderTopColor: backgroundColor }]} />
        )}
        <View style={[styles.bubble, styles.ownBubble, { backgroundColor }]}>
          {children}
          {isLastInGroup && !isPending && (
            <View style={styles.foot}>
              <MessageDate date={date} style={[styles.date, styles.lightDate]} />
              <View style={styles.statuses}>
                <Statuses {...props} />
              </View>
            </View>
          )}
        </View>
      </Copying>
      {isPremium && (
        <View style={styles.note}>
          <Image source={images.priority()} style={styles.priority} />
          <Text style={styles.highlighted}>{Translation.get("messages.message_highlighted")}</Text>
        </View>
      )}
      {isPending && (
        <View style={styles.note}>
          <Image source={images.pendingClock()} style={styles.clock} />
          <Text style={styles.pending}>{Translation.get("messages.delivery_pending")}</Text>
        </View>
      )}
    </>
  );
}

function OtherBalloon(props: Props) {
  const { threadItem, person, onPressAvatar, children } = props;
  const { backgroundColorOther = color.messagesBalloonOther } = props;
  const { isFirstInGroup, isLastInGroup, isPremium, date } = threadItem;
  const backgroundColor = isPremium ? color.orange : backgroundColorOther;
  return (
    <>
      <View style={styles.avatarSlot}>
        {isFirstInGroup && (
          <UserAvatar
            user={person}
            onPress={onPressAvatar}
            avatarRing={null}
            imageStyle={styles.avatar}
          />
        )}
      </View>
      <Copying threadItem={threadItem}>
        {isFirstInGroup && (
          <View style={[styles.tail, styles.otherTail, { borderTopColor: backgroundColor }]} />
        )}
        <View style={[styles.bubble, styles.otherBubble, { backgroundColor }]}>
          {children}
          {isLastInGroup && (
            <MessageDate date={date} style={[styles.date, isPremium && styles.lightDate]} />
          )}
        </View>
      </Copying>
    </>
  );
}

function NeutralBalloon(props: Props) {
  const { threadItem, backgroundColorOther = color.messagesBalloonOther, children } = props;
  const { isFirstInGroup, isLastInGroup, isPremium, date } = threadItem;
  return (
    <>
      {isFirstInGroup && (
        <View style={[styles.neutralTail, { borderBottomColor: backgroundColorOther }]} />
      )}
      <View style={[styles.neutralBubble, { backgroundColor: backgroundColorOther }]}>
        <ScrollView contentContainerStyle={styles.bubble}>
          {children}
          {isLastInGroup && (
            <MessageDate date={date} style={[styles.date, isPremium && styles.lightDate]} />
          )}
        </ScrollView>
      </View>
    </>
  );
}

const looks = { Owner: OwnerBalloon, Other: OtherBalloon, Neutral: NeutralBalloon };

/** What a member says: on their side, with its time and whether it has arrived. */
export function ConversationBalloon(props: Props) {
  const { side, threadItem } = props;
  const [isFresh] = useState(() => side === "Other" && secondsSince(threadItem.date) < FRESH_S);
  const Look = looks[side];
  const Frame = isFresh ? FadingIn : View;
  return (
    <Frame style={styles[side]}>
      <Look {...props} />
    </Frame>
  );
}

const styles = StyleSheet.create({
  Owner: { alignItems: "flex-end", marginLeft: 76 },
  Other: { flexDirection: "row", marginLeft: 8, marginRight: 36 },
  Neutral: { alignItems: "center", flexShrink: 1 },
  /** A long word breaks, it doesn't widen the page. */
  copying: { flexShrink: 1, minWidth: 0, maxWidth: "100%" },
  /** Its text can be marked: it is no button. */
  bubble: { paddingVertical: 8, paddingHorizontal: 12, borderRadius: 18, cursor: "auto" },
  ownBubble: { marginRight: 8 },
  otherBubble: { marginLeft: 12 },
  neutralBubble: { flexShrink: 1, borderRadius: 18 },
  tail: {
    position: "absolute",
    top: 4,
    borderLeftWidth: 15,
    borderRightWidth: 15,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
  },
  ownTail: { right: 0, borderTopWidth: 20, transform: [{ rotate: `${-TILT}deg` }] },
  otherTail: { left: 2, borderTopWidth: 15, transform: [{ rotate: `${TILT}deg` }] },
  neutralTail: {
    borderBottomWidth: 15,
    borderLeftWidth: 12,
    borderRightWidth: 12,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
  },
  avatarSlot: { width: AVATAR, height: AVATAR },
  avatar: { width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
  foot: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  date: { ...font.caption, color: mixin.color(color.black, 0.38) },
  lightDate: { color: mixin.color(color.white, 0.66) },
  statuses: { flexDirection: "row", marginLeft: spacing.x0_5, gap: 1 },
  status: { width: 14, height: 10, tintColor: color.white },
  statusOff: { opacity: 0.5 },
  note: { flexDirection: "row", alignItems: "center", gap: spacing.x0_5, marginRight: 8 },
  priority: { width: 14, height: 12, tintColor: color.orange },
  highlighted: { ...font.caption, color: color.orange },
  clock: { width: 16, height: 16, tintColor: color.blue },
  pending: { ...font.caption, color: color.blue },
});
