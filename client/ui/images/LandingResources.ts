/*
 * Holds the pictures of the landing page as functions, so each image is required on call.
 */
import type { Picture } from "./Picture";

export const LandingResources = {
  images: {
    vanduLogo: (): Picture => require("../../../resources/images/landing/ic_vandu_48.png"),
    vanduLogoGradient: (): Picture =>
      require("../../../resources/images/landing/ic_vandu_gradient_48.png"),
    // Borrowed from the messages folder, so a change made there shows here too.
    chevronDown: (): Picture =>
      require("../../../resources/images/messages/ic_chevron_down_24.png"),
    profile: (): Picture => require("../../../resources/images/landing/ic_feature_profile_48.png"),
    monkey: (): Picture => require("../../../resources/images/landing/sprite_monkey.png"),
    // Uses the shared close.png, not the file behind `IconsResources.close`.
    close: (): Picture => require("../../../resources/images/shared/close.png"),
    appleIcon: (): Picture => require("../../../resources/images/landing/ic-apple-connect.png"),
    facebookIcon: (): Picture =>
      require("../../../resources/images/landing/ic-facebook-connect.png"),
  },
};
