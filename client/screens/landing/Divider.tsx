/*
 * Draws a text in a row with a thin gradient line on each side.
 */
import { StyleSheet, Text, View } from "react-native";
import { linearGradient } from "../../platform/gradient";
import DefaultStyle from "../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/**
 * One pair serves both lines: the opposite angles, 90 and 270, mirror it.
 */
const SHADES = [mixin.color(color.grey, 0.01), mixin.color(color.grey, 0.5)];

/** Words between two lines that fade towards the edges. */
export function Divider({ text }: { readonly text: string }) {
  return (
    <View style={styles.divider}>
      <View style={[styles.line, linearGradient(SHADES, 90)]} />
      <Text style={styles.text}>{text}</Text>
      <View style={[styles.line, linearGradient(SHADES, 270)]} />
    </View>
  );
}

/**
 * The lines share equally what width the text leaves. `flexShrink` lets a long text wrap instead
 * of overflowing the row.
 */
const styles = StyleSheet.create({
  divider: { flexDirection: "row", alignItems: "center", marginVertical: spacing.x2 },
  line: { flex: 1, height: 1 },
  text: {
    ...font.body,
    flexShrink: 1,
    marginHorizontal: 12,
    color: color.grey,
    textAlign: "center",
  },
});
