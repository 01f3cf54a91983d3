import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, mixin } = DefaultStyle;
const SIZE = 20;
const DOT = 10;

interface Props {
  readonly value?: boolean | null;
  /** Without it the mark only shows its value, for rows that are pressed as a whole. */
  readonly onValueChange?: ((value: true, event?: GestureResponderEvent) => void) | null;
  /** What is chosen, for those who hear the screen. */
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
  // All border: it stays where the system chooses the colours, unlike a ground.
  dot: { borderWidth: DOT / 2, borderRadius: DOT / 2, borderColor: color.brand },
});
