import type { ImagePickerOptions, ImagePickerResult } from "expo-image-picker";
import { preparePhoto } from "./preparePhoto";

/** Asks for the original. A photo that the picker makes smaller would lose quality twice. */
const OPTIONS: ImagePickerOptions = { mediaTypes: ["images"], quality: 1 };

const picker = () => import("expo-image-picker");
const pathOf = ({ assets }: ImagePickerResult) => assets?.[0]?.uri;

/** Puts a new photo among the member's others, if they allow it. */
async function keepInLibrary(path: string): Promise<void> {
  try {
    const { Asset } = await import("expo-media-library");
    await Asset.create(path);
  } catch (error) {
    console.warn("Could not keep the new photo in the library", error);
  }
}

/**
 * Lets the member choose a photo of their library. Returns
 * its address, ready to send; null when they choose none.
 */
export async function choosePhoto(): Promise<string | null> {
  const { launchImageLibraryAsync } = await picker();
  const path = pathOf(await launchImageLibraryAsync(OPTIONS));
  return path ? preparePhoto(path) : null;
}

/** The texts of the camera that the app itself draws in a browser. */
export interface CameraTexts {
  readonly take: string;
  readonly use: string;
  readonly retake: string;
  readonly cancel: string;
}

export const hasCamera = async (): Promise<boolean> => true;

/** The same for a new photo. The permission for the camera has to be asked for before. */
export async function takePhoto(_texts: CameraTexts): Promise<string | null> {
  const { launchCameraAsync } = await picker();
  const path = pathOf(await launchCameraAsync(OPTIONS));
  if (!path) {
    return null;
  }
  const [photo] = await Promise.all([preparePhoto(path), keepInLibrary(path)]);
  return photo;
}
