import { View } from "react-native";
import { colouredShape } from "../../platform/browserPictures";
import type { TintedImageProps } from "./TintedImage";

/** The toolkit gives each tinted picture a filter and measures it, which takes longer than the rest of a row. */
export function TintedImage({ source, color, style }: TintedImageProps) {
  return <View style={[colouredShape(source, color), style]} />;
}
