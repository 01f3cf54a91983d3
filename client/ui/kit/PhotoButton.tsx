/*
 * Draws a camera icon on a gradient circle inside a larger touch target, which handles the press.
 * The caller's style comes after the target's own, so it can place the button but also override
 * its size.
 */
import { Image, type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { BrandGradient } from "./BrandGradient";
import { TouchableOpacity } from "./TouchableOpacity";

interface Props {
  readonly onPress: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** The round camera button of the member's own profile. */
export function PhotoButton({ onPress, style }: Props) {
  return (
    <TouchableOpacity
      accessibilityLabel={Translation.get("socialprofile.add_photo")}
      onPress={onPress}
      style={[styles.target, style]}
    >
      <BrandGradient style={styles.circle}>
        <Image source={IconsResources.images.camera()} style={styles.icon} />
      </BrandGradient>
    </TouchableOpacity>
  );
}

/**
 * The circle of 56 leaves 7 on each side of the target of 70, so a press just beside it still
 * counts. Its radius of 30 is more than half its width, which keeps it round.
 */
const styles = StyleSheet.create({
  target: {
    width: 70,
    height: 70,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 35,
  },
  circle: { width: 56, height: 56, borderRadius: 30 },
  icon: { width: 24, height: 24, tintColor: DefaultStyle.color.white },
});
