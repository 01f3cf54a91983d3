import type { ReactNode } from "react";
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { ConversationMessage } from "../../../model/conversations";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import type { Picture } from "../../../ui/images/Picture";
import DefaultStyle from "../../../ui/theme";
import { MessageDate } from "./MessageDate";

const { color, mixin, spacing, font } = DefaultStyle;
const { images } = MessagesResources;

/** The ground of messages that the server holds back. */
export const PENDING_COLOR = "#A8D0FB";

interface StatusProps {
  readonly threadItem: ConversationMessage;
  /** The sign for "sent" and "read": ticks, or an eye. */
  readonly statusStyle?: "Check" | "Eye";
}

interface Props extends StatusProps {
  readonly side: "Owner" | "Other";
  /** Has to set the colour of the ground. */
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

function statusText({ isSent, isRead }: ConversationMessage): string | undefined {
  if (isRead) {
    return Translation.get("messages.clip_viewed");
  }
  return isSent ? Translation.get("explore.toast_messageSent") : undefined;
}

/** Pictures in their final colour: a browser has to mask a tinted one in every frame. */
function ticksOf({ isSent, isRead }: ConversationMessage): Picture {
  if (isRead) {
    return images.ticksRead();
  }
  return isSent ? images.ticksSent() : images.ticksSending();
}

function Statuses({ threadItem, statusStyle }: StatusProps) {
  const text = statusText(threadItem);
  return (
    <View
      accessible={text !== undefined}
      accessibilityRole={text === undefined ? undefined : "image"}
      accessibilityLabel={text}
      style={styles.statuses}
    >
      {statusStyle === "Eye" ? (
        <Image source={images.eye()} style={[styles.eye, !threadItem.isRead && styles.eyeOff]} />
      ) : (
        <Image source={ticksOf(threadItem)} />
      )}
    </View>
  );
}

/** A text on a coloured ground, with the time below the last one of a run. */
export function Bubble({ threadItem, statusStyle, side, style, children }: Props) {
  const { isLastInGroup, isPending, isPremium, date } = threadItem;
  return (
    <View style={[bubbleStyles.bubble, style]}>
      {children}
      {isLastInGroup && side === "Owner" && !isPending && (
        <View style={styles.foot}>
          <MessageDate date={date} style={[bubbleStyles.date, bubbleStyles.lightDate]} />
          <Statuses threadItem={threadItem} statusStyle={statusStyle} />
        </View>
      )}
      {isLastInGroup && side === "Other" && (
        <MessageDate date={date} style={[bubbleStyles.date, isPremium && bubbleStyles.lightDate]} />
      )}
    </View>
  );
}

export const bubbleStyles = StyleSheet.create({
  /** The cursor of a text, not of a button: the text can be selected. */
  bubble: { paddingVertical: 8, paddingHorizontal: 12, borderRadius: 18, cursor: "auto" },
  date: { ...font.caption, color: mixin.color(color.black, 0.38) },
  lightDate: { color: mixin.color(color.white, 0.66) },
});

const styles = StyleSheet.create({
  foot: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  statuses: { marginLeft: spacing.x0_5 },
  eye: { width: 14, height: 10, tintColor: color.white },
  eyeOff: { opacity: 0.5 },
});
