/*
 * Shows a match score as a percentage in a small pill.
 */
import { StyleSheet, Text, View } from "react-native";
import { Utils } from "../../core/Utils";
import DefaultStyle from "../theme";

const { color, spacing } = DefaultStyle;
/**
 * The score must be above this: 80 stays grey, 81 turns green.
 */
const HIGH_SCORE = 80;

interface Props {
  readonly score?: number | null;
}

/** How well two members match, green above 80. */
export function MatchScore({ score }: Props) {
  // 0 counts as no score, like null and undefined, so "0%" is never shown.
  if (!score) {
    return null;
  }
  return (
    <View style={[styles.pill, score > HIGH_SCORE && styles.high]}>
      <Text style={styles.text}>{`${score}%`}</Text>
    </View>
  );
}

/**
 * On Android the font family itself brings the medium weight, so `fontWeight` stays at 400.
 */
const styles = StyleSheet.create({
  pill: {
    justifyContent: "center",
    minHeight: spacing.x2,
    marginLeft: 6,
    paddingHorizontal: spacing.x0_5,
    borderRadius: spacing.x8,
    backgroundColor: color.grey,
  },
  high: { backgroundColor: color.green },
  text: {
    fontSize: 12,
    fontFamily: Utils.isAndroid() ? "sans-serif-medium" : undefined,
    fontWeight: "400",
    color: color.white,
  },
});
