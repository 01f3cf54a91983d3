import { Image, StyleSheet, View } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { SearchResources } from "../../../ui/images/SearchResources";
import { BrandGradient, RippleEffectAnimation, TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;
const SIZE = 56;
/** The room that the list leaves below its last row, where this button would cover it. */
export const FILTER_BUTTON_ROOM = SIZE + 2 * spacing.x2;

interface Props {
  readonly onPress: () => void;
  /** Draws attention to the button. */
  readonly rippleEffect?: boolean;
}

/** The button in the corner over the results, which opens the search filter. */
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
