/*
 * Draws a picture as a pressable button with a shadow. It is memoised with a shallow comparison,
 * so a parent that passes a new style object or handler at each render makes it render again.
 */
import { memo } from "react";
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from "react-native";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, mixin } = DefaultStyle;

interface Props {
  /** What the picture stands for, for those who can't see it. */
  readonly accessibilityLabel: string;
  readonly imageSource: ImageSourcePropType;
  readonly imageStyle?: StyleProp<ImageStyle>;
  readonly touchableStyle?: StyleProp<ViewStyle>;
  readonly onPress?: () => void;
}

/**
 * One shared function, so the touchable gets the same handler at each render when the caller gives
 * none.
 */
const doNothing = () => {};

/** A round button to vote on a member or a photo. */
export const DiscoverButton = memo(function DiscoverButton({
  accessibilityLabel,
  imageSource,
  imageStyle,
  touchableStyle,
  onPress = doNothing,
}: Props) {
  return (
    <TouchableOpacity
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={[styles.target, touchableStyle]}
    >
      <Image source={imageSource} style={[styles.image, imageStyle]} />
    </TouchableOpacity>
  );
});

/**
 * The radius of 50 exceeds half of the image's 48, so at that size the target is a full circle.
 */
const styles = StyleSheet.create({
  target: {
    borderRadius: 50,
    boxShadow: `0.5px 1px 4px ${mixin.color(color.black, 0.2)}`,
  },
  image: { width: 48, height: 48 },
});
