/*
 * Draws a one-line text button with an outline and no fill, so that what lies behind it shows
 * through. Size and position come from the owner's `style`, which is applied last and so wins over
 * the defaults.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from "react-native";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, mixin, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
  readonly onPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * As the default for `onPress` it keeps the button pressable, where `TouchableOpacity` without a
 * handler would become a plain view. A press then leaves a warning.
 */
const reportMissing = () => console.warn("[TransparentButton] Missing onPress prop");

/** A button with a white outline, for dark or coloured backgrounds. */
export function TransparentButton({ text, onPress = reportMissing, style }: Props) {
  return (
    <TouchableOpacity onPress={onPress} style={[styles.body, style]}>
      <Text numberOfLines={1} style={styles.label}>
        {text}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  body: {
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: spacing.x1,
    borderWidth: 1.5,
    borderColor: color.white,
    borderRadius: 50,
  },
  label: {
    ...mixin.fontWeight(font.weight.bold),
    margin: 9,
    color: color.white,
    fontSize: 17,
    textAlign: "center",
  },
});
