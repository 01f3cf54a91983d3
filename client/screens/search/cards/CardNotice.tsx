/*
 * Gives cards that carry a message their common frame and text styles. `CardNotice` centres its
 * children from top to bottom, while the cards built on it take their looks from `noticeStyles`.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import DefaultStyle from "../../../ui/theme";
import { cardStyles } from "./cardStyles";

const { color, font, spacing } = DefaultStyle;

interface Props {
  /** Size and margin. */
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A card with a text instead of a member. */
export function CardNotice({ style, children }: Props) {
  // The caller's style comes last, so it wins wherever it sets the same property as the two before
  // it.
  return <View style={[cardStyles.plain, styles.card, style]}>{children}</View>;
}

export const noticeStyles = StyleSheet.create({
  title: { ...font.subheadingMedium, textAlign: "center", color: color.body },
  text: { ...font.caption, textAlign: "center", color: color.secondaryText },
  button: { minHeight: 32, marginTop: spacing.x0_5, paddingHorizontal: spacing.x1 },
  buttonText: font.bodyMedium,
});

const styles = StyleSheet.create({
  card: { justifyContent: "center", padding: spacing.x1_5, gap: spacing.x1 },
});
