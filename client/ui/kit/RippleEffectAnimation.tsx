import { type ReactElement, useEffect, useState } from "react";
import {
  Animated,
  Easing,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from "react-native";
import { hasAnimationThread } from "../../platform/animation";
import { useReducedMotion } from "../../platform/reducedMotion";
import DefaultStyle from "../theme";

const CYCLE_MS = 1000;
const LARGEST_SCALE = 3.5;

const DEFAULT_HEIGHT = 56;
const DEFAULT_WIDTH = 56;
/** Size and place of the outer circle, as shares of the inner one's size. */
const MULTIPLIER = 1.25;
const MULTIPLIER_POS = -0.1429;

interface Props {
  /** The control that the ripple surrounds. */
  readonly children: ReactElement<ViewProps>;
  /** Its height and width size the ripple, before those of the control. */
  readonly style?: StyleProp<ViewStyle>;
  readonly color?: string;
  /** How far the control is raised. */
  readonly offsetTopElement?: number;
}

function findSize(...sizes: unknown[]): number {
  return sizes.find((size): size is number => typeof size === "number") ?? 0;
}

/** Runs from 0 to 1 again and again; stays at 0 for members who want less movement. */
function useCycle(): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  const isStill = useReducedMotion();
  useEffect(() => {
    if (isStill) {
      return;
    }
    const cycle = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: CYCLE_MS,
        easing: Easing.bezier(0.24, 0, 0.38, 1),
        useNativeDriver: hasAnimationThread,
      }),
    );
    cycle.start();
    return () => {
      cycle.stop();
      progress.setValue(0);
    };
  }, [progress, isStill]);
  return progress;
}

/** Two circles that grow and fade behind a round control, again and again. */
export function RippleEffectAnimation(props: Props) {
  const { children, color = DefaultStyle.color.white, offsetTopElement = 0 } = props;
  const progress = useCycle();
  const look = {
    opacity: progress.interpolate({ inputRange: [0, 1], outputRange: [0.5, 0] }),
    transform: [
      { scale: progress.interpolate({ inputRange: [0, 1], outputRange: [1, LARGEST_SCALE] }) },
    ],
  };

  const style = StyleSheet.flatten(props.style);
  const childStyle = StyleSheet.flatten(children.props.style);
  const height = findSize(style?.height, childStyle?.height, DEFAULT_HEIGHT);
  const width = findSize(style?.width, childStyle?.width, DEFAULT_WIDTH);
  // With a height of its own the view makes room for the circles, else they reach beyond it.
  const hasRoom = typeof style?.height === "number";
  const top = hasRoom ? 2 * height : 0;
  const inner = { top, left: 0, width, height, borderRadius: 72 };
  const outer = {
    top: top + height * MULTIPLIER_POS,
    left: width * MULTIPLIER_POS,
    width: width * MULTIPLIER,
    height: height * MULTIPLIER,
    borderRadius: 86,
  };
  return (
    <View style={[style, { height: hasRoom ? 5 * height : 0 }]}>
      {[inner, outer].map((circle) => (
        <Animated.View
          key={circle.borderRadius}
          pointerEvents="none"
          style={[styles.circle, circle, { backgroundColor: color }, look]}
        />
      ))}
      <View style={{ paddingTop: top - offsetTopElement }}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { position: "absolute" },
});
