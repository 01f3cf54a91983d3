/*
 * Draws a pressable white bar with centred text and hands presses straight to the caller. The
 * height is only a minimum, so longer text can make the bar grow.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from "react-native";
import { focusRingInside } from "../../../ui/kit/focusRing";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly translation: string;
  readonly onPress: () => unknown;
  /**
   * Applied after the button's own text style and so wins over it, as with the red text for
   * deleting an account.
   */
  readonly textStyle?: StyleProp<TextStyle>;
}

/** An action as wide as the screen, such as signing out. */
export const SettingsButton = ({ translation, onPress, textStyle }: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.button}>
    <Text style={[styles.text, textStyle]}>{translation}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    ...focusRingInside,
    alignItems: "center",
    justifyContent: "center",
    minHeight: spacing.x6,
    paddingHorizontal: spacing.x2,
    paddingVertical: spacing.x1,
    backgroundColor: color.white,
  },
  text: { ...font.subheadingMedium, color: color.settingsLabelText, textAlign: "center" },
});
