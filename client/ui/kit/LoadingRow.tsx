/*
 * Draws the rough shape of a row, a circle with two bars beside it, with nothing in it to press.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import DefaultStyle from "../theme";

const { color, spacing } = DefaultStyle;
/**
 * A size in `avatarStyle` doesn't change the radius of 32: a smaller circle stays round, but one
 * of 80 by 80 needs a radius of its own.
 */
const CIRCLE = 64;
const BAR_HEIGHT = 18;

interface Props {
  readonly height: number;
  /** Laid over the circle that stands for a picture. */
  readonly avatarStyle?: StyleProp<ViewStyle>;
  readonly style?: StyleProp<ViewStyle>;
}

/** Stands in for a row that is still loading. */
export function LoadingRow({ height, avatarStyle, style }: Props) {
  // Hidden from screen readers, so whoever shows the rows must announce the loading, as
  // `ListLoadingScreen` does. `style` comes last and can replace even the height.
  return (
    <View aria-hidden style={[styles.row, { height }, style]}>
      <View style={[styles.circle, avatarStyle]} />
      <View style={styles.bars}>
        <View style={[styles.bar, styles.short]} />
        <View style={[styles.bar, styles.long]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: spacing.x2,
    backgroundColor: color.white,
    borderBottomWidth: 1,
    borderBottomColor: color.loadingGrey,
  },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    backgroundColor: color.loadingGrey,
  },
  bars: { marginLeft: spacing.x1_5, gap: 2 },
  bar: { height: BAR_HEIGHT, borderRadius: 4, backgroundColor: color.loadingGrey },
  short: { width: 100 },
  long: { width: 180 },
});
