/*
 * Draws a pill-shaped button with a centred label and a round icon at its left end. The circle is
 * positioned absolutely, so it takes no room in the layout; the padding of the pill keeps the
 * label clear of it.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { IconsResources } from "../images/IconsResources";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin } = DefaultStyle;

/**
 * These two sizes also set the pill's: its minimum height is 32 + 2 * 3 = 38, and its radius of 19
 * is half of that. Change them together, or the ends are no longer half circles around the icon.
 */
const CIRCLE = 32;
const CIRCLE_MARGIN = 3;

interface Props {
  readonly text: string;
  readonly onPress?: () => void;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

export function PremiumButtonWithIcon({ text, onPress, containerStyle }: Props) {
  return (
    <TouchableOpacity onPress={onPress} style={[styles.body, containerStyle]}>
      <Text style={styles.label}>{text}</Text>
      <View style={styles.circle}>
        <Image source={IconsResources.images.premium()} style={styles.icon} />
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  body: {
    minHeight: CIRCLE + 2 * CIRCLE_MARGIN,
    justifyContent: "center",
    paddingVertical: 9,
    // As much on both sides, so that the label stands in the middle of the pill.
    paddingHorizontal: CIRCLE + 2 * CIRCLE_MARGIN,
    borderRadius: 19,
    backgroundColor: color.premiumColor,
  },
  circle: {
    position: "absolute",
    top: CIRCLE_MARGIN,
    left: CIRCLE_MARGIN,
    width: CIRCLE,
    height: CIRCLE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: CIRCLE / 2,
    backgroundColor: "rgb(55, 144, 61)",
  },
  icon: { width: 15, height: 15, tintColor: color.white },
  label: {
    ...mixin.fontWeight(font.weight.bold),
    color: color.white,
    fontSize: 17,
    textAlign: "center",
  },
});
