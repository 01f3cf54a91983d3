import { preparePhoto } from "./preparePhoto";

export { photographHere as takePhoto } from "./browserCamera";
export { hasCamera } from "./cameraStream";

/** To be called right after a press: otherwise browsers don't open the dialog. */
export async function chooseFile(kinds: string): Promise<File | null> {
  const input = document.createElement("input");
  input.type = "file";
  input.accept = kinds;
  input.hidden = true;
  // Some browsers forget an input outside the page before the member has answered.
  document.body.append(input);
  const file = await new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
  input.remove();
  return file ?? null;
}

export async function prepareFile(photo: File): Promise<string> {
  const path = URL.createObjectURL(photo);
  try {
    return await preparePhoto(path);
  } finally {
    URL.revokeObjectURL(path);
  }
}

export async function choosePhoto(): Promise<string | null> {
  const photo = await chooseFile("image/*");
  return photo && prepareFile(photo);
}
