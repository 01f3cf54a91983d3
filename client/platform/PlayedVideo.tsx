import { useVideoPlayer } from "expo-video";
import { useEffect, useEffectEvent } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { PhoneVideo } from "./PhoneVideo";

const TELL_EVERY_S = 0.25;

export interface PlayedVideoProps {
  readonly address: string;
  readonly isPlaying: boolean;
  readonly isMuted: boolean;
  /** It can begin. */
  readonly onLoad: () => void;
  /** The share of it that has been played, from 0 to 1. */
  readonly onProgress: (share: number) => void;
  /** It has been played, and stands at its start again. */
  readonly onEnd: () => void;
  readonly onFail: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** Plays once with its sound, and is seen whole. */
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
    // A video on the phone may be ready by now.
    onStatus(player.status);
    return () => {
      for (const listener of listeners) {
        listener.remove();
      }
    };
  }, [player]);
  return <PhoneVideo {...{ player, isPlaying, isMuted, style }} />;
}
