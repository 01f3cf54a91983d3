/*
 * Draws grey shapes in place of the avatar, the texts, the dots and the buttons of a card. It has
 * no state and handles no presses; the space it fills is given by its parent.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import DefaultStyle from "../../ui/theme";
import { cardFrame } from "./cardFrame";

const { color, sizes, spacing } = DefaultStyle;

interface Props {
  /**
   * Only the height is used here; the width follows from the parent's layout.
   */
  readonly containerSize: { readonly height: number; readonly width: number };
}

/** The outlines of a member's card, while the first stories are on their way. */
export const LoadingStoryCard = memo(function LoadingStoryCard({ containerSize }: Props) {
  // Touches pass through the outlines to whatever lies behind them, as there is nothing to press
  // yet.
  return (
    <View pointerEvents="none" style={{ height: containerSize.height }}>
      <View style={styles.card}>
        <View style={styles.header}>
          <View style={[styles.shape, styles.avatar]} />
          <View>
            <View style={[styles.shape, styles.name]} />
            <View style={[styles.shape, styles.location]} />
            <View style={[styles.shape, styles.subtitle]} />
          </View>
        </View>
        <View style={styles.dots}>
          <View style={[styles.shape, styles.dot]} />
          <View style={[styles.shape, styles.dot]} />
          <View style={[styles.shape, styles.dot]} />
        </View>
        <View style={styles.footer}>
          <View style={[styles.shape, styles.like]} />
          <View style={[styles.shape, styles.message]} />
        </View>
      </View>
    </View>
  );
});

/**
 * `shape` comes first in each style array, so a later radius replaces its 4. Half the side makes a
 * circle, such as 36 for the avatar's 72. The dots and the footer are placed absolutely and don't
 * push the header, and `start` and `end` swap sides in languages that run from right to left. In
 * the footer, the message shape takes the width that the round one leaves.
 */
const styles = StyleSheet.create({
  card: { ...cardFrame, borderWidth: 2, borderColor: color.loadingGrey },
  shape: { borderRadius: 4, backgroundColor: color.loadingGrey },
  header: { flexDirection: "row", gap: spacing.x2, margin: spacing.x1 },
  avatar: { width: 72, height: 72, borderRadius: 36 },
  name: { width: 92, height: 20, marginTop: spacing.x0_25, marginBottom: spacing.x0_5 },
  location: { width: 156, height: 12, marginBottom: spacing.x0_25 },
  subtitle: { width: 107, height: 12 },
  dots: { position: "absolute", top: spacing.x1, end: spacing.x1 },
  dot: {
    width: sizes.x1,
    height: sizes.x1,
    borderRadius: sizes.x1 / 2,
    marginTop: spacing.x1,
    marginEnd: spacing.x1,
  },
  footer: {
    position: "absolute",
    bottom: spacing.x1,
    start: spacing.x1,
    end: spacing.x1,
    flexDirection: "row",
    gap: spacing.x1,
  },
  like: { width: sizes.x5, height: sizes.x5, borderRadius: sizes.x5 / 2 },
  message: { flex: 1, height: sizes.x5, borderRadius: sizes.x5 / 2 },
});
