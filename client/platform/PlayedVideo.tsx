import { useVideoPlayer } from "expo-video";
import { useEffect, useEffectEvent } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { PhoneVideo } from "./PhoneVideo";

const TELL_EVERY_S = 0.25;

export interface PlayedVideoProps {
  readonly address: string;
  readonly isPlaying: boolean;
  readonly isMuted: boolean;
  /** The video is ready to play. */
  readonly onLoad: () => void;
  /** Called with the share that has been played, from 0 to 1. */
  readonly onProgress: (share: number) => void;
  /** The video has ended, and is back at its start. */
  readonly onEnd: () => void;
  readonly onFail: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** Plays a whole video once, with its sound unless `isMuted`. */
export function PlayedVideo({ address, isPlaying, isMuted, style, ...events }: PlayedVideoProps) {
  const player = useVideoPlayer(address, (video) => {
    video.timeUpdateEventInterval = TELL_EVERY_S;
  });
  const onStatus = useEffectEvent((status: string) => {
    if (status === "readyToPlay") {
      events.onLoad();
    } else if (status === "error") {
      events.onFail();
    }
  });
  const onTime = useEffectEvent((time: number) => {
    if (player.duration > 0) {
      events.onProgress(time / player.duration);
    }
  });
  const onPlayed = useEffectEvent(() => {
    player.pause();
    player.currentTime = 0;
    events.onEnd();
  });
  useEffect(() => {
    const listeners = [
      player.addListener("statusChange", ({ status }) => onStatus(status)),
      player.addListener("timeUpdate", ({ currentTime }) => onTime(currentTime)),
      player.addListener("playToEnd", () => onPlayed()),
    ];
    // A video that is stored on the phone may have been ready before the listeners were there.
    onStatus(player.status);
    return () => {
      for (const listener of listeners) {
        listener.remove();
      }
    };
  }, [player]);
  return <PhoneVideo {...{ player, isPlaying, isMuted, style }} />;
}
