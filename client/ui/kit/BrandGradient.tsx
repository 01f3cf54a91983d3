import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { linearGradient } from "../../platform/gradient";

const ANGLE = 135;

/** The colours of the main buttons, from one end of their gradient to the other. */
export const BRAND_COLORS: readonly string[] = ["#FF3851", "#fe6c00"];

/** The brand's gradient as a style, for views other than `BrandGradient`. */
export const brandGradient = (colors = BRAND_COLORS) => linearGradient(colors, ANGLE);

interface Props {
  readonly colors?: readonly string[];
  readonly angle?: number;
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

/** Centres its content on the brand's gradient. Touches go to the view around it. */
export function BrandGradient({ colors = BRAND_COLORS, angle = ANGLE, style, children }: Props) {
  // A browser that can't draw the gradient shows the plain colour: white text needs a dark ground.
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
