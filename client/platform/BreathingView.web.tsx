import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { BreathingViewProps } from "./BreathingView";
import { BREATH_MS, LEAST_SCALE } from "./breath";
import { useReducedMotion } from "./reducedMotion";

/** Grows and shrinks a little, again and again, without touches and without work for the script. */
export function BreathingView({ style, children }: BreathingViewProps) {
  const view = useRef<View>(null);
  const isStill = useReducedMotion();
  useEffect(() => {
    if (isStill) {
      return;
    }
    const element = view.current as unknown as HTMLElement;
    const timing = { duration: BREATH_MS, iterations: Number.POSITIVE_INFINITY };
    const breath = element.animate({ scale: [1, LEAST_SCALE, 1], easing: "ease-in-out" }, timing);
    return () => breath.cancel();
  }, [isStill]);
  return (
    <View ref={view} pointerEvents="none" style={style}>
      {children}
    </View>
  );
}
