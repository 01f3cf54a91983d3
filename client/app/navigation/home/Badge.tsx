import { StyleSheet, Text, View } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font } = DefaultStyle;

interface Props {
  readonly text: string;
  readonly background?: string;
}

/** The small mark at the upper right of a tab's icon. */
export function Badge({ text, background = color.badgeCounter }: Props) {
  return (
    <View style={[styles.badge, { backgroundColor: background }]}>
      <Text maxFontSizeMultiplier={1} numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    top: -2,
    left: 16,
    alignItems: "center",
    justifyContent: "center",
    minWidth: 18,
    height: 18,
    paddingHorizontal: 4,
    borderRadius: 9,
    borderWidth: 2,
    borderColor: color.white,
  },
  text: { ...font.verySmallMedium, color: color.white },
});
