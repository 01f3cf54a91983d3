/*
 * Lays out the two text lines of a conversation: flag, name, online dot and age above, the last
 * message and a star below. The thread record supplies all of it, and `unread` restyles the name,
 * the message and the age together. The component has no press handling and sets no height, so the
 * inbox row and the search result can both wrap it.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { ViewHelper } from "../../../core/texts/ViewHelper";
import type { InboxThread } from "../../../model/inboxes";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { CountryFlag, OnlineIndicator } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { nameOfThread } from "./describeThread";

const { color, font, mixin, spacing } = DefaultStyle;
const { images } = MessagesResources;

/**
 * Pending comes first: such a thread shows the clock and a fixed text, even if it also has
 * `premium` or a `message`. Both branches return fragments, so their icon and text become direct
 * children of the caller's row and share its width with the star.
 */
function LastMessage({ thread }: { readonly thread: InboxThread }) {
  const { isPending, premium, unread, message } = thread;
  if (isPending) {
    return (
      <>
        <Image source={images.pendingClock()} tintColor={color.blue} style={styles.clock} />
        <Text numberOfLines={1} style={[styles.pending, unread && styles.bold]}>
          {Translation.get("messages.inbox_message_pending")}
        </Text>
      </>
    );
  }
  return (
    <>
      {premium && (
        <Image source={images.priority()} tintColor={color.orange} style={styles.priority} />
      )}
      <Text numberOfLines={1} style={[styles.message, unread && styles.unreadMessage]}>
        {ViewHelper.formatConversationMessage(message ?? "")}
      </Text>
    </>
  );
}

/** With whom a conversation is, what was written last, and when. */
export function InboxThreadContent({ thread }: { readonly thread: InboxThread }) {
  const { otheruser, unread, date, isFavorite } = thread;
  // The empty object lets a thread without an `otheruser` through: it gets no flag and an online
  // dot that is off. For the help desk both are left out.
  const { isHelpdesk, location, isOnline } = otheruser ?? {};
  return (
    <View style={styles.texts}>
      <View style={styles.line}>
        {!isHelpdesk && location?.showCountryFlag && !!location.countryiso && (
          <View style={styles.flag}>
            <CountryFlag code={location.countryiso} />
          </View>
        )}
        <Text numberOfLines={1} style={[styles.name, unread && styles.bold]}>
          {nameOfThread(thread)}
        </Text>
        {!isHelpdesk && <OnlineIndicator isOnline={isOnline ?? false} style={styles.online} />}
        <Text style={[styles.time, unread && styles.unreadTime]}>{ViewHelper.ago(date, true)}</Text>
      </View>
      <View style={styles.line}>
        <LastMessage thread={thread} />
        {isFavorite && (
          <Image source={images.starFilled()} tintColor={color.yellow} style={styles.star} />
        )}
      </View>
    </View>
  );
}

/**
 * Stands outside the style sheet because it is used twice, as a style of its own and spread into
 * `unreadMessage`. It must be declared before the sheet, which reads it at once.
 */
const bold = mixin.fontWeight("700");

/**
 * On the upper line the name may shrink and the age may not, so a long name is cut while the age
 * stays whole at the far end.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, justifyContent: "center", gap: spacing.x0_5 },
  line: { flexDirection: "row", alignItems: "center" },
  flag: { marginRight: spacing.x0_5 },
  name: { ...font.subheading, flexShrink: 1, color: mixin.color(color.black, 0.87) },
  bold,
  online: { width: 8, height: 8, marginLeft: spacing.x0_5 },
  time: {
    ...font.caption,
    flexShrink: 0,
    marginLeft: "auto",
    paddingLeft: spacing.x1,
    color: mixin.color(color.black, 0.38),
  },
  unreadTime: { ...font.captionMedium, color: color.azure },
  clock: { width: 14, height: 14, marginRight: spacing.x0_5 },
  /** Keeps the text beside the clock, also where it runs from right to left. */
  pending: { ...font.body, flexShrink: 1, marginRight: "auto", color: color.blue },
  priority: { width: 16, height: 16, marginRight: spacing.x0_5 },
  message: { ...font.body, flex: 1, color: mixin.color(color.black, 0.54) },
  unreadMessage: { ...bold, color: mixin.color(color.black, 0.87) },
  star: { width: 16, height: 16, marginLeft: spacing.x0_5 },
});
