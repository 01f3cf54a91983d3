/*
 * Draws the notice of a new match: the avatar inside a pie of the elapsed time, a heart badge, a
 * title and the days left. matchTime turns the expiry date into both the pie's progress and the
 * number of days, while isSuper picks the colours and the title together. Nothing here runs a
 * timer, so the figures change only when the screen is rendered again.
 */
import { Image, type ImageStyle, StyleSheet, Text, View } from "react-native";
import { PersonRelation } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import type { Person } from "../../../model/members";
import { MessagesResources } from "../../../ui/images/MessagesResources";
import { UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { ProgressPie } from "../../common/ProgressPie";
import { matchTime } from "./matchTime";
import type { NoticeProps } from "./NoticeAvatar";
import { NotificationScreenContainer } from "./NotificationScreenContainer";
import { AVATAR, NotificationScreenStyles as look } from "./NotificationScreenStyles";

const { color } = DefaultStyle;

const PIE = 170;
/**
 * Colours the part of the week that is over; the rest of the pie takes left from the chosen
 * palette.
 */
const OVER = "#D1D1D1";

const plain = { left: "#FF3A3B", heart: "#FF4444", badge: color.white };
const byLike = { left: "#103480", heart: "#0ae172", badge: "#103480" };

/**
 * Either member's super-like is enough, whether it is known from a flag on the person or from the
 * relation in the details. Boolean turns missing flags into false.
 */
function isSuper({ isSuperLike, hasSuperLikedMe, details }: Person): boolean {
  const relation = details?.relation;
  return Boolean(
    isSuperLike ||
      hasSuperLikedMe ||
      PersonRelation.userSuperLikedMe(relation) ||
      PersonRelation.iSuperLikedUser(relation),
  );
}

/** Tells of a new match, which is lost unless one of the two writes in time. */
export function MatchScreen({ toUser, onPressAvatar }: NoticeProps) {
  const { get } = Translation;
  const { firstName } = toUser;
  // With half a day left, daysLeft is rounded up to 1 and progress is 1 - 0.5 / 7, about 0.93.
  const { daysLeft, progress } = matchTime(toUser.expiresdate);
  const isSuperMatch = isSuper(toUser);
  const colors = isSuperMatch ? byLike : plain;
  const title = isSuperMatch ? "match_super_title" : "match_title";
  return (
    <NotificationScreenContainer>
      <View style={styles.ring}>
        <ProgressPie progress={progress} size={PIE} color={OVER} unfilledColor={colors.left} />
        <UserAvatar
          user={toUser}
          onPress={onPressAvatar}
          containerStyle={styles.place}
          imageStyle={[look.avatar, styles.avatar]}
        />
      </View>
      <View style={[look.badge, { backgroundColor: colors.badge }]}>
        <Image
          source={MessagesResources.images.heart()}
          style={[look.icon, { tintColor: colors.heart }] as ImageStyle[]}
        />
      </View>
      <Text accessibilityRole="header" style={look.title}>
        {get(`messages.notificationscreen_${title}`, { firstName })}
      </Text>
      <Text style={look.description}>
        {get("messages.notificationscreen_match_description", { daysLeft })}
      </Text>
    </NotificationScreenContainer>
  );
}

/**
 * The avatar lies centred over the pie: (170 - 160) / 2 = 5, so a ring 5 wide stays visible around
 * it. Both offsets follow if PIE or AVATAR changes.
 */
const styles = StyleSheet.create({
  ring: { width: PIE, height: PIE },
  place: { position: "absolute", top: (PIE - AVATAR) / 2, left: (PIE - AVATAR) / 2 },
  avatar: { borderWidth: 3, borderColor: color.white },
});
