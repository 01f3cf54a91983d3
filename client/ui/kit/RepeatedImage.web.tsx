import { View } from "react-native";
import { tiledBackground } from "../../platform/browserPictures";
import type { RepeatedImageProps } from "./RepeatedImage";

/**
 * React Native for browsers repeats a picture in the size of its file: too large on sharp screens.
 */
export function RepeatedImage(props: RepeatedImageProps) {
  const { source, tileWidth, tileHeight, style, children } = props;
  return <View style={[tiledBackground(source, tileWidth, tileHeight), style]}>{children}</View>;
}
