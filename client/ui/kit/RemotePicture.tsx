import { useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { Dimensions, type ImageStyle, PixelRatio, type StyleProp, StyleSheet } from "react-native";
import type { Photo } from "../../model/photos";
import { fetchImage, RemoteImage } from "../../platform/RemoteImage";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { BrokenPictures } from "./BrokenPictures";
import { findPhotoAddress, type PictureBox } from "./photoAddress";

/** Nobody sees more in a photo, and each further pixel has to be fetched. */
const MOST_PIXELS_PER_POINT = 2;

const brokenPictures = new BrokenPictures();

interface Props {
  /** An address, or a photo, of which the smallest picture that is sharp enough is taken. */
  readonly picture: Photo | string | null;
  /** Of a photo: the blurred pictures. */
  readonly blurred?: boolean;
  /** For what its sender wants to be seen once; private photos are always treated so. */
  readonly isPrivate?: boolean;
  /** Shown when there is no picture, or it can't be had. */
  readonly fallback?: Picture;
  readonly resizeMode?: "cover" | "contain";
  /** For a picture that is only a ground. What nobody may see sharply is blurred by the server. */
  readonly blurRadius?: number;
  /** The picture is there, or can't be had. */
  readonly onSettle?: (isThere: boolean) => void;
  readonly style: StyleProp<ImageStyle>;
}

/** A share of the parent is taken for the window's size, which it can't exceed. */
function boxOf({ width, height }: ImageStyle): PictureBox {
  const window = Dimensions.get("window");
  const density = Math.min(PixelRatio.get(), MOST_PIXELS_PER_POINT);
  return {
    width: density * (typeof width === "number" ? width : window.width),
    height: density * (typeof height === "number" ? height : window.height),
  };
}

const isPrivatePhoto = (picture: Photo | string | null) =>
  typeof picture === "object" && picture?.type === "PRIVATE";

const addressOf = (picture: Photo | string | null, style: ImageStyle, isBlurred: boolean) =>
  typeof picture === "object"
    ? picture && findPhotoAddress(picture, boxOf(style), isBlurred)
    : picture;

/** For a picture that is about to fill the window. */
export function fetchAhead(picture: Photo | string | null): void {
  const address = addressOf(picture, {}, false);
  if (address) {
    fetchImage(address, isPrivatePhoto(picture));
  }
}

/**
 * Any picture that comes from a server. Until it is there its place is a quiet ground, and what
 * has been shown before is there at once.
 */
export function RemotePicture(props: Props) {
  const { picture, blurred = false, isPrivate = false, fallback } = props;
  const { resizeMode = "cover", blurRadius = 0 } = props;
  const style = StyleSheet.flatten([styles.ground, props.style]);
  const address = addressOf(picture, style, blurred);
  const state = useSyncExternalStore(brokenPictures.listen, () => brokenPictures.stateOf(address));
  const isHopeless = !address || state === "broken";
  const settle = useEffectEvent(() => props.onSettle?.(false));
  useEffect(() => {
    if (isHopeless) {
      settle();
    }
  }, [isHopeless]);
  const arrive = () => {
    brokenPictures.onArrive(address ?? "");
    props.onSettle?.(true);
  };
  const hasFallback = !address || state !== "fine";
  return (
    <RemoteImage
      address={isHopeless ? null : address}
      standIn={(hasFallback && fallback) || null}
      resizeMode={resizeMode}
      blurRadius={blurRadius}
      isPrivate={isPrivate || isPrivatePhoto(picture)}
      onArrive={arrive}
      onFail={() => brokenPictures.onFail(address ?? "")}
      style={style}
    />
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: DefaultStyle.color.loadingGrey },
});
