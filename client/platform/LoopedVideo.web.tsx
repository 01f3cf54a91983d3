import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { LoopedVideoProps } from "./LoopedVideo";

/** Plays a whole video again and again, with its sound unless `isMuted`. */
export function LoopedVideo({ address, isPlaying, isMuted = false, style }: LoopedVideoProps) {
  const view = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (isPlaying) {
      // The video was paused before it began, or the browser can't play this kind of file.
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
