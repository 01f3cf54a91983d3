import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { LoopedAnimationProps } from "./LoopedAnimation";

const COVER = { preserveAspectRatio: "xMidYMid slice" };

/** Loads the player, then plays the animation. The result ends it. */
function play(container: Element, animationData: object): () => void {
  let hasEnded = false;
  let end = () => {};
  import("lottie-web/build/player/lottie_light")
    .then(({ default: player }) => {
      if (!hasEnded) {
        const options = { container, animationData, rendererSettings: COVER };
        const animation = player.loadAnimation({ ...options, renderer: "svg", loop: true });
        end = () => animation.destroy();
      }
    })
    .catch((error) => console.error("Could not load the player of animations", error));
  return () => {
    hasEnded = true;
    end();
  };
}

/** Plays a Lottie animation again and again, scaled so that it covers its box. */
export function LoopedAnimation({ animation, style }: LoopedAnimationProps) {
  const view = useRef<View>(null);
  useEffect(() => play(view.current as unknown as Element, animation), [animation]);
  return <View ref={view} style={style} />;
}
