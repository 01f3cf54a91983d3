import { Image, type ImageResizeMode, StyleSheet, View } from "react-native";
import type { Picture } from "../images/Picture";

interface Props {
  readonly source: Picture;
  readonly resizeMode: ImageResizeMode;
}

/**
 * Fills its parent, behind whatever follows in it. A picture alone can't do that on a phone: "100%"
 * leaves out the parent's padding there, and without a size the picture is as large as its file.
 */
export const BackgroundPicture = ({ source, resizeMode }: Props) => (
  <View style={StyleSheet.absoluteFill}>
    <Image source={source} resizeMode={resizeMode} style={styles.picture} />
  </View>
);

const styles = StyleSheet.create({ picture: { width: "100%", height: "100%" } });
