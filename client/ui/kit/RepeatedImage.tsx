import type { ReactNode } from "react";
import { ImageBackground, type StyleProp, type ViewStyle } from "react-native";
import type { Picture } from "../images/Picture";

export interface RepeatedImageProps {
  readonly source: Picture;
  /** On phones the picture's own size. */
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** The area: its size and place. */
  readonly style?: StyleProp<ViewStyle>;
  /** Lie above the pattern. */
  readonly children?: ReactNode;
}

/** Fills an area with copies of a picture. */
export function RepeatedImage({ source, style, children }: RepeatedImageProps) {
  return (
    <ImageBackground source={source} resizeMode="repeat" style={style}>
      {children}
    </ImageBackground>
  );
}
