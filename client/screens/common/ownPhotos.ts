import { DialogFactory, UploadController } from "../../controllers";
import { Permissions } from "../../core/Permissions";
import { Translation } from "../../core/texts/Translation";
import type { ChosenPhoto } from "../../model/photos";
import { choosePhoto, hasCamera, takePhoto } from "../../platform/photoPicker";
import { tell } from "./tell";

type Source = ChosenPhoto["source"];

const isGranted = async (permission: string): Promise<boolean> =>
  (await Permissions.check(permission)) === Permissions.STATUS_AUTHORIZED;

/** A camera for videos stays closed, too, when only the microphone was refused. */
async function refusedCameraDialog() {
  const dialog = DialogFactory.createFailedCameraPermissionsDialog();
  const lacksSound =
    (await isGranted(Permissions.PERMISSION_CAMERA)) &&
    !(await isGranted(Permissions.PERMISSION_MICROPHONE));
  return lacksSound
    ? dialog.setMessage(Translation.get("shared.iospermissions_notifications_microphone"))
    : dialog;
}

/** Tells the member what they can do after the app was refused the library or the camera. */
export async function tellRefused(source: Source): Promise<void> {
  if (source === "CAMERA" && !(await hasCamera())) {
    tell("conversation.no_available_assets");
    return;
  }
  if (!(await Permissions.canOpenSettings())) {
    tell("explore.photopicker_photo_nopermission");
    return;
  }
  const dialog =
    source === "CAMERA"
      ? await refusedCameraDialog()
      : DialogFactory.createFailedPhotoPermissionsDialog();
  const { action } = await dialog.show();
  if (action) {
    await Permissions.openSettings();
  }
}

/** Asks for the permissions of the library or the camera. After a refusal the member is told. */
export async function mayOpen(source: Source): Promise<boolean> {
  const isAllowed =
    source === "CAMERA"
      ? await UploadController.requestPermissionsCamera()
      : await UploadController.requestPermissionsLibrary();
  if (!isAllowed) {
    await tellRefused(source);
  }
  return isAllowed;
}

/** Null when the member has changed their mind, or there was a failure, of which they are told. */
export async function getPhoto(source: Source): Promise<string | null> {
  const { get } = Translation;
  try {
    return source === "LIBRARY"
      ? await choosePhoto()
      : await takePhoto({
          take: get("socialprofile.screen_uploadphotocamera_title"),
          use: get("explore.photopicker_action_usephoto"),
          retake: get("explore.photopicker_action_retake"),
          cancel: get("explore.photopicker_action_cancel"),
        });
  } catch (error) {
    console.error("Could not get a photo", error);
    // A library may hold kinds of photos that can't be read here.
    tell(
      source === "LIBRARY" ? "settings.dialog_photo_rejected_title" : "paywall.dialog_error_title",
    );
    return null;
  }
}
