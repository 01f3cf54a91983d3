import { JPEG_QUALITY, MAX_SIDE_PX } from "./photoLimits";

/**
 * The address of a copy to send: upright, no larger than needed, and without what the camera noted,
 * such as the place where the member lives.
 */
export async function preparePhoto(path: string): Promise<string> {
  const [{ Image }, { ImageManipulator, SaveFormat }] = await Promise.all([
    import("expo-image"),
    import("expo-image-manipulator"),
  ]);
  // Made smaller while it is read: all pixels of a large photo may not fit into the phone's memory.
  const photo = await Image.loadAsync(path, { maxWidth: MAX_SIDE_PX, maxHeight: MAX_SIDE_PX });
  // Of what moves, such as a GIF, only the way through its file gives a picture.
  const source = photo.isAnimated ? path : photo;
  const upright = await ImageManipulator.manipulate(source).renderAsync();
  const copy = await upright.saveAsync({ format: SaveFormat.JPEG, compress: JPEG_QUALITY });
  return copy.uri;
}
