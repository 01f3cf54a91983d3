import LottieView, { type AnimationObject } from "lottie-react-native";
import type { StyleProp, ViewStyle } from "react-native";

export interface LoopedAnimationProps {
  /** The content of a Lottie file. */
  readonly animation: object;
  readonly style: StyleProp<ViewStyle>;
}

/** Plays a Lottie animation again and again, scaled so that it covers its box. */
export function LoopedAnimation({ animation, style }: LoopedAnimationProps) {
  return (
    <LottieView
      source={animation as AnimationObject}
      autoPlay
      loop
      resizeMode="cover"
      style={style}
    />
  );
}
