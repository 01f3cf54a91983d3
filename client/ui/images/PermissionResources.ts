/*
 * Loads the pictures of the shared permissions folder on request, one function per file.
 */
import type { Picture } from "./Picture";

export const PermissionResources = {
  images: {
    settings: (): Picture => require("../../../resources/images/shared/permissions/settings.png"),
    privacy: (): Picture => require("../../../resources/images/shared/permissions/privacy.png"),
    notifications: (): Picture =>
      require("../../../resources/images/shared/permissions/notifications.png"),
    toggle: (): Picture => require("../../../resources/images/shared/permissions/toggle.png"),
    logo: (): Picture => require("../../../resources/images/shared/permissions/logo.png"),
    banners: (): Picture => require("../../../resources/images/shared/permissions/banners.png"),
    // Not the file behind the camera keys of MessagesResources and SearchResources, which load
    // messages/camera.png.
    camera: (): Picture => require("../../../resources/images/shared/permissions/camera.png"),
    microphone: (): Picture =>
      require("../../../resources/images/shared/permissions/microphone.png"),
    // Loads ic-ios-photos.png on whichever platform it is called, as there is no platform check.
    photos: (): Picture =>
      require("../../../resources/images/shared/permissions/ic-ios-photos.png"),
  },
};
