import { Image } from "react-native";
import type { Picture } from "../images/Picture";

export interface TintedImageProps {
  readonly source: Picture;
  readonly color: string;
  readonly style: { readonly width: number; readonly height: number };
}

/** A picture of which only the shape counts, for lists that show hundreds of them. */
export function TintedImage({ source, color, style }: TintedImageProps) {
  return <Image source={source} tintColor={color} style={style} />;
}
