import { useEffect, useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { PersonRelation } from "../../controllers";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import { useTakesPresses } from "../../core/useTakesPresses";
import type { Person } from "../../model/members";
import { FittingText } from "../../platform/FittingText";
import { followOwnPace } from "../../platform/ownPace";
import { SpokenNews } from "../../platform/SpokenNews";
import type { Picture } from "../../ui/images/Picture";
import { SocialProfileResources } from "../../ui/images/SocialProfileResources";
import { TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";
import { type BarButton, barButtons } from "./barButtons";
import type { TheirProfilePresenter } from "./TheirProfilePresenter";

const { images } = SocialProfileResources;
const { color, font, mixin, spacing } = DefaultStyle;

const HEIGHT = 78;
const SUPER_LIKED = "#22e271";

interface Look {
  readonly icon: () => Picture;
  readonly tint?: string;
  /** The end of the key of its text. */
  readonly caption: string;
}

/** Where there are super-likes, the captions are shorter. */
function lookOf(button: BarButton, details: Person["details"], hasSuperLike: boolean): Look {
  const isLiked = PersonRelation.iLikedUser(details?.relation);
  const isSuperLiked = PersonRelation.iSuperLikedUser(details?.relation);
  switch (button) {
    case "chat":
      return {
        icon: images.chat,
        tint: color.theirProfileChat,
        caption: hasSuperLike ? "chat" : "chat_now",
      };
    case "like":
      return {
        icon: images.like,
        tint: isLiked ? color.green : color.white,
        caption: isLiked ? "liked" : hasSuperLike ? "like_no_gender" : "like",
      };
    case "superLike":
      return {
        icon: images.superLike,
        tint: isSuperLiked ? SUPER_LIKED : color.white,
        caption: isSuperLiked ? "superliked" : "superlike",
      };
    case "match":
      return {
        icon: images.match,
        tint: color.coralRed,
        caption: hasSuperLike ? "we_match" : "match",
      };
    case "decline":
      return { icon: images.declineLike, caption: "declinelike" };
    case "accept":
      return { icon: images.acceptLike, caption: "acceptlike" };
  }
}

interface Props {
  readonly user: Person;
  readonly shouldVote: boolean;
  readonly hasSuperLike: boolean;
  /** The super-like is on its way. */
  readonly isSuperLiking: boolean;
  readonly profile: TheirProfilePresenter;
}

/**
 * VoiceOver presses whatever lies on top of the middle of a button. Below the bar that would be a
 * vote: "No, thanks" in place of a photo.
 */
function useStandsBelowPage(): boolean {
  const [isBelow, setIsBelow] = useState(false);
  useEffect(() => (Utils.isIos() ? followOwnPace(setIsBelow) : undefined), []);
  return isBelow;
}

/**
 * The bar over the foot of another member's profile, or below the profile: chat, likes and votes.
 */
export function FloatingButtons(props: Props) {
  const { user, shouldVote, hasSuperLike, isSuperLiking, profile } = props;
  const buttons = barButtons(user.details?.relation ?? [], { shouldVote, hasSuperLike });
  // "Like" may stand where "No, thanks" was, or where a double tap on a row has just opened the
  // profile.
  const takesPresses = useTakesPresses(buttons.join(), null);
  const isBelowPage = useStandsBelowPage();
  const isMatch = buttons.includes("match");
  const [wasMatch] = useState(isMatch);
  const textOf = (button: BarButton) => {
    const { caption } = lookOf(button, user.details, hasSuperLike);
    return Translation.get(`socialprofile.floatingbutton_${caption}`, { user });
  };
  const presses = {
    chat: profile.chat,
    like: profile.like,
    superLike: profile.superLike,
    match: undefined,
    decline: profile.decline,
    accept: profile.like,
  };
  return (
    <View pointerEvents="box-none" style={[styles.place, !isBelowPage && styles.floating]}>
      <View style={[styles.bar, !takesPresses && styles.untouchable]}>
        {buttons.map((button) => {
          const { icon, tint } = lookOf(button, user.details, hasSuperLike);
          return (
            <TouchableOpacity key={button} onPress={presses[button]} style={styles.button}>
              {button === "superLike" && isSuperLiking ? (
                <ActivityIndicator color={color.white} style={styles.icon} />
              ) : (
                <Image source={icon()} tintColor={tint} style={styles.icon} />
              )}
              <FittingText style={styles.caption}>{textOf(button)}</FittingText>
            </TouchableOpacity>
          );
        })}
      </View>
      {/* The button that has made the match is gone, and the heart in its place takes no presses. */}
      <SpokenNews text={isMatch && !wasMatch ? textOf("match") : ""} id="match" />
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    alignItems: "center",
    margin: spacing.x2,
    marginBottom: spacing.x2 + Utils.getFooterPadding(),
  },
  floating: { position: "absolute", left: 0, right: 0, bottom: 0 },
  bar: {
    height: HEIGHT,
    maxWidth: "100%",
    flexDirection: "row",
    justifyContent: "center",
    paddingHorizontal: spacing.x2,
    borderRadius: HEIGHT / 2,
    backgroundColor: mixin.color(color.black, 0.7),
  },
  /** The buttons rest, but the bar still catches presses: nothing below it is to get them. */
  untouchable: { pointerEvents: "box-only" },
  button: {
    minWidth: 72,
    flexShrink: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: spacing.x0_5,
    paddingHorizontal: spacing.x1,
  },
  icon: { width: 24, height: 24 },
  caption: { ...font.caption, color: color.white },
});
