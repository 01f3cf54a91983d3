import { useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { Photo } from "../../../model/photos";
import { RemotePicture } from "../../../ui/kit";
import DefaultStyle from "../../../ui/theme";

/** By then the new picture has come up over the one before. */
const ARRIVAL_MS = 300;

interface Props {
  readonly photo: Photo;
  /** Whether the member sees it, or is about to. */
  readonly isSharp: boolean;
  /** The sharp one is there, or can't be had. */
  readonly onSharp: () => void;
}

/**
 * A photo as large as the page. What is there already stays until the next picture covers it: the small
 * one until the large one is drawn, and the large one when the photo gets another address.
 */
export function ViewedPicture({ photo, isSharp, onSharp }: Props) {
  // What is being made public is kept by nobody before the server has agreed.
  const [isPrivate] = useState(photo.type === "PRIVATE");
  const [isWaiting, setIsWaiting] = useState(true);
  const [arrived, setArrived] = useState<string | null>(null);
  const [covering, setCovering] = useState<string | null>(null);
  const sharp = isSharp && !photo.isVideo ? photo.fullUrl : null;

  useEffect(() => {
    const timer = setTimeout(() => setCovering(arrived), ARRIVAL_MS);
    return () => clearTimeout(timer);
  }, [arrived]);

  const settle = (address: string, isThere: boolean) => {
    setIsWaiting(false);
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
      {isWaiting && (
        <ActivityIndicator color={DefaultStyle.color.white} style={StyleSheet.absoluteFill} />
      )}
      {[...layers].map(
        (address) =>
          address && (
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
  picture: { ...StyleSheet.absoluteFill, backgroundColor: "transparent" },
});
