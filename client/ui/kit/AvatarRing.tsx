import { useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useIsInFront } from "../../core/PageContext";
import { useReducedMotion } from "../../platform/reducedMotion";
import { ShapedVideo } from "../../platform/ShapedVideo";
import { RemotePicture } from "./RemotePicture";

/** Addresses of the ring's pictures, as the server sends them. */
export interface RingAssets {
  readonly [name: string]: unknown;
}

interface Props {
  readonly avatarRing: RingAssets;
  /** Size and place. */
  readonly style: StyleProp<ViewStyle>;
}

const isAddress = (value: unknown): value is string => typeof value === "string" && value !== "";

/**
 * The ring that members of a sibling service may wear around their picture.
 * It moves while it is seen.
 */
export function AvatarRing({ avatarRing, style }: Props) {
  const { staticImage, rgb, alpha } = avatarRing;
  const isInFront = useIsInFront();
  const isStill = useReducedMotion() && isAddress(staticImage);
  const [hasVideo, setHasVideo] = useState(false);
  return (
    <View pointerEvents="none" style={[styles.ring, style]}>
      {isAddress(staticImage) && (isStill || !hasVideo) && (
        <RemotePicture picture={staticImage} style={styles.picture} />
      )}
      {!isStill && isAddress(rgb) && isAddress(alpha) && (
        <ShapedVideo
          colours={rgb}
          shape={alpha}
          isPlaying={isInFront}
          onReady={() => setHasVideo(true)}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { position: "absolute" },
  picture: { width: "100%", height: "100%", backgroundColor: "transparent" },
});
