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
      cachePolicy={isPrivate ? "memory" : "memory-disk"}
      transition={hasArrived(address ?? "") ? 0 : ARRIVAL_MS}
      onLoad={arrive}
      onError={onFail}
      style={style}
    />
  );
}
