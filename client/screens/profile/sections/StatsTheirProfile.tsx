/*
 * Draws the top row of another member's profile: the face on the left, three counters and a row of
 * chips on the right. The member and the counters come in separately and either may be null, so
 * dots and an empty circle hold their places until then. `Avatar` gets all props and decides
 * between waiting, asking for a photo and showing one; the texts come from the helpers in
 * statsTexts. `memo` gets a list of the member's fields that matter for drawing, and a newly drawn
 * field has to join it.
 */
import { memo } from "react";
import { ActivityIndicator, Image, StyleSheet, Text, View } from "react-native";
import { SocialProfileController } from "../../../controllers";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { PersistentCounters } from "../../../model/badgeCounters";
import type { Person } from "../../../model/members";
import { FittingText } from "../../../platform/FittingText";
import { SearchResources } from "../../../ui/images/SearchResources";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { TouchableOpacity, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { faceStyles } from "./faceStyles";
import { PartnerBadge } from "./PartnerBadge";
import { PersonRequest } from "./PersonRequest";
import { hereToKey, isHighMatch, matchText } from "./statsTexts";
import { whenChanged } from "./whenChanged";

const { images } = SocialProfileResources;
const { color, font, mixin, spacing } = DefaultStyle;

/**
 * A least height only: the row still grows when the chips wrap onto more lines.
 */
const HEIGHT = 105;
const BADGE_SIZE = 25;

interface Props {
  /** Null until the member is there. */
  readonly user: Person | null;
  readonly persistentCounters: PersistentCounters | null;
  /**
   * Read only while `user` is null; a member who is already there stays visible during a new
   * fetch.
   */
  readonly isFetchingUser?: boolean;
  readonly onPressAvatar: () => void;
}

/** Asks a member without a photo for one. */
function PhotoRequest({ user }: { readonly user: Person }) {
  const { askToUploadProfilePhoto } = SocialProfileController;
  const request = usePresenter(() => new PersonRequest(askToUploadProfilePhoto));
  const userId = user.userid ?? 0;
  // Either the member's data says that the photo was asked for, or this presenter has just done
  // so. Comparing ids rather than keeping a plain flag stops a request to one member from counting
  // for the next one shown here. Once it is true, the press handler goes away and the text changes
  // to the `_asked` one.
  const isAsked = user.photos?.hasAskedUploadProfilePhoto || request.state.askedId === userId;
  return (
    <TouchableOpacity
      onPress={isAsked ? undefined : () => request.ask(userId)}
      aria-live="polite"
      style={faceStyles.empty}
    >
      <Text maxFontSizeMultiplier={1} style={styles.request}>
        {Translation.get(`socialprofile.request_photo${isAsked ? "_asked" : ""}`)}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * The order of the cases matters: `PhotoRequest` needs a member, so the null case has to be
 * handled first.
 */
function Avatar({ user, isFetchingUser, onPressAvatar }: Props) {
  if (!user) {
    // The circle is drawn even when nothing is being fetched, so the facts beside it don't move
    // when the face arrives.
    return (
      <View style={faceStyles.empty}>
        {isFetchingUser && <ActivityIndicator color={color.azure} />}
      </View>
    );
  }
  if (!user.avatar?.photoId) {
    return <PhotoRequest user={user} />;
  }
  // Both badges have the same place, so for a member with both flags the later one, for
  // `ispremiumvip`, lies on top. Their style lets touches through to the avatar.
  return (
    <View>
      <UserAvatar user={user} imageStyle={faceStyles.face} onPress={onPressAvatar} />
      {user.ispremium && (
        <Image source={SearchResources.images.premiumBadge()} style={styles.badge} />
      )}
      {user.ispremiumvip && <Image source={images.premiumvip()} style={styles.badge} />}
    </View>
  );
}

interface CounterProps {
  /** The key of its name. */
  readonly label: string;
  /**
   * A finished text, not a number, so that dots can stand for a count that isn't there yet.
   */
  readonly value: string;
  readonly isHigh?: boolean;
}

/**
 * `accessible` joins name and value into one element for screen readers. The style for a high
 * value comes last in its array, so its colour wins over the usual one.
 */
function Counter({ label, value, isHigh }: CounterProps) {
  return (
    <View accessible style={styles.counter}>
      <FittingText style={styles.label}>
        {Translation.get(`socialprofile.label_${label}`)}
      </FittingText>
      <FittingText style={[styles.value, isHigh && styles.high]}>{value}</FittingText>
    </View>
  );
}

/** The face of another member, how popular they are, and what they are here for. */
export const StatsTheirProfile = memo(
  function StatsTheirProfile(props: Props) {
    const { user, persistentCounters } = props;
    const score = user?.matchscore;
    // Null leaves out the chip, for example before the member is known. The row of chips keeps its
    // least height of 24, the height of one chip, so nothing jumps when it appears.
    const hereTo = hereToKey(user?.hereTo);
    return (
      <View style={styles.row}>
        <Avatar {...props} />
        <View style={styles.facts}>
          <View style={styles.counters}>
            <Counter label="likes" value={persistentCounters?.formattedLikesCount ?? ".."} />
            <Counter label="views" value={persistentCounters?.formattedVisitorCount ?? ".."} />
            <Counter label="matchscore" value={matchText(score)} isHigh={isHighMatch(score)} />
          </View>
          <View style={styles.chips}>
            {hereTo && (
              <View style={styles.chip}>
                <Text style={styles.chipText}>{Translation.get(hereTo)}</Text>
              </View>
            )}
            {user?.xSellFrame?.enabled && <PartnerBadge user={user} />}
          </View>
        </View>
      </View>
    );
  },
  whenChanged(({ user, ...others }) => [
    others,
    user?.userid,
    user?.firstName,
    user?.gender,
    user?.avatar,
    user?.photos?.hasAskedUploadProfilePhoto,
    user?.ispremium,
    user?.ispremiumvip,
    user?.matchscore,
    user?.hereTo,
    user?.xSellFrame,
  ]),
);

const styles = StyleSheet.create({
  row: {
    minHeight: HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    gap: spacing.x2,
    paddingHorizontal: spacing.x2,
  },
  request: { ...font.captionMedium, color: color.azure, textAlign: "center" },
  badge: {
    position: "absolute",
    right: 0,
    bottom: 0,
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    pointerEvents: "none",
  },
  facts: { flex: 1, gap: spacing.x1 },
  counters: { flexDirection: "row" },
  counter: { flex: 1, alignItems: "center" },
  label: { ...font.caption, color: color.secondaryText },
  value: { ...font.subtitleMedium, color: color.body },
  high: { color: color.online },
  chips: { minHeight: 24, flexDirection: "row", flexWrap: "wrap", gap: spacing.x0_5 },
  chip: {
    height: 24,
    justifyContent: "center",
    paddingHorizontal: spacing.x1_5,
    borderRadius: 12,
    backgroundColor: color.loadingGrey,
  },
  chipText: { ...font.caption, color: mixin.color(color.black, 0.54) },
});
