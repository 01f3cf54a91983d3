import { type VideoPlayer, VideoView } from "expo-video";
import { useEffect } from "react";
import type { StyleProp, ViewStyle } from "react-native";

interface Props {
  readonly player: VideoPlayer;
  readonly isPlaying: boolean;
  readonly isMuted: boolean;
  readonly style: StyleProp<ViewStyle>;
}

/** A phone's video, seen whole and without the phone's own buttons. */
export function PhoneVideo({ player, isPlaying, isMuted, style }: Props) {
  // Set before the video plays: its first sound would stop the member's music.
  useEffect(() => {
    player.muted = isMuted;
    player.audioMixingMode = isMuted ? "mixWithOthers" : "auto";
  }, [player, isMuted]);
  useEffect(() => {
    if (isPlaying) {
      player.play();
    } else {
      player.pause();
    }
  }, [player, isPlaying]);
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
