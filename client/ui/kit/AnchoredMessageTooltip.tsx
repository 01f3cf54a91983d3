import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { pressByDrag } from "../../platform/pressByDrag";
import { useWindowSize } from "../../platform/useWindowSize";
import DefaultStyle from "../theme";
import { placeBalloon } from "./BaseTooltip";
import { TouchableWithoutFeedback } from "./TouchableWithoutFeedback";

const { color, font, mixin, spacing } = DefaultStyle;
const RADIUS = 8;
const ARROW_WIDTH = 16;
const ARROW_HEIGHT = 8;
const WIDEST_SHARE = 0.8;

/** The tip of the arrow stays this far from the sides of the block. */
const ARROW_EDGE = spacing.x1 + RADIUS + 6;

interface Props {
  readonly text: string;
  /** Called for a press anywhere on the page. */
  readonly onPress: () => void;
  /**
   * What the arrow points at: `x` from the window's left, `y` from the top of the page, or from
   * its bottom when it is negative.
   */
  readonly anchor: { readonly x: number; readonly y: number };
}

/** A hint over a whole page, which goes with the next press. */
export function AnchoredMessageTooltip({ text, onPress, anchor }: Props) {
  const { width: windowWidth } = useWindowSize();
  const [width, setWidth] = useState<number | null>(null);
  const place = placeBalloon(anchor.x, width ?? 0, windowWidth, ARROW_EDGE);
  const drag = pressByDrag(onPress);
  return (
    // VoiceOver's double tap lands on the hint wherever it is meant for: it offers the hint alone.
    <View accessibilityViewIsModal style={StyleSheet.absoluteFill}>
      <TouchableWithoutFeedback
        onPress={width === null ? undefined : onPress}
        accessibilityRole="button"
        accessibilityLabel={text}
      >
        <View
          {...drag}
          style={[
            StyleSheet.absoluteFill,
            styles.layer,
            width === null && styles.unmeasured,
            drag.style,
          ]}
        >
          <View
            onLayout={({ nativeEvent }) => {
              // Browsers round the width: half a point too narrow, and the last word would wrap.
              setWidth((known) => known ?? nativeEvent.layout.width + 1);
            }}
            style={[
              styles.block,
              anchor.y < 0 ? { bottom: -anchor.y } : { top: anchor.y },
              { maxWidth: WIDEST_SHARE * windowWidth },
              width !== null && { left: place.left, width },
            ]}
          >
            <View style={styles.balloon}>
              <Text style={styles.text}>{text}</Text>
            </View>
            <View style={[styles.arrow, { marginLeft: spacing.x1 + place.arrowLeft }]} />
          </View>
        </View>
      </TouchableWithoutFeedback>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { backgroundColor: mixin.color(color.black, 0.01) },
  // Not 0: some phones don't lay out what can't be seen.
  unmeasured: { opacity: 0.01 },
  block: { position: "absolute", padding: spacing.x1 },
  balloon: {
    borderRadius: RADIUS,
    paddingVertical: spacing.x1_5,
    paddingHorizontal: spacing.x2,
    backgroundColor: color.white,
    boxShadow: `0px 2px 8px ${mixin.color(color.black, 0.2)}`,
  },
  text: { ...font.body, color: "#152027", textAlign: "center" },
  arrow: {
    width: 0,
    height: 0,
    borderLeftWidth: ARROW_WIDTH / 2,
    borderRightWidth: ARROW_WIDTH / 2,
    borderTopWidth: ARROW_HEIGHT,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
    borderTopColor: color.white,
  },
});
