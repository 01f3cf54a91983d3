import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { SearchResources } from "../../../ui/images/SearchResources";
import { BrandGradient, RippleEffectAnimation, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;
const SIZE = 56;
/** What it covers at the foot of the page. */
export const FILTER_BUTTON_ROOM = SIZE + 2 * spacing.x2;

interface Props {
  readonly onPress: () => void;
  /** Draws the eye to it. */
  readonly rippleEffect?: boolean;
}

/** Floats over the results, in the corner, and leads to what they are found by. */
export function SearchFilterButton({ onPress, rippleEffect = false }: Props) {
  const button = (
    <TouchableOpacity
      accessibilityLabel={Translation.get("shared.filterrow_filter")}
      onPress={onPress}
      style={styles.button}
    >
      <BrandGradient style={styles.disc}>
        <Image
          source={SearchResources.images.filter()}
          tintColor={color.white}
          style={styles.icon}
        />
      </BrandGradient>
    </TouchableOpacity>
  );
  return (
    <View style={styles.corner}>
      {rippleEffect ? <RippleEffectAnimation>{button}</RippleEffectAnimation> : button}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: {
    position: "absolute",
    zIndex: 1,
    right: spacing.x2,
    bottom: spacing.x2,
    width: SIZE,
    height: SIZE,
  },
  button: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    boxShadow: `0px 2px 6px ${mixin.color(color.black, 0.3)}`,
  },
  disc: { flex: 1, borderRadius: SIZE / 2 },
  icon: { width: 24, height: 24 },
});
