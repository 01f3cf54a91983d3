/*
 * Draws a round button with the member's photo, or with an icon while there is none, and a caption
 * that fits either case. The button only reports the press; the new photo arrives as a changed
 * `avatar`.
 */
import { Image, StyleSheet, Text, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { LandingResources } from "../../../ui/images/LandingResources";
import { RemotePicture } from "../../../ui/kit/RemotePicture";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin } = DefaultStyle;

/**
 * Half of it, 45, is the corner radius that makes the square a circle. The border takes 2 on each
 * side, which leaves 86 inside, so the picture of 90 reaches under the edge and is cut off there.
 */
const DIAMETER = 90;

interface Props {
  /** The address of a picture, or the path of one on the phone. */
  readonly avatar: string | null;
  readonly onPress: () => void;
}

/** Shows the photo with which somebody joins, and lets them choose another one. */
export function SignupAvatarButton({ avatar, onPress }: Props) {
  // Compared with null, as below, so that caption and picture agree on whether there is a photo.
  // The caption is also the button's label, hence the visible one is hidden from screen readers.
  const caption = Translation.get(
    avatar === null
      ? "registration.your_profile_step_two_add_your_photo"
      : "registration.your_profile_step_two_change_your_photo",
  );
  return (
    <View style={styles.block}>
      <TouchableOpacity accessibilityLabel={caption} onPress={onPress} style={styles.circle}>
        {avatar === null ? (
          <Image source={LandingResources.images.profile()} style={styles.icon} />
        ) : (
          <RemotePicture picture={avatar} style={styles.picture} />
        )}
      </TouchableOpacity>
      <Text aria-hidden style={styles.caption}>
        {caption}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", marginBottom: 40 },
  circle: {
    width: DIAMETER,
    height: DIAMETER,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    marginBottom: 8,
    borderWidth: 2,
    borderRadius: DIAMETER / 2,
    borderColor: "#6A6A6A",
    backgroundColor: "#EEEEEE",
  },
  icon: { width: 48, height: 48, tintColor: "#6A6A6A" },
  picture: { width: DIAMETER, height: DIAMETER },
  caption: {
    ...mixin.fontWeight(font.weight.medium),
    color: color.grey,
    fontSize: 14,
    textAlign: "center",
  },
});
