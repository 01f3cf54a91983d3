import type { StyleProp, ViewStyle } from "react-native";

export interface ShapedVideoProps {
  readonly colours: string;
  /** As bright as the colours are to be seen, at the same time and place. */
  readonly shape: string;
  readonly isPlaying: boolean;
  /** It can be seen. */
  readonly onReady: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** Phones play no videos that can be seen through: whoever shows one keeps a still picture for them. */
export function ShapedVideo(_: ShapedVideoProps): null {
  return null;
}
