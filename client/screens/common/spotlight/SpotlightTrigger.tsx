/*
 * Draws a round button in layers: a white disc, the member's avatar on it, and a tinted cover with
 * a plus sign or, while loading, a spinner. It keeps no state: the caller decides when it is busy
 * and what a press does.
 */
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import type { User } from "../../../model/members";
import { IconsResources } from "../../../ui/images/IconsResources";
import { TouchableOpacity, UserAvatar } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";
import { STRIP_FACE_SIZE } from "../StripFace";

const { color, mixin } = DefaultStyle;

interface Props {
  /**
   * While this is null the avatar is left out, but the disc and the cover keep the button's size
   * and place.
   */
  readonly me: User | null;
  readonly isLoading: boolean;
  readonly onPress: () => void;
}

/** The member's own face with a plus sign: a press buys a place in the spotlight. */
export function SpotlightTrigger({ me, isLoading, onPress }: Props) {
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("shared.spotlight_confirm_positive")}
      aria-busy={isLoading}
      onPress={onPress}
      style={styles.trigger}
    >
      {me && <UserAvatar user={me} avatarRing={null} imageStyle={styles.avatar} />}
      <View style={styles.cover}>
        {isLoading ? (
          <ActivityIndicator size="small" color={color.white} />
        ) : (
          <Image source={IconsResources.images.add()} style={styles.add} />
        )}
      </View>
    </TouchableOpacity>
  );
}

/**
 * Shared by the disc, the avatar and the cover, so that their edges coincide. Half the side as
 * radius makes a circle.
 */
const round = {
  width: STRIP_FACE_SIZE,
  height: STRIP_FACE_SIZE,
  borderRadius: STRIP_FACE_SIZE / 2,
};

/**
 * The cover is taken out of the layout, or it would stand below the avatar instead of over it. Its
 * border is drawn within the width, so it doesn't enlarge the circle.
 */
const styles = StyleSheet.create({
  trigger: { ...round, backgroundColor: color.white },
  avatar: round,
  cover: {
    ...round,
    position: "absolute",
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 3,
    borderColor: color.white,
    backgroundColor: mixin.color(color.azureRadiance3, 0.8),
  },
  add: { width: 24, height: 24 },
});
