/*
 * Draws the brand gradient and, where there is room, two pale circles with the logo and slogan on
 * top. The header fills the height that its parent gives it and doesn't shrink by itself;
 * `collapse` only drives the opacity of the content.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Translation } from "../../core/texts/Translation";
import { linearGradient } from "../../platform/gradient";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import type { MovingValue } from "../../platform/movement";
import { BRAND_COLORS } from "../../ui/kit/BrandGradient";
import DefaultStyle from "../../ui/theme";
import { LogoWithText } from "./LogoWithText";

const { color, mixin, spacing } = DefaultStyle;

/**
 * Fully visible at 0, invisible at 1.
 */
const MAKING_WAY: Look = { at: [0, 1], opacity: [1, 0] };

interface Props {
  /** False where the window has room for a plain bar only. */
  readonly isFull: boolean;
  /** From 0 to 1, where the logo and the slogan are gone, to leave space above the keyboard. */
  readonly collapse: MovingValue;
  /**
   * Comes last in the list, so it wins over the header's own styles. The tab bar uses it to add
   * padding below for its tabs.
   */
  readonly style?: StyleProp<ViewStyle>;
}

/** The brand above the log-in. */
export function LandingHeader({ isFull, collapse, style }: Props) {
  return (
    <View style={[styles.header, linearGradient(BRAND_COLORS, 90), style]}>
      {isFull && (
        <>
          <View style={[styles.topCircle, styles.circle]} />
          <View style={[styles.bottomCircle, styles.circle]} />
          <MovingView follows={collapse} look={MAKING_WAY} style={styles.content}>
            <LogoWithText text={Translation.get("landing.header_title")} />
          </MovingView>
        </>
      )}
    </View>
  );
}

/**
 * Half the diameter as radius makes the square round: 160 gives a radius of 80.
 */
const circle = (diameter: number) => ({
  position: "absolute" as const,
  width: diameter,
  height: diameter,
  borderRadius: diameter / 2,
});

/**
 * The circles hang over the edges and `overflow` cuts them off. Of the upper one, 160 wide, the
 * offsets of -60 and -70 leave 100 across and 90 down.
 */
const styles = StyleSheet.create({
  header: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    paddingHorizontal: spacing.x2,
  },
  content: { alignItems: "center" },
  circle: linearGradient([mixin.color(color.white, 0.02), mixin.color(color.white, 0.2)], 135),
  topCircle: { ...circle(160), top: -70, left: -60 },
  bottomCircle: { ...circle(200), right: -70, bottom: -110 },
});
