import { preparePhoto } from "./preparePhoto";

/** Ask right after a press: browsers open the question in answer to the member only. */
async function askForPhoto(from: "library" | "camera"): Promise<string | null> {
  const input = document.createElement("input");
  input.type = "file";
  input.accept = "image/*";
  if (from === "camera") {
    // Phones open their camera. Computers ask for a file all the same.
    input.setAttribute("capture", "");
  }
  input.hidden = true;
  // Safari forgets an input outside the page before the member has answered.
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

export const choosePhoto = () => askForPhoto("library");
export const takePhoto = () => askForPhoto("camera");
