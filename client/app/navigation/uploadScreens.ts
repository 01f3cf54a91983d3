import { importPhotoOptions, webLoginOptions } from "../../screens/photos/import/importOptions";
import { uploadOptions } from "../../screens/photos/uploadOptions";
import { later } from "./later";
import { screen } from "./routeEntries";
import { titled } from "./titled";

/** The way to a new photo, the same during the registration and behind the log-in. */
export const uploadScreens = {
  methodSelector: screen(
    later((all) => all.UploadMethodSelector),
    uploadOptions,
  ),
  progress: screen(
    later((all) => all.UploadProgress),
    titled("shared.uploading"),
  ),
  serviceLogin: screen(
    later((all) => all.UploadServiceLogin),
    webLoginOptions,
  ),
  serviceSelector: screen(
    later((all) => all.UploadServiceSelector),
    importPhotoOptions,
  ),
};
