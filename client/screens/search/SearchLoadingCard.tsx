/*
 * Draws an empty card with grey blocks where the details of a member will appear, so that the grid
 * keeps its shape during loading. It holds no state and takes its measures from the caller.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import DefaultStyle from "../../ui/theme";

const { color, mixin, spacing } = DefaultStyle;

interface Props {
  /** Size and margin. */
  readonly style: StyleProp<ViewStyle>;
}

/** Stands for a card that is still loading. */
export function SearchLoadingCard({ style }: Props) {
  // The caller's style comes last, so its size and margin win over the card's own values.
  return (
    <View style={[styles.card, style]}>
      <View style={styles.line}>
        <View style={[styles.grey, styles.score]} />
        <View style={[styles.grey, styles.badge]} />
      </View>
      <View>
        <View style={styles.name}>
          <View style={[styles.grey, styles.flag]} />
          <View style={[styles.grey, styles.nameText]} />
        </View>
        <View style={[styles.grey, styles.place]} />
      </View>
    </View>
  );
}

/**
 * A radius of 12 is half the height of 24: it makes a circle of the badge and a pill of the score,
 * which is 34 wide. The percentages follow the width of the card.
 */
const styles = StyleSheet.create({
  card: {
    justifyContent: "space-between",
    padding: spacing.x1,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: mixin.color(color.black, 0.22),
    borderRadius: 8,
    backgroundColor: color.white,
  },
  line: { flexDirection: "row", justifyContent: "space-between" },
  grey: { borderRadius: 4, backgroundColor: color.loadingGrey },
  score: { width: 34, height: 24, borderRadius: 12 },
  badge: { width: 24, height: 24, borderRadius: 12 },
  name: { flexDirection: "row", gap: 4, marginBottom: 4 },
  flag: { width: 20, height: 15 },
  nameText: { width: "60%", height: 15 },
  place: { width: "40%", height: 13 },
});
