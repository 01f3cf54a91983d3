import { type SyntheticEvent, useEffect, useRef } from "react";
import { View } from "react-native";
import type { PlayedVideoProps } from "./PlayedVideo";

type VideoEvent = SyntheticEvent<HTMLVideoElement>;

/** Plays a whole video once, with its sound unless `isMuted`. */
export function PlayedVideo({ address, isPlaying, isMuted, style, ...events }: PlayedVideoProps) {
  const view = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (isPlaying) {
      view.current?.play().catch((error) => {
        // An "AbortError" only means that the member has paused or left before the video began.
        if (error.name !== "AbortError") {
          console.error("Could not play a video", error);
          // Some browsers play sound only right after a
          // press. The member can now press to try again.
          events.onFail();
        }
      });
    } else {
      view.current?.pause();
    }
  }, [isPlaying]);
  const tellTime = ({ currentTarget: { currentTime, duration } }: VideoEvent) => {
    if (duration > 0) {
      events.onProgress(currentTime / duration);
    }
  };
  const rewind = ({ currentTarget }: VideoEvent) => {
    currentTarget.currentTime = 0;
    events.onEnd();
  };
  return (
    <View style={style}>
      <video
        ref={view}
        src={address}
        muted={isMuted}
        playsInline
        aria-hidden
        onLoadedData={events.onLoad}
        onTimeUpdate={tellTime}
        onEnded={rewind}
        onError={events.onFail}
        style={{ width: "100%", height: "100%", objectFit: "contain" }}
      />
    </View>
  );
}
