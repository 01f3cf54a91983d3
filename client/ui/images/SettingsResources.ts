/*
 * Provides settings pictures by key, each loaded when its function is called. Several come from
 * the shared folder and are used by other resource objects as well, so replacing such a file
 * changes more than the settings.
 */
import type { Picture } from "./Picture";

export const SettingsResources = {
  images: {
    account: (): Picture => require("../../../resources/images/settings/account.png"),
    notifications: (): Picture => require("../../../resources/images/settings/notifications.png"),
    messageOptions: (): Picture => require("../../../resources/images/settings/messageOptions.png"),
    permissionsPrivacy: (): Picture =>
      require("../../../resources/images/settings/permissionsPrivacy.png"),
    info: (): Picture => require("../../../resources/images/settings/info.png"),
    lifeBuoy: (): Picture => require("../../../resources/images/settings/lifeBuoy.png"),
    privacy: (): Picture => require("../../../resources/images/settings/privacy.png"),
    codeOfConduct: (): Picture => require("../../../resources/images/settings/codeOfConduct.png"),
    termsConditions: (): Picture =>
      require("../../../resources/images/settings/termsConditions.png"),
    paymentMethod: (): Picture =>
      require("../../../resources/images/settings/ic-payment-method.png"),
    unblock: (): Picture => require("../../../resources/images/settings/ic_unblock_24.png"),
    // Also loaded by SocialProfileResources and StickerStoreResources, as is credits.png below.
    premium: (): Picture => require("../../../resources/images/shared/premium.png"),
    premiumvip: (): Picture => require("../../../resources/images/shared/ic_premium_vip_24.png"),
    credits: (): Picture => require("../../../resources/images/shared/credits.png"),
    boost: (): Picture => require("../../../resources/images/shared/boost.png"),
    pickMe: (): Picture => require("../../../resources/images/shared/pickMe.png"),
    spotlight: (): Picture => require("../../../resources/images/shared/spotlight.png"),
    firstInSearch: (): Picture => require("../../../resources/images/shared/firstInSearch.png"),
    // Same file as the star in MessagesResources.
    rateTheApp: (): Picture => require("../../../resources/images/shared/star.png"),
    // Left and right each have a right-to-left version under its own key. These entries don't ask
    // Utils.isRtl(), unlike the arrows in MessagesResources, so the caller has to pick swipeLeft
    // or swipeLeftRtl itself.
    swipeLeft: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-left.png"),
    swipeLeftRtl: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-left-rtl.png"),
    swipeRight: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-right.png"),
    swipeRightRtl: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-right-rtl.png"),
    // Reuses the private-photo icon of the social profile folder instead of a file in settings;
    // QuestionResources has its own lock.png.
    lock: (): Picture => require("../../../resources/images/socialprofile/ic_private_16.png"),
  },
};
