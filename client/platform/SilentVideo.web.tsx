import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { SilentVideoProps } from "./SilentVideo";

/** Plays a video again and again, without sound. It fills its box. */
export function SilentVideo({ address, onReady, style }: SilentVideoProps) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    // React doesn't set the attribute `muted`, and browsers
    // don't start a video with sound by themselves.
    if (video.current) {
      video.current.muted = true;
    }
  }, []);
  return (
    <View style={style}>
      <video
        ref={video}
        src={address}
        autoPlay
        loop
        muted
        playsInline
        aria-hidden
        onLoadedData={onReady}
        style={{ width: "100%", height: "100%", objectFit: "cover" }}
      />
    </View>
  );
}
