import { View } from "react-native";
import { tiledBackground } from "../../platform/browserPictures";
import type { RepeatedImageProps } from "./RepeatedImage";

/** The toolkit repeats a picture in the size of its file, which is too large on a sharp screen. */
export function RepeatedImage(props: RepeatedImageProps) {
  const { source, tileWidth, tileHeight, style, children } = props;
  return <View style={[tiledBackground(source, tileWidth, tileHeight), style]}>{children}</View>;
}
