import { type ImageStyle, type StyleProp, StyleSheet } from "react-native";
import { RemotePicture } from "./RemotePicture";

/** Addresses of the ring's pictures, as the server sends them. */
export interface RingAssets {
  readonly [name: string]: unknown;
}

interface Props {
  readonly hasAnimation: boolean;
  readonly avatarRing: RingAssets;
  /** Size and place of the moving ring, and of the still one. */
  readonly videoStyle?: StyleProp<ImageStyle>;
  readonly imageStyle?: StyleProp<ImageStyle>;
}

/** The ring that members of a sibling service may wear around their picture. */
export function AvatarRing({ hasAnimation, avatarRing, videoStyle, imageStyle }: Props) {
  const { staticImage } = avatarRing;
  if (typeof staticImage !== "string" || staticImage === "") {
    return null;
  }
  return (
    <RemotePicture
      picture={staticImage}
      style={[styles.ring, hasAnimation ? videoStyle : imageStyle]}
    />
  );
}

const styles = StyleSheet.create({
  ring: { position: "absolute", pointerEvents: "none", backgroundColor: "transparent" },
});
