/*
 * Builds a page from a dimmed background, the member's avatar with a badge, two texts and a button
 * that calls onPressSuperLike. Everything it shows comes from the props, and it keeps no state, so
 * the parent has to run the request and pass loading while it lasts. The background is drawn first
 * and fills the page, which puts the other parts on top of it.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core";
import type { Person } from "../../../model/members";
import { SocialProfileResources } from "../../../ui/images/SocialProfileResources";
import { NeutralButton, RemotePicture, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, sizes, spacing } = DefaultStyle;

/**
 * Halved again for the radius of the picture, which makes it a circle.
 */
const AVATAR = sizes.x11;
/**
 * The badge is shifted down by half of this, so its upper half covers the foot of the avatar and
 * its lower half hangs below.
 */
const BADGE = sizes.x5;

interface Props {
  readonly user: Person;
  /**
   * The line with the cost appears only above 0; at 0 the button stands without it.
   */
  readonly superLikeCost: number;
  /**
   * With null, a plain view takes the picture's place in the same style, so the page keeps a grey
   * ground at 0.65 opacity.
   */
  readonly bgImage: string | null;
  /**
   * Passed to the button alone; the texts and the avatar stay as they are meanwhile.
   */
  readonly loading: boolean;
  readonly onPressSuperLike: () => unknown;
}

/** The page after the photos of a member who hasn't been super-liked yet. It offers to do that. */
export function BoxSuperLikeTrigger(props: Props) {
  const { user, superLikeCost, bgImage, loading, onPressSuperLike } = props;
  const { firstName } = user;
  // Joins the last part of the key to the prefix these texts share: "title" looks up
  // socialprofile.screen_photobox_super_like_trigger_title. The values fill the gaps in the text,
  // and the button's text gets none.
  const text = (name: string, values: object) =>
    Translation.get(`socialprofile.screen_photobox_super_like_trigger_${name}`, values);
  return (
    <View style={styles.page}>
      {bgImage ? (
        <RemotePicture picture={bgImage} style={styles.background} />
      ) : (
        <View style={styles.background} />
      )}
      <View style={styles.avatar}>
        <UserAvatar user={user} avatarRing={null} imageStyle={styles.picture} />
        <Image source={SocialProfileResources.images.avatarBadgeSuperLike()} style={styles.badge} />
      </View>
      <Text style={styles.title}>{text("title", { firstName })}</Text>
      <Text style={styles.description}>{text("description", { firstName, user })}</Text>
      <NeutralButton
        text={text("button", {})}
        isLoading={loading}
        activityIndicatorColor={color.navyBlue}
        onPress={onPressSuperLike}
        style={styles.button}
        textStyle={styles.buttonText}
      />
      {superLikeCost > 0 && (
        <Text style={styles.cost}>{text("cost", { amount: superLikeCost })}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", padding: 60 },
  background: { ...StyleSheet.absoluteFill, backgroundColor: "#333", opacity: 0.65 },
  avatar: { alignItems: "center", marginBottom: spacing.x4_5 },
  picture: {
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    borderWidth: 1,
    borderColor: color.white,
  },
  badge: { position: "absolute", bottom: -BADGE / 2, width: BADGE, height: BADGE },
  title: {
    ...font.titleMedium,
    marginBottom: spacing.x1_5,
    color: color.white,
    textAlign: "center",
  },
  description: {
    ...font.bodyMedium,
    marginBottom: spacing.x2,
    color: color.white,
    textAlign: "center",
  },
  button: { marginBottom: spacing.x1, backgroundColor: color.white },
  buttonText: { color: color.navyBlue },
  cost: { fontSize: font.size.small, color: color.white, textAlign: "center", opacity: 0.65 },
});
