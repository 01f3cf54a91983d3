/*
 * Loads the splash pictures, a JPEG background and a PNG phone, when their functions are called.
 */
import type { Picture } from "./Picture";

export const SplashResources = {
  images: {
    bkgNotificationScreen: (): Picture =>
      require("../../../resources/images/splash/bkg_splash_notifications.jpg"),
    phone: (): Picture => require("../../../resources/images/splash/sprite_iphone_notifiation.png"),
  },
};
