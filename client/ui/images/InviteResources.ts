/*
 * Offers the pictures for inviting friends and for the ways to share, each required when its
 * function is called. The number in a key is only part of the name: nothing here scales an image.
 */
import type { Picture } from "./Picture";

export const InviteResources = {
  images: {
    tellFriends_64: (): Picture =>
      require("../../../resources/images/invite/ic_tell_friends_64.png"),
    tellFriends_96: (): Picture =>
      require("../../../resources/images/invite/sprite_tell_friends_96.png"),
    whatsApp_40: (): Picture => require("../../../resources/images/invite/ic-app-whatsapp-40.png"),
    mail_40: (): Picture => require("../../../resources/images/invite/ic-app-mail-40.png"),
    sms_40: (): Picture => require("../../../resources/images/invite/mc-share-sms-40.png"),
    facebook_40: (): Picture =>
      require("../../../resources/images/invite/ic-circle-facebook-32.png"),
    share_more_40: (): Picture => require("../../../resources/images/invite/mc-share-more-40.png"),
    copylink_40: (): Picture =>
      require("../../../resources/images/invite/mc-share-copylink-40.png"),
    // The only JPEG here, so it can't have transparent parts as the PNG files can.
    background: (): Picture => require("../../../resources/images/invite/bkg-landing-37-768.jpg"),
  },
};
