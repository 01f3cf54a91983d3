/*
 * Loads the animation once after mounting and loops it in a layer that fills its parent. The layer
 * stays empty until the load has succeeded, and whenever reduced motion is on.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { LoopedAnimation } from "../platform/LoopedAnimation";
import { useReducedMotion } from "../platform/reducedMotion";
import { Animations } from "../ui/images/Animations";

/** Rains over the whole app, which can be used meanwhile. */
export function Confetti() {
  const [animation, setAnimation] = useState<object | null>(null);
  const isStill = useReducedMotion();
  useEffect(() => {
    // After a failure animation stays null, so nothing is drawn.
    Animations.confetti().then(setAnimation, (error) =>
      console.error("Could not load the confetti", error),
    );
  }, []);
  return (
    <View aria-hidden pointerEvents="none" style={StyleSheet.absoluteFill}>
      {animation && !isStill && (
        <LoopedAnimation animation={animation} style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
}
