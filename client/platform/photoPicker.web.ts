import { photographHere } from "./browserCamera";
import type { CameraTexts } from "./photoPicker";
import { preparePhoto } from "./preparePhoto";

export { hasCamera } from "./browserCamera";

async function prepare(photo: Blob | null | undefined): Promise<string | null> {
  if (!photo) {
    return null;
  }
  const path = URL.createObjectURL(photo);
  try {
    return await preparePhoto(path);
  } finally {
    URL.revokeObjectURL(path);
  }
}

/** Ask right after a press: browsers open the question in answer to the member only. */
export async function choosePhoto(): Promise<string | null> {
  const input = document.createElement("input");
  input.type = "file";
  input.accept = "image/*";
  input.hidden = true;
  // Some browsers forget an input outside the page before the member has answered.
  document.body.append(input);
  const photo = await new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
  input.remove();
  return prepare(photo);
}

export const takePhoto = async (texts: CameraTexts): Promise<string | null> =>
  prepare(await photographHere(texts));
