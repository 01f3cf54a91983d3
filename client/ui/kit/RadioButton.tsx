import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, mixin } = DefaultStyle;
const SIZE = 20;
const DOT = 10;

interface Props {
  readonly value?: boolean | null;
  /** Left out where the whole row is pressed: then the mark only shows its value. */
  readonly onValueChange?: ((value: true, event?: GestureResponderEvent) => void) | null;
  /** What is chosen, for screen readers. */
  readonly accessibilityLabel?: string;
}

/** A round choice mark. A press can't take a choice back: only another choice does. */
export function RadioButton({ value, onValueChange, accessibilityLabel }: Props) {
  const isOn = Boolean(value);
  const choose = (event: GestureResponderEvent) => {
    if (!isOn) {
      onValueChange?.(true, event);
    }
  };
  return (
    <TouchableWithoutFeedback
      accessibilityRole="radio"
      onPress={onValueChange ? choose : undefined}
    >
      <View
        aria-checked={onValueChange ? isOn : undefined}
        aria-label={accessibilityLabel}
        style={[styles.mark, isOn && styles.chosen]}
      >
        {isOn && <View style={styles.dot} />}
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  mark: {
    alignItems: "center",
    justifyContent: "center",
    width: SIZE,
    height: SIZE,
    borderWidth: 2,
    borderRadius: SIZE / 2,
    borderColor: mixin.color(color.black, 0.54),
    backgroundColor: color.backgroundColor,
  },
  chosen: { borderColor: color.brand },
  // Drawn as a border alone: the system's high-contrast colours remove backgrounds, not borders.
  dot: { borderWidth: DOT / 2, borderRadius: DOT / 2, borderColor: color.brand },
});
