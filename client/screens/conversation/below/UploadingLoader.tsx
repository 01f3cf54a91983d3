/*
 * Draws three bars that move in step because they follow one value, which swings between 0 and 2.
 */
import { StyleSheet, View } from "react-native";
import type { Look } from "../../../platform/Look";
import { MovingView } from "../../../platform/MovingView";
import DefaultStyle from "../../../ui/theme";
import { useSwing } from "./useSwing";

/**
 * The way there has constant speed, so the value passes 1, where the outer bars are tallest, after
 * 300 ms.
 */
const SWING = { to: 2, thereMs: 600, backMs: 600 };

/**
 * The same at 0 and at 2, so the bars have no jump where the swing turns. At 1 an outer bar is 10
 * × 2 = 20 high and the middle one is 10.
 */
const outer: Look = { at: [0, 1, 2], opacity: [0.2, 1, 0.2], scaleY: [1, 2, 1] };
const middle: Look = { at: [0, 1, 2], opacity: [1, 0.2, 1], scaleY: [2, 1, 2] };

/** Three bars: the outer ones grow while the middle one shrinks. */
export function UploadingLoader() {
  const progress = useSwing(SWING);
  return (
    <View style={styles.row}>
      <MovingView follows={progress} look={outer} style={styles.bar} />
      <MovingView follows={progress} look={middle} style={styles.bar} />
      <MovingView follows={progress} look={outer} style={styles.bar} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 3 },
  bar: { width: 4, height: 10, backgroundColor: DefaultStyle.color.alto },
});
