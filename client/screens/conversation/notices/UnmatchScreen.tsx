/*
 * Draws the notice of an expired match: the avatar, a broken heart on its lower edge, and two
 * texts about what happened and what can be done. It checks no date itself, so the caller decides
 * when the match counts as lost.
 */
import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import DefaultStyle from "../../../ui/theme";
import { NoticeAvatar, type NoticeProps } from "./NoticeAvatar";
import { NotificationScreenContainer } from "./NotificationScreenContainer";
import { NotificationScreenStyles as look } from "./NotificationScreenStyles";

const { color, font, spacing } = DefaultStyle;

/** Tells of a match that was lost because nobody wrote. */
export function UnmatchScreen({ toUser, onPressAvatar }: NoticeProps) {
  const { get } = Translation;
  const { firstName, gender } = toUser;
  return (
    <NotificationScreenContainer>
      <NoticeAvatar toUser={toUser} onPressAvatar={onPressAvatar} />
      <View style={look.badge}>
        <Image
          source={MessagesResources.images.heartBroken()}
          style={[look.icon, styles.heart] as ImageStyle[]}
        />
      </View>
      <Text style={[look.description, styles.reason]}>
        {get("messages.notificationscreen_expired_match_title", { firstName, gender })}
      </Text>
      <Text style={[look.description, styles.way]}>
        {get("messages.notificationscreen_expired_match_description", { firstName, gender })}
      </Text>
    </NotificationScreenContainer>
  );
}

/**
 * These come after the shared styles in each array and therefore win. The reason gets a wider gap
 * above, while the second text keeps the shared gap and centring but changes font and colour.
 */
const styles = StyleSheet.create({
  heart: { tintColor: "#FF4444" } as object,
  reason: { marginTop: spacing.x2 },
  way: { ...font.subheadingMedium, color: color.black },
});
