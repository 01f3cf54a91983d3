/*
 * Lays a badge with the score over the lower edge of a member's picture and makes both a single
 * press target. The inner `UserAvatar` gets no `onPress`, so the outer touchable handles the press
 * and carries the label. The badge sits at the bottom of an area that is 10 points taller than the
 * picture, so a badge of the least height hangs half below it.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Person, User } from "../../model/members";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";
import { UserAvatar, type UserAvatarProps } from "./UserAvatar";

const { color, font, spacing } = DefaultStyle;
const BADGE_HEIGHT = 20;

interface Props extends Pick<UserAvatarProps, "imageStyle" | "blurred" | "anonymous"> {
  readonly user: User | Person;
  /** In percent. */
  readonly matchScore: number;
  readonly onPress?: (userid: number | null) => void;
}

/** A member's picture, with how well they match the member who looks at it. */
export function UserAvatarWithMatchScore({ matchScore, onPress, ...avatar }: Props) {
  const press = () => {
    // The touchable is given this handler in either case, so the picture stays pressable even
    // where the owner passed no callback.
    if (onPress) {
      onPress(avatar.user.userid);
    } else {
      console.warn("[UserAvatarWithMatchScore] Please implement onPress");
    }
  };
  // A hidden picture must not give away its member through the label. With the name Ann and a
  // score of 87 the label is "Ann, 87%"; blurred, anonymous or nameless it is left undefined.
  const isKnown = avatar.user.firstName && !avatar.blurred && !avatar.anonymous;
  const name = isKnown ? `${avatar.user.firstName}, ${matchScore}%` : undefined;
  return (
    <TouchableWithoutFeedback onPress={press} accessibilityLabel={name}>
      <View style={styles.area}>
        <UserAvatar {...avatar} />
        <View style={styles.row}>
          <View style={styles.badge}>
            <Text style={styles.score}>{`${matchScore}%`}</Text>
          </View>
        </View>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  area: { alignSelf: "flex-start", paddingBottom: BADGE_HEIGHT / 2 },
  row: { position: "absolute", bottom: 0, left: 0, right: 0, alignItems: "center" },
  badge: {
    justifyContent: "center",
    minHeight: BADGE_HEIGHT,
    paddingHorizontal: spacing.x1,
    borderWidth: 2,
    borderRadius: BADGE_HEIGHT / 2,
    borderColor: color.backgroundColorDark,
    backgroundColor: color.matchScoreHigh,
  },
  score: { ...font.captionMedium, color: color.white },
});
