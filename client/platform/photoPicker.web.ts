import { preparePhoto } from "./preparePhoto";

export { photographHere as takePhoto } from "./browserCamera";
export { hasCamera } from "./cameraStream";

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
