import { type ComponentProps, type ReactNode, useMemo } from "react";
import { Animated, type StyleProp, type ViewProps, type ViewStyle } from "react-native";
import { type Look, TRANSFORMS } from "./Look";
import type { MovingValue } from "./movement";

export interface MovingViewProps extends Omit<ViewProps, "style"> {
  readonly follows: MovingValue;
  /** Pass the same object at each drawing, unless it changes. Without one the view doesn't move. */
  readonly look?: Look;
  /** Must not set what `look` sets. */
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

/** The style that the phone itself updates while the value changes. */
export function useLook({ animated }: MovingValue, look?: Look): AnimatedStyle {
  return useMemo(() => look && styleOf(animated, look), [animated, look]);
}

/** A view that follows a value, in the way that `look` tells. */
export function MovingView({ follows, look, style, ...props }: MovingViewProps) {
  return <Animated.View {...props} style={[style, useLook(follows, look)]} />;
}
