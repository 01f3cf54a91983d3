/*
 * Shows a match percentage in a round bubble with pale circles around it, or a picture of a cube
 * when there is no percentage. The circles are computed once when the module loads; only the
 * number and the bubble's colour depend on the props.
 */
import { Image, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { Translation } from "../../../core/texts/Translation";
import { QuestionResources } from "../../../ui/images/QuestionResources";
import DefaultStyle from "../../../ui/theme";

const { color, mixin } = DefaultStyle;

/**
 * The bound itself counts as high: 80 gets the high colour, 79 doesn't.
 */
const HIGH = 80;
const BUBBLE = 90;

/**
 * The place is spread last, so it may also override the values above it.
 */
const circle = (size: number, backgroundColor: string, place: ViewStyle): ViewStyle => ({
  position: "absolute",
  width: size,
  height: size,
  borderRadius: size / 2,
  opacity: 0.25,
  backgroundColor,
  ...place,
});

/**
 * Places are measured from the edges of the area, 200 wide and 90 high. The third circle, 24 high
 * at top 66, ends exactly at the lower edge.
 */
const CIRCLES = [
  circle(40, color.theirProfileMatchCircle1, { top: 4, left: 22 }),
  circle(16, color.theirProfileMatchCircle2, { top: 58, left: 14 }),
  circle(24, color.theirProfileMatchCircle3, { top: 66, left: 42 }),
  circle(24, color.theirProfileMatchCircle4, { top: 2, right: 30 }),
  circle(32, color.theirProfileMatchCircle5, { top: 48, right: 16 }),
];

interface Props {
  /** Percent; 0 or null while the two have nothing to compare. */
  readonly percentage: number | null;
}

/** Shows how well the member matches another one. */
export function TheirTop({ percentage }: Props) {
  // Catches 0 as well as null, so "0%" is never shown.
  if (!percentage) {
    return <Image source={QuestionResources.images.questioncube()} style={styles.cube} />;
  }
  const isHigh = percentage >= HIGH;
  // The circles come before the bubble, which is thus drawn over them where they meet.
  return (
    <View style={styles.area}>
      {CIRCLES.map((style, index) => (
        <View key={`circle ${index}`} style={style} />
      ))}
      <View accessible style={[styles.bubble, isHigh && styles.high]}>
        <Text style={styles.label}>{Translation.get("questions.match")}</Text>
        <Text style={styles.percentage}>{`${percentage}%`}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cube: { alignSelf: "center" },
  area: { alignSelf: "center", alignItems: "center", width: 200, height: BUBBLE },
  bubble: {
    width: BUBBLE,
    height: BUBBLE,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: BUBBLE / 2,
    backgroundColor: color.theirProfileMatchPercentage,
  },
  high: { backgroundColor: color.theirProfileMatchPercentageHigh },
  label: { fontSize: 12, color: mixin.color(color.white, 0.66) },
  percentage: { fontSize: 26, color: color.white },
});
