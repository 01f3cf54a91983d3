import { useVideoPlayer, VideoView } from "expo-video";
import { useEffect } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export interface LoopedVideoProps {
  readonly address: string;
  readonly isPlaying: boolean;
  readonly isMuted?: boolean;
  readonly style: StyleProp<ViewStyle>;
}

/** Plays with its sound, again and again, and is seen whole. */
export function LoopedVideo({ address, isPlaying, isMuted = false, style }: LoopedVideoProps) {
  const player = useVideoPlayer(address, (video) => {
    video.loop = true;
  });
  useEffect(() => {
    if (isPlaying) {
      player.play();
    } else {
      player.pause();
    }
  }, [player, isPlaying]);
  useEffect(() => {
    player.muted = isMuted;
  }, [player, isMuted]);
  return (
    <VideoView
      player={player}
      contentFit="contain"
      nativeControls={false}
      // Android's other kind of surface lies behind the page and hides what is below it.
      surfaceType="textureView"
      style={style}
    />
  );
}
