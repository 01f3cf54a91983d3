/*
 * Gives the pictures of the bottom bar, the popups and the toast as functions, so that an image is
 * required only once its entry is called. None of the entries depends on the reading direction or
 * on any other state.
 */
import type { Picture } from "./Picture";

export const ApplicationResources = {
  images: {
    // Returns the same file as `tabExplore`, so a new picture for one tab alone needs a file of
    // its own.
    tabDiscover: (): Picture => require("../../../resources/images/bottombar/ic-explore-28.png"),
    tabExplore: (): Picture => require("../../../resources/images/bottombar/ic-explore-28.png"),
    tabSearch: (): Picture => require("../../../resources/images/bottombar/ic-search-28.png"),
    tabInbox: (): Picture => require("../../../resources/images/bottombar/ic-chat-28.png"),
    tabActivity: (): Picture =>
      require("../../../resources/images/bottombar/ic-notification-28.png"),
    tabLive: (): Picture => require("../../../resources/images/bottombar/ic-live-34x28.png"),
    // Separate from `tabLive`: the caller decides which of the two to show.
    tabLiveQel: (): Picture => require("../../../resources/images/bottombar/ic-qellive.png"),
    tabYourProfile: (): Picture => require("../../../resources/images/bottombar/ic-profile-28.png"),
    tabBoost: (): Picture => require("../../../resources/images/bottombar/ic-boost-28.png"),
    popupArrowBottom: (): Picture =>
      require("../../../resources/images/shared/popup/ic_tooltip_arrow_32.png"),
    toastClose: (): Picture =>
      require("../../../resources/images/shared/popup/ic_close_toastmsg_14.png"),
    popupVisits: (): Picture => require("../../../resources/images/shared/popup/ic_eye_16.png"),
    popupLikes: (): Picture => require("../../../resources/images/shared/popup/ic_like_big_16.png"),
  },
};
