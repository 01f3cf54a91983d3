import { type ReactNode, useEffect, useState } from "react";
import { Animated, Easing, type StyleProp, type ViewStyle } from "react-native";
import { BREATH_MS, LEAST_SCALE } from "./breath";
import { useReducedMotion } from "./reducedMotion";

export interface BreathingViewProps {
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** Grows and shrinks a little, again and again, without touches and without work for the script. */
export function BreathingView({ style, children }: BreathingViewProps) {
  const [scale] = useState(() => new Animated.Value(1));
  const isStill = useReducedMotion();
  useEffect(() => {
    if (isStill) {
      return;
    }
    const [smaller, full] = [LEAST_SCALE, 1].map((toValue) =>
      Animated.timing(scale, {
        toValue,
        duration: BREATH_MS / 2,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: true,
        isInteraction: false,
      }),
    ) as [Animated.CompositeAnimation, Animated.CompositeAnimation];
    const breath = Animated.loop(Animated.sequence([smaller, full]));
    breath.start();
    return () => {
      breath.stop();
      scale.setValue(1);
    };
  }, [scale, isStill]);
  return (
    <Animated.View pointerEvents="none" style={[style, { transform: [{ scale }] }]}>
      {children}
    </Animated.View>
  );
}
