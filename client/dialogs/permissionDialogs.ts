import { readyDialog } from "./readyDialog";

/** The answer "ok" opens the system's settings. */
function accessDenied(capability: "photo" | "camera" | "contacts") {
  return readyDialog({
    title: `permissions.${capability}_access_title`,
    message: `permissions.${capability}_access_is_denied`,
    answers: { ok: "permissions.open_settings" },
    cancel: "permissions.close",
  });
}

const location = {
  title: "shared.dialog_location_title",
  message: "shared.dialog_location_message",
};

/** Before the system is asked for a permission, and after it was refused. */
export const permissionDialogs = {
  /** The answer "ok" lets the system ask. */
  createLocationPermissionRequestDialog: () =>
    readyDialog({
      ...location,
      answers: { ok: "shared.dialog_location_button_ok" },
      cancel: "shared.dialog_location_button_cancel",
      hasBrightCancel: true,
    }),
  /** The answer "settings" opens the system's settings. */
  createLocationPermissionSettingsDialog: () =>
    readyDialog({ ...location, answers: { settings: "shared.dialog_location_go_to_settings" } }),
  createFailedPhotoPermissionsDialog: () => accessDenied("photo"),
  createFailedCameraPermissionsDialog: () => accessDenied("camera"),
  createFailedContactsPermissionsDialog: () => accessDenied("contacts"),
};
