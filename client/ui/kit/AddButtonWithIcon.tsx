/*
 * Draws a pressable grey outline around an optional icon and a label; it keeps no state and hands
 * presses straight to its caller.
 */
import { Image, StyleSheet, Text } from "react-native";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { TouchableOpacity } from "./TouchableOpacity";

const { color, font, spacing } = DefaultStyle;

interface Props {
  readonly text: string;
  readonly onPress?: () => void;
  /**
   * Drawn at the size of its file and tinted grey, so only its shape counts. Without it the label
   * moves to the front.
   */
  readonly icon?: Picture;
}

/** A button outlined in grey, with its icon before the label. */
export function AddButtonWithIcon({ text, onPress, icon }: Props) {
  return (
    <TouchableOpacity onPress={onPress} style={styles.body}>
      {icon !== undefined && <Image source={icon} style={styles.icon} />}
      <Text style={styles.label}>{text}</Text>
    </TouchableOpacity>
  );
}

/**
 * A minimum height and a label that may shrink let long text wrap and the button grow.
 */
const styles = StyleSheet.create({
  body: {
    minHeight: 35,
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: 10,
    paddingRight: 15,
    paddingVertical: spacing.x0_5,
    borderWidth: 1,
    borderColor: color.grey,
    borderRadius: 20,
  },
  icon: { marginRight: 5, tintColor: color.grey },
  label: { ...font.body, flexShrink: 1, color: color.grey },
});
