import { useEffect, useState } from "react";
import { ActivityIndicator, Image, StyleSheet, View } from "react-native";
import type { Photo } from "../../../model/photos";
import { RemotePicture } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

const { color } = DefaultStyle;
const errorImage = require("../../../../resources/images/shared/error.png");

/** How long a new picture takes to fade in over the one before. */
const ARRIVAL_MS = 300;

interface Props {
  readonly photo: Photo;
  /** Whether to load the picture in full size: the member sees it, or is about to. */
  readonly isSharp: boolean;
  /** Called when the full-size picture is there, or can't be loaded. */
  readonly onSharp: () => void;
}

/**
 * A photo as large as the page. A picture stays until the next one covers it: the small one until
 * the full-size one is there, and that one when the photo gets another address.
 */
export function ViewedPicture({ photo, isSharp, onSharp }: Props) {
  // Stays as it was at first: a photo that is being made public isn't stored on the device before
  // the server has agreed.
  const [isPrivate] = useState(photo.type === "PRIVATE");
  const [state, setState] = useState<"waiting" | "there" | "failed">("waiting");
  const [arrived, setArrived] = useState<string | null>(null);
  const [covering, setCovering] = useState<string | null>(null);
  const sharp = isSharp && !photo.isVideo ? photo.fullUrl : null;

  useEffect(() => {
    const timer = setTimeout(() => setCovering(arrived), ARRIVAL_MS);
    return () => clearTimeout(timer);
  }, [arrived]);

  const settle = (address: string, isThere: boolean) => {
    if (isThere) {
      setState("there");
    } else if (address === sharp || !sharp) {
      setState((before) => (before === "there" ? before : "failed"));
    }
    if (address === sharp) {
      onSharp();
      if (isThere) {
        setArrived(address);
      }
    }
  };

  const layers = new Set([covering ?? photo.smallUrl, sharp]);
  return (
    <View style={StyleSheet.absoluteFill}>
      {state === "waiting" && (
        <ActivityIndicator color={color.white} style={StyleSheet.absoluteFill} />
      )}
      {state === "failed" && (
        <View style={styles.failure}>
          <Image source={errorImage} tintColor={color.grey} style={styles.cloud} />
        </View>
      )}
      {[...layers].map(
        (address) =>
          !!address && (
            <RemotePicture
              key={address}
              picture={address}
              isPrivate={isPrivate}
              resizeMode="contain"
              onSettle={(isThere) => settle(address, isThere)}
              style={styles.picture}
            />
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  failure: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  cloud: { width: 92, height: 71 },
  picture: { ...StyleSheet.absoluteFill, backgroundColor: "transparent" },
});
