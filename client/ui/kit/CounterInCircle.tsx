import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";
import { ReadableCounter } from "../../core/ReadableCounter";

interface Props {
  readonly counter: number;
  /** A higher count shows as this one with a plus sign; 999 unless given. */
  readonly maxCounter?: number;
  readonly style?: StyleProp<ViewStyle>;
}

/** The red badge of a count. */
export function CounterInCircle({ counter, maxCounter, style }: Props) {
  return (
    <View style={[styles.badge, counter < 10 && styles.oneDigit, style]}>
      <Text style={styles.count}>{ReadableCounter(counter, maxCounter)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 6,
    paddingVertical: 5,
    borderRadius: 25,
    backgroundColor: "#FF4444",
  },
  oneDigit: { paddingHorizontal: 8, paddingVertical: 4 },
  count: { color: "#FFFFFF", fontSize: 12, textAlign: "center" },
});
