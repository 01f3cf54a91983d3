/*
 * Draws one reason as a radio button with its label, where the whole row takes the press; whether
 * it is checked is up to the parent.
 */
import { StyleSheet, Text, View, type ViewProps } from "react-native";
import { RadioButton, TouchableOpacity } from "../../ui/kit";
import DefaultStyle from "../../ui/theme";

const { color, font, spacing } = DefaultStyle;

/**
 * A least height: a label that wraps makes its row taller.
 */
const HEIGHT = 56;
const DIVIDER_START = 36;

/**
 * The tabIndex reaches the touchable through the rest props, so that the group can decide which
 * row the keyboard stops at.
 */
interface Props extends Pick<ViewProps, "tabIndex"> {
  readonly translation: string;
  readonly checked: boolean;
  readonly onPress: () => void;
}

export function ReportAbuseReasonRow({ translation, checked, onPress, ...row }: Props) {
  return (
    <TouchableOpacity
      {...row}
      accessibilityRole="radio"
      aria-checked={checked}
      onPress={onPress}
      style={styles.row}
    >
      <RadioButton value={checked} />
      <Text style={styles.label}>{translation}</Text>
      <View style={styles.divider} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: HEIGHT, flexDirection: "row", alignItems: "center", gap: spacing.x2 },
  label: { ...font.subheading, flex: 1, color: color.black },
  divider: {
    position: "absolute",
    bottom: 0,
    left: DIVIDER_START,
    right: 0,
    height: 1,
    backgroundColor: color.borderGrey,
  },
});
