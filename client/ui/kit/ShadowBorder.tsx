import { Animated, StyleSheet, View } from "react-native";
import DefaultStyle from "../theme";

const { color, mixin } = DefaultStyle;

const HEIGHT = 20;

interface Props {
  /** "top": at the upper edge of the parent; anything else: hanging under its lower edge. */
  readonly position?: string;
  readonly borderOpacity?: number | Animated.Value;
}

/** A soft shadow along an edge, for content that scrolls underneath. */
export function ShadowBorder({ position, borderOpacity }: Props) {
  return (
    <View
      pointerEvents="none"
      style={[styles.holder, position === "top" ? styles.top : styles.bottom]}
    >
      <Animated.View style={[styles.edge, { opacity: borderOpacity }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  holder: {
    position: "absolute",
    left: 0,
    right: 0,
    height: HEIGHT,
    alignItems: "center",
    overflow: "hidden",
  },
  top: { top: 0 },
  bottom: { bottom: -HEIGHT },
  /** Lies just outside its parent, which cuts it off: only its shadow shows. */
  edge: {
    position: "absolute",
    top: -1,
    width: "100%",
    height: 1,
    backgroundColor: color.white,
    boxShadow: `0px 0px 8px ${mixin.color(color.black, 0.3)}`,
  },
});
