import { useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { Dimensions, type ImageStyle, PixelRatio, type StyleProp, StyleSheet } from "react-native";
import type { Photo } from "../../model/photos";
import { fetchImage, RemoteImage } from "../../platform/RemoteImage";
import type { Picture } from "../images/Picture";
import DefaultStyle from "../theme";
import { BrokenPictures } from "./BrokenPictures";
import { findPhotoAddress, type PictureBox } from "./photoAddress";

/** Nobody sees a higher density in a photo, and it would take longer to load. */
const MOST_PIXELS_PER_POINT = 2;

const brokenPictures = new BrokenPictures();

interface Props {
  /** An address, or a photo: then the smallest of its pictures that is sharp enough is loaded. */
  readonly picture: Photo | string | null;
  /** Shows the blurred pictures of a photo. */
  readonly blurred?: boolean;
  /**
   * Keeps the picture off the disk, for one that its sender wants to be seen only once. Private
   * photos are never stored there anyway.
   */
  readonly isPrivate?: boolean;
  /** Shown when there is no picture, or it can't be loaded. */
  readonly fallback?: Picture;
  readonly resizeMode?: "cover" | "contain";
  /**
   * Blurs a picture that is only a background. It can't hide one: what the member may not see, the
   * server has to blur.
   */
  readonly blurRadius?: number;
  /** Called when the picture is there, and when it can't be loaded. */
  readonly onSettle?: (isThere: boolean) => void;
  readonly style: StyleProp<ImageStyle>;
}

/** The size on the screen. One in percent counts as the window's: it can't be larger. */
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

/** Loads a picture that will soon fill the window. */
export function fetchAhead(picture: Photo | string | null): void {
  const address = addressOf(picture, {}, false);
  if (address) {
    fetchImage(address, isPrivatePhoto(picture));
  }
}

/**
 * A picture from a server. Its place is grey while it loads; one that has been shown before is
 * there at once.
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
