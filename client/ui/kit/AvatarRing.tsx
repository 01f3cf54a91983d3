import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { BreathingView } from "../../platform/BreathingView";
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

/** The ring that members of a sibling service may wear around their picture. */
export function AvatarRing({ avatarRing, style }: Props) {
  const { staticImage } = avatarRing;
  if (typeof staticImage !== "string" || staticImage === "") {
    return null;
  }
  return (
    <BreathingView style={[styles.ring, style]}>
      <RemotePicture picture={staticImage} style={styles.picture} />
    </BreathingView>
  );
}

const styles = StyleSheet.create({
  ring: { position: "absolute" },
  picture: { width: "100%", height: "100%", backgroundColor: "transparent" },
});
