import { StyleSheet, Text } from "react-native";
import DefaultStyle from "../../../ui/theme";

const { color, font, mixin, spacing } = DefaultStyle;

/** A paragraph that says more about the rows around it. */
export const Explanation = ({ translation }: { readonly translation: string }) => (
  <Text style={styles.text}>{translation}</Text>
);

const styles = StyleSheet.create({
  text: {
    ...font.caption,
    marginTop: spacing.x2,
    marginHorizontal: spacing.x2,
    color: mixin.color(color.black, 0.5),
  },
});
