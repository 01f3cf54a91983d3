/*
 * Hands out the bundled pictures of the liveme folder, each behind a function so that its require
 * runs when a caller asks for the picture and not when this module loads.
 */
import type { Picture } from "./Picture";

export const LiveMeResource = {
  images: {
    profile_16: (): Picture => require("../../../resources/images/liveme/ic_profile.png"),
    search_24: (): Picture => require("../../../resources/images/liveme/ic-live-search.png"),
    inbox_24: (): Picture => require("../../../resources/images/liveme/ic-live-inbox.png"),
    inbox_24_purple: (): Picture =>
      require("../../../resources/images/liveme/ic-live-inbox-purple.png"),
    backgroundConsent: (): Picture => require("../../../resources/images/liveme/bg-consent.png"),
    backgroundConfirm: (): Picture => require("../../../resources/images/liveme/mc-liveme-bkg.png"),
    liveAnnouncementPhone: (): Picture =>
      require("../../../resources/images/liveme/mc-live-announcement-phone.png"),
    // The key differs from the file name, ic-live-now.png, so a search for either one alone misses
    // the link.
    triangle: (): Picture => require("../../../resources/images/liveme/ic-live-now.png"),
    plus: (): Picture => require("../../../resources/images/liveme/add.png"),
    logo: (): Picture => require("../../../resources/images/liveme/mc-liveme-logo.png"),
  },
};
