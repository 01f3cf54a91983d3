import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { linearGradient } from "../../platform/gradient";

const ANGLE = 135;

/** The blend of the main calls to action, from the first to the last colour. */
export const BRAND_COLORS: readonly string[] = ["#FF3851", "#fe6c00"];

/** The brand's blend as a background for a view that draws itself. */
export const brandGradient = (colors = BRAND_COLORS) => linearGradient(colors, ANGLE);

interface Props {
  readonly colors?: readonly string[];
  readonly angle?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** Centres its content on the brand's gradient. Touches go to the view around it. */
export function BrandGradient({ colors = BRAND_COLORS, angle = ANGLE, style, children }: Props) {
  // Where a browser draws no gradients, what lies on it would stand on whatever is below.
  const ground = { backgroundColor: colors[0], ...linearGradient(colors, angle) };
  return (
    <View style={[styles.content, ground, style]} pointerEvents="none">
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: "center", justifyContent: "center" },
});
