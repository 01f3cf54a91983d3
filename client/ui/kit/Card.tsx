/*
 * Wraps its children in a single bordered, padded view that takes its colours and distances from
 * the theme.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import DefaultStyle from "../theme";

const { color, spacing } = DefaultStyle;

interface Props {
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** A box with a border and round corners, for things that belong together. */
export function Card({ style, children }: Props) {
  // `style` comes last, so a caller can override what the card sets, such as `flex: 1` or the
  // margin.
  return <View style={[styles.card, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    padding: spacing.x3,
    margin: spacing.x0_5,
    backgroundColor: color.cardBackground,
    borderWidth: 1,
    borderColor: color.border,
    borderRadius: spacing.x1,
  },
});
