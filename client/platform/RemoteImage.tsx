import { Image } from "expo-image";
import type { ImageRequireSource, ImageStyle, StyleProp } from "react-native";
import { hasArrived, noteArrival } from "./imageCache";

const ARRIVAL_MS = 150;

export interface RemoteImageProps {
  /** Null for none. */
  readonly address: string | null;
  /** Stands there until the picture arrives. */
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

/** For a picture that is about to be drawn. Nobody waits for it, and whoever draws it tries again. */
export function fetchImage(address: string, isPrivate: boolean): void {
  Image.prefetch(address, cacheFor(isPrivate)).catch(() => {});
}

/** A picture from a server, in the memory no larger than its box. */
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
      // Without it a row that is used again shows the face before under the new name.
      recyclingKey={address}
      cachePolicy={cacheFor(isPrivate)}
      transition={hasArrived(address ?? "") ? 0 : ARRIVAL_MS}
      onLoad={arrive}
      onError={onFail}
      style={style}
    />
  );
}
