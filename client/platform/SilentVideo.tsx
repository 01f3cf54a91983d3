import { useVideoPlayer, VideoView } from "expo-video";
import type { StyleProp, ViewStyle } from "react-native";

export interface SilentVideoProps {
  readonly address: string;
  /** The first picture can be seen. */
  readonly onReady: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** Plays a video again and again, without sound. It fills its box. */
export function SilentVideo({ address, onReady, style }: SilentVideoProps) {
  const player = useVideoPlayer(address, (video) => {
    video.loop = true;
    video.muted = true;
    // The member's music goes on.
    video.audioMixingMode = "mixWithOthers";
    video.play();
  });
  return (
    <VideoView
      player={player}
      contentFit="cover"
      nativeControls={false}
      onFirstFrameRender={onReady}
      // Android's other kind of surface lies behind the page and has no round corners.
      surfaceType="textureView"
      style={style}
    />
  );
}
