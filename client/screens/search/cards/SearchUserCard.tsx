import { memo, useRef, useState } from "react";
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { memberOn } from "../../../model/memberOn";
import { Photo } from "../../../model/photos";
import { type FoundMember, type SearchCard, SearchCardType } from "../../../model/searches";
import { linearGradient } from "../../../platform/gradient";
import { ignoreLift } from "../../../platform/ignoreLift";
import { MoreButton } from "../../../platform/MoreButton";
import { AvatarResources } from "../../../ui/images/AvatarResources";
import { SearchResources } from "../../../ui/images/SearchResources";
import { CountryFlag, OnlineIndicator, RemotePicture, TouchableOpacity } from "../../../ui/kit";
import { findAvatarAddress } from "../../../ui/kit/avatarPictures";
import { focusRingInside } from "../../../ui/kit/focusRing";
import { findPhotoAddress } from "../../../ui/kit/photoAddress";
import { placeholderOf } from "../../../ui/kit/UserAvatar";
import DefaultStyle from "../../../ui/theme";
import { CARD_RADIUS } from "./cardStyles";
import { type Cover, MemberCover } from "./MemberCover";
import { badgesOf, type MemberBadge } from "./memberBadges";

const { color, font, mixin, spacing } = DefaultStyle;

/** More pixels would hardly make such small faces clearer, but each page several times as large. */
const PIXELS_PER_POINT = 1.7;

const HIGH_SCORE = 80;
const BADGE = 24;
const BADGE_ICON = 16;

/** Larger below than above: the edge above belongs to the card. */
const QUESTION_SLOP = { top: 6, bottom: 14, left: 0, right: 0 };

type CardEvent = (card: SearchCard) => void;

/**
 * Each is called with the card. They have to stay the same functions: new ones would draw every
 * card anew.
 */
export interface SearchUserCardEvents {
  readonly onCardPress: CardEvent;
  readonly onDoYouMatchPress: CardEvent;
  readonly onHideUserPress: CardEvent;
  readonly onUndoHidePress: CardEvent;
  readonly onBlockUserPress: CardEvent;
  readonly onUnblockUserPress: CardEvent;
  readonly onReportUserPress: CardEvent;
}

interface Props extends SearchUserCardEvents {
  /** Never changed in place: a new record draws the card anew. */
  readonly card: SearchCard;
  /** Size and margin. */
  readonly style: StyleProp<ViewStyle>;
}

const isKnown = (mark: boolean | null | undefined) => mark != null;

function countPhotos({ photos }: FoundMember): number {
  const { photoCountProfile, photoCountPublic, photoCountPrivate } = photos ?? {};
  return (photoCountProfile ?? 0) + (photoCountPublic ?? 0) + (photoCountPrivate ?? 0);
}

/**
 * The address of the smallest picture that is sharp enough. Older answers of the server name the
 * pictures by size.
 */
function pictureOf(member: FoundMember, side: number, isBlurred: boolean): string | null {
  const { avatar } = member;
  const pixels = PIXELS_PER_POINT * side;
  return avatar?.fullUrl === undefined
    ? findAvatarAddress(member, { pixels, isBlurred, isAnonymous: false })
    : findPhotoAddress(
        Object.assign(new Photo(), avatar),
        { width: pixels, height: pixels },
        isBlurred,
      );
}

/** The ring of a sibling service, as a still picture: many moving ones at once would disturb. */
function frameOf({ xSellFrame }: FoundMember): string | null {
  const ring = xSellFrame?.enabled && xSellFrame.assets?.staticImage;
  return typeof ring === "string" ? ring : null;
}

/** Stands apart from the name, which loses its end when it is too long. */
const ageAfterName = ({ firstName, age }: FoundMember) =>
  age ? `${firstName ? ", " : ""}${age}` : "";

/** What a screen reader says for the card: all that it shows. */
function describe(member: FoundMember, badges: readonly MemberBadge[]): string {
  const { firstName, isOnline, location, matchscore: score } = member;
  return [
    `${firstName ?? ""}${ageAfterName(member)}`,
    isOnline && Translation.get("messages.FILTER_ONLINE"),
    location?.name,
    score && score > 0 && Translation.get("shared.button_matchscore", { score }),
    ...badges.map(({ textKey }) => Translation.get(textKey)),
  ]
    .filter(Boolean)
    .join(", ");
}

function Badge({ icon, color: tone, isWhole }: MemberBadge) {
  return isWhole ? (
    <Image source={icon()} tintColor={tone} style={styles.wholeBadge} />
  ) : (
    <View style={[styles.badge, { backgroundColor: tone }]}>
      <Image source={icon()} tintColor={color.white} style={styles.badgeIcon} />
    </View>
  );
}

/**
 * A member among the results. A long press, or the button for it, offers what can be done about
 * them.
 */
export const SearchUserCard = memo(function SearchUserCard({ card, style, ...events }: Props) {
  /** Null until the menu is opened for the first time. */
  const [isMenuOpen, setIsMenuOpen] = useState<boolean | null>(null);
  const view = useRef<View>(null);
  const member = memberOn(card);
  if (!member) {
    return null;
  }

  const isBlocked = card.isBlocked ?? member.fromUserBlockedToUser ?? false;
  const cover: Cover | null = card.isHidden
    ? "hidden"
    : isBlocked
      ? "blocked"
      : isMenuOpen
        ? "actions"
        : null;
  // Few cards ever have a cover. Those that had one keep it, so that it can fade out.
  const mayHaveCover = Boolean(cover) || [card.isHidden, card.isBlocked, isMenuOpen].some(isKnown);
  // VoiceOver's double tap lands on the cover: whoever opened a blocked member unblocked them.
  const belowCover = { accessibilityElementsHidden: cover !== null };
  const openMenu = isBlocked ? undefined : () => setIsMenuOpen(true);
  const more = Translation.get("liveme.more");

  const { width = 0, height = 0 } = StyleSheet.flatten(style);
  const { male, female } = AvatarResources.images;
  const { firstName, gender, location, matchscore, isOnline } = member;
  const frame = frameOf(member);
  const score = matchscore ?? 0;
  const asksToMatch = score <= 0 && !member.firstinsearch;
  const badges = asksToMatch ? [] : badgesOf(member);
  return (
    <View ref={view} tabIndex={-1} style={[styles.card, style]}>
      <TouchableOpacity
        {...belowCover}
        accessibilityLabel={describe(member, badges)}
        accessibilityActions={openMenu && [{ name: "longpress", label: more }]}
        onAccessibilityAction={openMenu}
        onPress={() => events.onCardPress(card)}
        onLongPress={
          openMenu &&
          (() => {
            ignoreLift();
            openMenu();
          })
        }
        style={styles.target}
      >
        <RemotePicture
          picture={pictureOf(member, Number(width), card.type === SearchCardType.USERBLUR)}
          fallback={placeholderOf(gender, male(), female())}
          style={[styles.picture, { width: Number(width), height: Number(height) }]}
        />
        {!!frame && <RemotePicture picture={frame} style={styles.frame} />}
        {!asksToMatch && (
          <View style={styles.strip}>
            {score > 0 && (
              <View style={[styles.score, score >= HIGH_SCORE && styles.highScore]}>
                <Text style={[styles.scoreText, score >= HIGH_SCORE && styles.highScoreText]}>
                  {`${score}%`}
                </Text>
              </View>
            )}
            <View style={styles.badges}>
              {badges.map((badge) => (
                <Badge key={badge.textKey} {...badge} />
              ))}
            </View>
          </View>
        )}
        <View style={styles.texts}>
          <View style={styles.line}>
            {location?.showCountryFlag && (
              <CountryFlag code={location.countryiso} style={styles.flag} />
            )}
            <Text numberOfLines={1} style={styles.name}>
              {firstName}
            </Text>
            <Text numberOfLines={1} style={styles.age}>
              {ageAfterName(member)}
            </Text>
            {isOnline && <OnlineIndicator isOnline style={styles.online} />}
          </View>
          <View style={styles.line}>
            <Text numberOfLines={1} style={styles.place}>
              {location?.name}
            </Text>
            {member.photos && (
              <View style={styles.photos}>
                <Image
                  source={SearchResources.images.camera()}
                  tintColor={color.white}
                  style={styles.camera}
                />
                <Text style={styles.count}>{countPhotos(member)}</Text>
              </View>
            )}
          </View>
        </View>
      </TouchableOpacity>
      {asksToMatch && (
        <TouchableOpacity
          {...belowCover}
          hitSlop={QUESTION_SLOP}
          onPress={() => events.onDoYouMatchPress(card)}
          style={styles.question}
        >
          {/* No `FittingText`: browsers would have to measure it on each card. */}
          <Text
            adjustsFontSizeToFit
            minimumFontScale={0.7}
            numberOfLines={1}
            style={styles.questionText}
          >
            {Translation.get("search.button_doyoumatch")}
          </Text>
        </TouchableOpacity>
      )}
      {!cover && openMenu && (
        <MoreButton
          name={`${more}: ${firstName ?? ""}`}
          top={spacing.x5}
          right={spacing.x1}
          onPress={openMenu}
        />
      )}
      {mayHaveCover && (
        <MemberCover
          cover={cover}
          member={member}
          around={view}
          onCloseMenu={() => setIsMenuOpen(false)}
          onHide={() => events.onHideUserPress(card)}
          onUndoHide={() => events.onUndoHidePress(card)}
          onBlock={() => events.onBlockUserPress(card)}
          onUnblock={() => events.onUnblockUserPress(card)}
          onReport={() => events.onReportUserPress(card)}
        />
      )}
    </View>
  );
});

/** Readable on any photo, also where the shade below it is still light. */
const onPhoto = {
  color: color.white,
  textShadowColor: mixin.color(color.black, 0.6),
  textShadowOffset: { width: 0, height: 0 },
  textShadowRadius: 3,
};

const styles = StyleSheet.create({
  card: { overflow: "hidden", borderRadius: CARD_RADIUS, backgroundColor: color.loadingGrey },
  target: { ...focusRingInside, flex: 1, borderRadius: CARD_RADIUS },
  /** Lies below the focus ring, which it would cover otherwise. */
  picture: { zIndex: -1 },
  /** Larger than the card: the ring has room around it, but should show in the card's corners. */
  frame: {
    position: "absolute",
    top: "-25%",
    left: "-25%",
    width: "150%",
    height: "150%",
    backgroundColor: "transparent",
  },
  strip: {
    position: "absolute",
    top: spacing.x1,
    left: spacing.x1,
    right: spacing.x1,
    flexDirection: "row",
  },
  score: {
    justifyContent: "center",
    height: BADGE,
    paddingHorizontal: spacing.x1,
    borderRadius: BADGE / 2,
    backgroundColor: mixin.color(color.black, 0.5),
  },
  highScore: { backgroundColor: color.online },
  scoreText: { ...font.captionMedium, color: color.white },
  highScoreText: { color: color.lighterBlack },
  /** On a small card the last badges wrap out of sight. */
  badges: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    gap: spacing.x0_5,
    height: BADGE,
    overflow: "hidden",
  },
  badge: {
    alignItems: "center",
    justifyContent: "center",
    width: BADGE,
    height: BADGE,
    borderRadius: BADGE / 2,
  },
  badgeIcon: { width: BADGE_ICON, height: BADGE_ICON },
  wholeBadge: { width: BADGE, height: BADGE },
  texts: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: spacing.x3,
    paddingHorizontal: spacing.x1,
    paddingBottom: 6,
    ...linearGradient([mixin.color(color.black, 0.6), "transparent"], 0),
  },
  line: { flexDirection: "row", alignItems: "center" },
  flag: { width: 16, height: 12, marginEnd: spacing.x0_5 },
  name: { ...font.bodyMedium, ...onPhoto, flexShrink: 1 },
  age: { ...font.bodyMedium, ...onPhoto, flexShrink: 0 },
  online: { marginStart: 6 },
  place: { ...font.caption, ...onPhoto, flexShrink: 1 },
  photos: {
    flexDirection: "row",
    alignItems: "center",
    marginStart: "auto",
    paddingStart: spacing.x1,
    gap: spacing.x0_5,
  },
  camera: { width: 12, height: 12 },
  count: { ...font.caption, ...onPhoto },
  question: {
    ...focusRingInside,
    position: "absolute",
    top: spacing.x1,
    left: spacing.x1,
    right: spacing.x1,
    alignItems: "center",
    justifyContent: "center",
    height: BADGE,
    paddingHorizontal: spacing.x1,
    borderRadius: BADGE / 2,
    backgroundColor: mixin.color(color.white, 0.85),
  },
  questionText: { ...font.captionMedium, color: color.body },
});
