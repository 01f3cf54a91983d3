import type { StyleProp, ViewStyle } from "react-native";

export interface ShapedVideoProps {
  readonly colours: string;
  /**
   * A video that runs in parallel. Where it is bright, the
   * colours are opaque; where it is black, nothing can be seen.
   */
  readonly shape: string;
  readonly isPlaying: boolean;
  /** A frame has been drawn. This may be told again for each one. */
  readonly onReady: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/**
 * Phones can't play transparent videos: they never call
 * `onReady`, until which callers show a still picture.
 */
export function ShapedVideo(_: ShapedVideoProps): null {
  return null;
}
