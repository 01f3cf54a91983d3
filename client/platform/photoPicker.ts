import type { ImagePickerOptions, ImagePickerResult } from "expo-image-picker";
import { preparePhoto } from "./preparePhoto";

/** The original: made smaller by the picker, a photo would lose quality twice. */
const OPTIONS: ImagePickerOptions = { mediaTypes: ["images"], quality: 1 };

const picker = () => import("expo-image-picker");
const pathOf = ({ assets }: ImagePickerResult) => assets?.[0]?.uri;

/** Puts a new photo among the member's others, where they have let the app do so. */
async function keepInLibrary(path: string): Promise<void> {
  try {
    const { Asset } = await import("expo-media-library");
    await Asset.create(path);
  } catch (error) {
    console.warn("Could not keep the new photo in the library", error);
  }
}

/** The address of a photo of the library, ready to send; null when the member chose none. */
export async function choosePhoto(): Promise<string | null> {
  const { launchImageLibraryAsync } = await picker();
  const path = pathOf(await launchImageLibraryAsync(OPTIONS));
  return path ? preparePhoto(path) : null;
}

/** What a browser writes on the camera that the app draws there. */
export interface CameraTexts {
  readonly take: string;
  readonly use: string;
  readonly retake: string;
  readonly cancel: string;
}

export const hasCamera = async (): Promise<boolean> => true;

/** The same for a new photo. Needs the permission for the camera. */
export async function takePhoto(_texts: CameraTexts): Promise<string | null> {
  const { launchCameraAsync } = await picker();
  const path = pathOf(await launchCameraAsync(OPTIONS));
  if (!path) {
    return null;
  }
  const [photo] = await Promise.all([preparePhoto(path), keepInLibrary(path)]);
  return photo;
}
