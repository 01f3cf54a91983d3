import { useVideoPlayer } from "expo-video";
import type { StyleProp, ViewStyle } from "react-native";
import { PhoneVideo } from "./PhoneVideo";

export interface LoopedVideoProps {
  readonly address: string;
  readonly isPlaying: boolean;
  readonly isMuted?: boolean;
  readonly style: StyleProp<ViewStyle>;
}

/** Plays a whole video again and again, with its sound unless `isMuted`. */
export function LoopedVideo({ address, isPlaying, isMuted = false, style }: LoopedVideoProps) {
  const player = useVideoPlayer(address, (video) => {
    video.loop = true;
  });
  return <PhoneVideo {...{ player, isPlaying, isMuted, style }} />;
}
