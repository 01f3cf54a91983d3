import { type ReactElement, useEffect } from "react";
import {
  Easing,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from "react-native";
import { useMayMove } from "../../core/useMayMove";
import type { Look } from "../../platform/Look";
import { MovingView } from "../../platform/MovingView";
import { type MovingValue, run } from "../../platform/movement";
import { useMovingValue } from "../../platform/useMovingValue";
import DefaultStyle from "../theme";

const CYCLE_MS = 1000;
const SPREADING = Easing.bezier(0.24, 0, 0.38, 1);
const GROWING: Look = { at: [0, 1], opacity: [0.5, 0], scale: [1, 3.5] };

const DEFAULT_HEIGHT = 56;
const DEFAULT_WIDTH = 56;
/** Size and place of the outer circle, as shares of the inner one's size. */
const MULTIPLIER = 1.25;
const MULTIPLIER_POS = -0.1429;

interface Props {
  /** The control that the ripple surrounds. */
  readonly children: ReactElement<ViewProps>;
  /** The ripple takes its height and width from here, or else from the control. */
  readonly style?: StyleProp<ViewStyle>;
  readonly color?: string;
  /** How far the control is raised. */
  readonly offsetTopElement?: number;
}

function findSize(...sizes: unknown[]): number {
  return sizes.find((size): size is number => typeof size === "number") ?? 0;
}

/**
 * Runs from 0 to 1 again and again. It rests at 0 while nobody sees it, and for members who have
 * set their phone to less movement.
 */
function useCycle(): MovingValue {
  const progress = useMovingValue(0);
  const mayMove = useMayMove();
  useEffect(() => {
    if (!mayMove) {
      return;
    }
    const grow = () => run(progress, { to: 1, ms: CYCLE_MS, easing: SPREADING }, goBack);
    const goBack = () => run(progress, { to: 0, ms: 0 }, grow);
    grow();
    return () => run(progress, { to: 0, ms: 0 });
  }, [progress, mayMove]);
  return progress;
}

/** Two circles that grow and fade behind a round control, again and again. */
export function RippleEffectAnimation(props: Props) {
  const { children, color = DefaultStyle.color.white, offsetTopElement = 0 } = props;
  const progress = useCycle();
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
        <MovingView
          key={circle.borderRadius}
          follows={progress}
          look={GROWING}
          pointerEvents="none"
          style={[styles.circle, circle, { backgroundColor: color }]}
        />
      ))}
      <View style={{ paddingTop: top - offsetTopElement }}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { position: "absolute" },
});
