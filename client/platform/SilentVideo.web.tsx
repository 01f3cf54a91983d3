import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { SilentVideoProps } from "./SilentVideo";

/** Plays again and again without a sound, and fills its box. */
export function SilentVideo({ address, onReady, style }: SilentVideoProps) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    // React sets no attribute for it, and browsers start nothing by themselves that has a sound.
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
