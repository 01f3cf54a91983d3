import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { LoopedVideoProps } from "./LoopedVideo";

/** Plays with its sound, again and again, and is seen whole. */
export function LoopedVideo({ address, isPlaying, isMuted = false, style }: LoopedVideoProps) {
  const view = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (isPlaying) {
      // It was paused before it began, or a file is of a kind that this browser doesn't know.
      view.current?.play().catch((error) => console.warn("Could not play a video", error));
    } else {
      view.current?.pause();
    }
  }, [isPlaying]);
  return (
    <View style={style}>
      <video
        ref={view}
        src={address}
        loop
        muted={isMuted}
        playsInline
        aria-hidden
        style={{ width: "100%", height: "100%", objectFit: "contain" }}
      />
    </View>
  );
}
