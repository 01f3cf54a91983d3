import { JPEG_QUALITY } from "./photoLimits";

const PACKAGE = "com.instagram.android";
const MAX_SIDE_PX = 1024;

/**
 * Whether Instagram's own app is on an Android phone. Android tells it only to apps whose manifest
 * names the package among their queries.
 */
export async function hasInstagram(): Promise<boolean> {
  const { default: Share } = await import("react-native-share");
  return (await Share.isPackageInstalled(PACKAGE)).isInstalled;
}

/**
 * Makes a square copy of the middle of a photo, the shape
 * in which Instagram first shows one. Returns its address.
 */
export async function squareForInstagram(path: string): Promise<string> {
  const { ImageManipulator, SaveFormat } = await import("expo-image-manipulator");
  const photo = await ImageManipulator.manipulate(path).renderAsync();
  const { width, height } = photo;
  const side = Math.min(width, height);
  const target = Math.min(side, MAX_SIDE_PX);
  const square = await ImageManipulator.manipulate(photo)
    .crop({ originX: (width - side) / 2, originY: (height - side) / 2, width: side, height: side })
    .resize({ width: target, height: target })
    .renderAsync();
  const copy = await square.saveAsync({ format: SaveFormat.JPEG, compress: JPEG_QUALITY });
  return copy.uri;
}

/** Opens Instagram's app with a picture, which the member can post there. */
export async function openInstagram(picture: string): Promise<void> {
  const { default: Share, Social } = await import("react-native-share");
  await Share.shareSingle({ social: Social.Instagram, url: picture, type: "image/jpeg" });
}
