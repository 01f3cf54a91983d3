import { Image } from "expo-image";
import type { ImageRequireSource, ImageStyle, StyleProp } from "react-native";
import { hasArrived, noteArrival } from "./imageCache";

const ARRIVAL_MS = 150;

export interface RemoteImageProps {
  /** Null for no picture. */
  readonly address: string | null;
  /** Shown until the picture arrives. */
  readonly standIn: ImageRequireSource | null;
  readonly resizeMode: "cover" | "contain";
  readonly blurRadius: number;
  /** Never written to the phone's disk. */
  readonly isPrivate: boolean;
  readonly onArrive: () => void;
  readonly onFail: () => void;
  readonly style: StyleProp<ImageStyle>;
}

const cacheFor = (isPrivate: boolean) => (isPrivate ? "memory" : "memory-disk");

/**
 * Fetches a picture that is about to be drawn. A
 * failure doesn't matter, since drawing it tries again.
 */
export function fetchImage(address: string, isPrivate: boolean): void {
  Image.prefetch(address, cacheFor(isPrivate)).catch(() => {});
}

/** A picture from a server. In memory it is no larger than on the screen. */
export function RemoteImage(props: RemoteImageProps) {
  const { address, standIn, resizeMode, blurRadius, isPrivate, onArrive, onFail, style } = props;
  const arrive = () => {
    noteArrival(address ?? "");
    onArrive();
  };
  return (
    <Image
      source={address === null ? null : { uri: address }}
      placeholder={standIn}
      placeholderContentFit="cover"
      contentFit={resizeMode}
      blurRadius={blurRadius}
      // Without this, a row that a list reuses would show the last face beside the new name.
      recyclingKey={address}
      cachePolicy={cacheFor(isPrivate)}
      transition={hasArrived(address ?? "") ? 0 : ARRIVAL_MS}
      onLoad={arrive}
      onError={onFail}
      style={style}
    />
  );
}
