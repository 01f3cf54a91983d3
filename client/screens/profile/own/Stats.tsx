/*
 * The top of the own profile: the photo with a pencil on it, and below it three counts that each
 * open their page. The user and the counters arrive separately, so either part can be drawn while
 * the other still waits. Changing the photo is left to the caller, while the columns navigate by
 * themselves.
 */
import { memo } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { useNavigation } from "../../../core/PageContext";
import { Path } from "../../../core/Path";
import { Translation } from "../../../core/texts/Translation";
import type { PersistentCounters } from "../../../model/badgeCounters";
import type { User } from "../../../model/members";
import { FittingText } from "../../../platform/FittingText";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableOpacity, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { faceStyles } from "../sections/faceStyles";

const { color, font, spacing } = DefaultStyle;

/**
 * Half of this is the radius, which makes the badge a circle.
 */
const BADGE_SIZE = 28;

interface Props {
  readonly user: User | null;
  /** Null until the server has counted. */
  readonly persistentCounters: PersistentCounters | null;
  /**
   * Matters only while there is no user: it decides between a spinner and an empty face, for
   * instance after loading has failed.
   */
  readonly isFetchingUser: boolean;
  readonly onPressEditAvatar: () => void;
}

/**
 * Three cases, in this order: no user yet, a user without a photo, and a user with one. The later
 * ones read the user and so rely on the first check.
 */
function Avatar({ user, isFetchingUser, onPressEditAvatar }: Props) {
  // Nothing can be pressed here, because without the user it isn't known which photos there are to
  // choose from.
  if (!user) {
    return (
      <View style={faceStyles.empty}>
        {isFetchingUser && <ActivityIndicator color={color.brand} />}
      </View>
    );
  }
  // The invitation to add a photo stands inside the empty face. Its letters don't grow with the
  // system's setting, as that space doesn't grow either.
  if (!user.avatar) {
    return (
      <TouchableOpacity onPress={onPressEditAvatar} style={faceStyles.empty}>
        <Text maxFontSizeMultiplier={1} style={styles.addPhoto}>
          {Translation.get("socialprofile.add_photo")}
        </Text>
      </TouchableOpacity>
    );
  }
  // The button holds only pictures, so a screen reader needs the label to say what a press does.
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("socialprofile.screen_chooseavatar_title")}
      onPress={onPressEditAvatar}
    >
      <UserAvatar user={user} imageStyle={faceStyles.face} />
      <View style={styles.badge}>
        <Image source={SocialProfileResources.images.pencil()} style={styles.pencil} />
      </View>
    </TouchableOpacity>
  );
}

/** The member's photo, the way to change it, and how popular they are. */
export const Stats = memo(function Stats(props: Props) {
  // Comes from the page's context, so the parent needn't hand it down.
  const navigation = useNavigation();
  const { persistentCounters: counters } = props;
  // The label is both the key of the column and the end of its translation key: "likes" reads
  // socialprofile.label_likes. Without counters the values are undefined and two dots are shown; a
  // count of zero is kept, since only null and undefined are replaced.
  const columns = [
    { label: "likes", value: counters?.formattedLikesCount, path: Path.PATH_LIKESME },
    { label: "views", value: counters?.formattedVisitorCount, path: Path.PATH_VISITORS },
    { label: "matches", value: counters?.formattedMatchesCount, path: Path.PATH_MATCHES },
  ] as const;
  return (
    <View style={styles.block}>
      <Avatar {...props} />
      <View style={styles.row}>
        {columns.map(({ label, value, path }) => (
          <TouchableOpacity
            key={label}
            onPress={() => navigation.navigate(path)}
            style={styles.column}
          >
            <FittingText style={styles.label}>
              {Translation.get(`socialprofile.label_${label}`)}
            </FittingText>
            <FittingText style={styles.value}>{value ?? ".."}</FittingText>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
});

/**
 * The badge lies over the lower right corner of the photo and sticks out by 2. Its white border
 * and ground set the pencil off from the picture. The three columns are equally wide, so the
 * numbers keep their places when they grow.
 */
const styles = StyleSheet.create({
  block: {
    alignItems: "center",
    paddingTop: 4,
    paddingHorizontal: spacing.x3,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.borderGrey,
    backgroundColor: color.white,
  },
  addPhoto: { ...font.captionMedium, color: color.azure, textAlign: "center" },
  badge: {
    position: "absolute",
    right: -2,
    bottom: -2,
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 2,
    borderColor: color.white,
    borderRadius: BADGE_SIZE / 2,
    backgroundColor: color.white,
    boxShadow: "0px 1px 2px rgba(0, 0, 0, 0.2)",
  },
  pencil: { width: 16, height: 16, tintColor: color.grey },
  row: { alignSelf: "stretch", flexDirection: "row", paddingVertical: 12 },
  column: { flex: 1, alignItems: "center" },
  label: { color: color.grey, fontSize: 12 },
  value: { ...font.subtitleMedium, color: color.body, fontSize: 18 },
});
