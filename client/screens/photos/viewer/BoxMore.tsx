/*
 * Draws a white menu with one row for each option, an icon beside a text. The caller supplies the
 * options and their handlers and can place the menu through style. The menu keeps no state and
 * doesn't close itself after a press, so that is left to the handlers or the caller.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import type { Picture } from "../../../ui/images/Picture";
import { TouchableOpacity } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color, font, spacing } = DefaultStyle;

export interface BoxOption {
  /**
   * Also serves as the key of the row, so two options of one menu must not share a text.
   */
  readonly text: string;
  readonly icon: Picture;
  /**
   * The row stays in the menu, faded to 0.3, and its onPress is withheld, so a press runs nothing.
   */
  readonly disabled: boolean;
  readonly onPress: () => void;
}

interface Props {
  readonly options: readonly BoxOption[];
  /**
   * Comes after the menu's own style, so what it sets wins over the width, padding and background
   * below.
   */
  readonly style: StyleProp<ViewStyle>;
}

/** What can be done with a photo or its member. */
export function BoxMore({ options, style }: Props) {
  return (
    <View style={[styles.menu, style]}>
      {options.map(({ text, icon, disabled, onPress }) => (
        <TouchableOpacity
          key={text}
          aria-disabled={disabled}
          onPress={disabled ? undefined : onPress}
          style={[styles.row, disabled && styles.disabled]}
        >
          <Image source={icon} tintColor={color.lighterBlack} style={styles.icon} />
          <Text style={styles.text}>{text}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  menu: {
    minWidth: 250,
    paddingVertical: spacing.x1,
    borderRadius: 8,
    backgroundColor: color.white,
  },
  row: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 40,
    paddingHorizontal: spacing.x2,
  },
  disabled: { opacity: 0.3 },
  icon: { width: 18, height: 18, marginRight: spacing.x1_5 },
  text: { ...font.subheading, flexShrink: 1, lineHeight: 20, color: color.lighterBlack },
});
