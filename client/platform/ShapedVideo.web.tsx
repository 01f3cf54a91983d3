import { useEffect, useEffectEvent, useRef } from "react";
import { View } from "react-native";
import { ShapedFilm } from "./ShapedFilm";
import type { ShapedVideoProps } from "./ShapedVideo";

/** Plays again and again, without a sound, over what lies below it. */
export function ShapedVideo({ colours, shape, isPlaying, onReady, style }: ShapedVideoProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const onFirstPicture = useEffectEvent(onReady);
  useEffect(() => {
    const place = canvas.current;
    if (!isPlaying || !place) {
      return;
    }
    let rest = () => {};
    // Lists keep rows that nobody sees.
    const sight = new IntersectionObserver((changes) => {
      rest();
      const isSeen = changes.at(-1)?.isIntersecting;
      rest = isSeen
        ? ShapedFilm.of(colours, shape).playOn(place, () => onFirstPicture())
        : () => {};
    });
    sight.observe(place);
    return () => {
      sight.disconnect();
      rest();
    };
  }, [colours, shape, isPlaying]);
  return (
    <View style={style} pointerEvents="none">
      <canvas ref={canvas} aria-hidden style={{ width: "100%", height: "100%" }} />
    </View>
  );
}
