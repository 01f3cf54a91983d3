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
    <View style={styles.place}>
      <View style={[styles.badge, { backgroundColor: background }]}>
        <Text maxFontSizeMultiplier={1} numberOfLines={1} style={styles.text}>
          {text}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // On phones the badge would otherwise get no more room than the icon below it, and be cut off.
  place: {
    position: "absolute",
    top: -2,
    left: 16,
    width: 64,
    alignItems: "flex-start",
    // A part of it lies on the next tab.
    pointerEvents: "none",
  },
  badge: {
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
