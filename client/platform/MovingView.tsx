import { type ComponentProps, type ReactNode, useMemo } from "react";
import { Animated, type StyleProp, type ViewProps, type ViewStyle } from "react-native";
import { type Look, TRANSFORMS } from "./Look";
import type { MovingValue } from "./movement";

export interface MovingViewProps extends Omit<ViewProps, "style"> {
  readonly follows: MovingValue;
  /** Keep it from one drawing to the next where it doesn't change. Without one the view stays as it is. */
  readonly look?: Look;
  /** Without what the look says. */
  readonly style?: StyleProp<ViewStyle>;
  readonly children?: ReactNode;
}

type AnimatedStyle = ComponentProps<typeof Animated.View>["style"];

function styleOf(value: Animated.Value, look: Look): AnimatedStyle {
  const between = (styles: readonly (number | string)[]) =>
    value.interpolate({
      inputRange: [...look.at],
      outputRange: styles as number[],
      extrapolate: "clamp",
    });
  const transform = TRANSFORMS.flatMap<object>((name) => {
    const styles = look[name];
    const inUnits = name === "rotate" ? styles?.map((turn) => `${turn}deg`) : styles;
    return inUnits ? { [name]: between(inUnits) } : [];
  });
  const opacity = look.opacity && { opacity: between(look.opacity) };
  return { transform, ...opacity } as AnimatedStyle;
}

/** What the phone draws by itself while the value changes. */
export function useLook({ animated }: MovingValue, look?: Look): AnimatedStyle {
  return useMemo(() => look && styleOf(animated, look), [animated, look]);
}

/** A view whose looks follow a value. */
export function MovingView({ follows, look, style, ...props }: MovingViewProps) {
  return <Animated.View {...props} style={[style, useLook(follows, look)]} />;
}
