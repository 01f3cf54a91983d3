import { JPEG_QUALITY, MAX_SIDE_PX } from "./photoLimits";

/**
 * Makes a copy of a photo that can be sent: upright, no larger than needed, and without
 * the camera's notes, such as the place where the member lives. Returns its address.
 */
export async function preparePhoto(path: string): Promise<string> {
  const [{ Image }, { ImageManipulator, SaveFormat }] = await Promise.all([
    import("expo-image"),
    import("expo-image-manipulator"),
  ]);
  // Made smaller while it is read: all pixels of a large photo may not fit into the phone's memory.
  const photo = await Image.loadAsync(path, { maxWidth: MAX_SIDE_PX, maxHeight: MAX_SIDE_PX });
  // An animated picture, such as a GIF, has to be read from its file.
  const source = photo.isAnimated ? path : photo;
  const upright = await ImageManipulator.manipulate(source).renderAsync();
  const copy = await upright.saveAsync({ format: SaveFormat.JPEG, compress: JPEG_QUALITY });
  return copy.uri;
}
