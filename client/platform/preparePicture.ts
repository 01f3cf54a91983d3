import { preparePhoto } from "./preparePhoto";

/** The same as `preparePhoto` for what a browser holds in memory. */
export async function preparePicture(picture: Blob): Promise<string> {
  const path = URL.createObjectURL(picture);
  try {
    return await preparePhoto(path);
  } finally {
    URL.revokeObjectURL(path);
  }
}
