/*
 * Stands in for the camera roll in a browser, where the list is always empty: `chooseMedia`
 * returns a picked file ready to send, so `prepareAsset` hands its asset back unchanged.
 */
import type { CameraRollAsset, MediaKind } from "./cameraRoll";
import { chooseFile, prepareFile } from "./photoPicker.web";

export const HAS_CAMERA_ROLL = false;

export const mayReadCameraRoll = async (): Promise<boolean> => true;

export const readCameraRoll = async (): Promise<readonly CameraRollAsset[]> => [];

export const prepareAsset = async (asset: CameraRollAsset): Promise<CameraRollAsset> => asset;

/** The browser's dialog shows photos and videos alike. It opens only right after a press. */
export async function chooseMedia(_kind: MediaKind): Promise<CameraRollAsset | null> {
  const file = await chooseFile("image/*,video/*");
  if (!file) {
    return null;
  }
  // The file's own type decides, not `_kind`: a video picked where a photo was wanted comes back
  // as "video".
  return file.type.startsWith("video/")
    ? { uri: URL.createObjectURL(file), kind: "video", seconds: null }
    : { uri: await prepareFile(file), kind: "photo", seconds: null };
}
