import { useEffect, useEffectEvent, useRef } from "react";
import { View } from "react-native";
import { ShapedFilm } from "./ShapedFilm";
import type { ShapedVideoProps } from "./ShapedVideo";

/** Plays a transparent video again and again, without sound. */
export function ShapedVideo({ colours, shape, isPlaying, onReady, style }: ShapedVideoProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const onDrawn = useEffectEvent(onReady);
  useEffect(() => {
    const place = canvas.current;
    if (!isPlaying || !place) {
      return;
    }
    let rest = () => {};
    // The video rests while nobody sees it, as in the rows that a list keeps beyond its edge.
    const sight = new IntersectionObserver((changes) => {
      rest();
      const isSeen = changes.at(-1)?.isIntersecting;
      rest = isSeen ? ShapedFilm.of(colours, shape).playOn(place, () => onDrawn()) : () => {};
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
