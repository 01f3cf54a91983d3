import type { ReactNode } from "react";
import { ImageBackground, type StyleProp, type ViewStyle } from "react-native";
import type { Picture } from "../images/Picture";

export interface RepeatedImageProps {
  readonly source: Picture;
  /** For browsers. Phones repeat the picture in its own size. */
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** The size and place of the area. */
  readonly style?: StyleProp<ViewStyle>;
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
