import { type GestureResponderEvent, Image, StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, mixin, spacing } = DefaultStyle;
const tick = require("../../../resources/images/shared/checkbox.check.png");

interface Props {
  readonly value?: boolean | null;
  /** Left out where the whole row is pressed: then the box only shows its value. */
  readonly onValueChange?: ((value: boolean, event?: GestureResponderEvent) => void) | null;
  /** What is ticked, for screen readers. */
  readonly accessibilityLabel?: string;
}

/**
 * A square tick box. Its file isn't called `CheckBox.tsx` because there is a `Checkbox.tsx`: a Mac
 * takes names that differ only in upper and lower case for the same file.
 */
export function CheckBox({ value, onValueChange, accessibilityLabel }: Props) {
  const isOn = Boolean(value);
  const toggle = (event: GestureResponderEvent) => onValueChange?.(!isOn, event);
  return (
    <TouchableWithoutFeedback
      accessibilityRole="checkbox"
      onPress={onValueChange ? toggle : undefined}
    >
      <View
        aria-checked={onValueChange ? isOn : undefined}
        aria-label={accessibilityLabel}
        style={[styles.box, isOn && styles.ticked]}
      >
        {isOn && (
          <Image
            source={tick}
            resizeMode="contain"
            resizeMethod="resize"
            tintColor={color.backgroundColor}
            style={styles.tick}
          />
        )}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  box: {
    width: spacing.x2_5,
    height: spacing.x2_5,
    borderWidth: 2,
    borderRadius: 2,
    borderColor: mixin.color(color.black, 0.54),
    backgroundColor: color.backgroundColor,
  },
  ticked: { borderColor: color.orange, backgroundColor: color.orange },
  tick: { width: spacing.x2, height: spacing.x2 },
});
