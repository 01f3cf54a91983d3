/*
 * Draws a pill whose state belongs to its owner. A press only proposes the opposite value through
 * `onValueChange`, and the looks change once the owner passes that value back in. Without the
 * callback no press handler is handed on and the pill is marked as disabled, though it keeps its
 * role and checked state for screen readers.
 */
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewProps,
  type ViewStyle,
} from "react-native";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin } = DefaultStyle;
/**
 * The least height, as a longer text may need more. Half of it, 18, serves as radius and side
 * padding, which makes the ends of a one-line pill half circles.
 */
const HEIGHT = 36;

interface Props extends Pick<ViewProps, "tabIndex"> {
  readonly value?: boolean;
  readonly onValueChange?: ((value: boolean, event: GestureResponderEvent) => void) | null;
  readonly text?: string;
  /** "radio" is for one of several of which one is always on: a press can't turn it off. */
  readonly behavior?: "default" | "radio";
  readonly style?: StyleProp<ViewStyle>;
  readonly buttonStyle?: StyleProp<ViewStyle>;
}

/** A pill that is on or off. */
export function ToggleButton(props: Props) {
  const { value = false, onValueChange, text = "", behavior = "default", tabIndex } = props;
  const isRadio = behavior === "radio";
  const toggle = (event: GestureResponderEvent) => {
    // A radio that is already on swallows the press. Otherwise the opposite is reported: a
    // checkbox at true gives false, a radio at false gives true.
    if (!isRadio || !value) {
      onValueChange?.(!value, event);
    }
  };
  return (
    <TouchableOpacity
      accessibilityRole={isRadio ? "radio" : "checkbox"}
      aria-checked={value}
      {...{ tabIndex }}
      aria-disabled={!onValueChange}
      onPress={onValueChange ? toggle : undefined}
      style={[styles.target, props.style]}
    >
      <View style={[styles.pill, value && styles.on, props.buttonStyle]}>
        <Text style={styles.text}>{text}</Text>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  target: { borderRadius: HEIGHT / 2 },
  pill: {
    alignItems: "center",
    justifyContent: "center",
    minHeight: HEIGHT,
    paddingHorizontal: HEIGHT / 2,
    borderRadius: HEIGHT / 2,
    borderWidth: 1,
    borderColor: color.toggleButtonBorder,
  },
  on: {
    backgroundColor: mixin.color(color.brand, 0.14),
    borderColor: mixin.color(color.brand, 0.23),
  },
  text: { ...font.captionMedium, textAlign: "center", color: mixin.color(color.black, 0.54) },
});
