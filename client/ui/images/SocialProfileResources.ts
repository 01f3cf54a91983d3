/*
 * Supplies the profile's pictures, each loaded by calling its key's function. Entries sit directly
 * under images except the play button, which is one level deeper because it has two sizes. Many
 * files are shared with other resource objects, chiefly those in the shared and messages folders,
 * and two keys here can lead to one file, so check for other users before changing a picture. No
 * entry looks at layout direction, platform or the user's state; any such choice is made before
 * the call.
 */
import type { Picture } from "./Picture";

export const SocialProfileResources = {
  images: {
    boost: (): Picture => require("../../../resources/images/shared/boost.png"),
    credits: (): Picture => require("../../../resources/images/shared/credits.png"),
    premium: (): Picture => require("../../../resources/images/shared/premium.png"),
    invisible: (): Picture => require("../../../resources/images/shared/invisible.png"),
    pencil: (): Picture => require("../../../resources/images/socialprofile/ic_edit_24.png"),
    libraryIcon: (): Picture =>
      require("../../../resources/images/socialprofile/mc-upload-library.png"),
    cameraIcon: (): Picture =>
      require("../../../resources/images/socialprofile/mc-upload-camera.png"),
    facebookIcon: (): Picture =>
      require("../../../resources/images/socialprofile/mc-upload-facebook.png"),
    instagramIcon: (): Picture =>
      require("../../../resources/images/socialprofile/mc-upload-instagram.png"),
    // Loads its own file, ic_camera_24.png; cameraIcon isn't resized to get it.
    cameraIconSmall: (): Picture =>
      require("../../../resources/images/socialprofile/ic_camera_24.png"),
    premiumVisitors: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_see_visitors_48.png"),
    premiumLikes: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_see_likes_48.png"),
    premiumContact: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_contact_anyone_48.png"),
    premiumMessageRead: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_message_read_48.png"),
    vipFirstInSearch: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_vip_fis_48.png"),
    vipBoost: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_vip_boost_48.png"),
    vipHighlight: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_vip_highlight_48.png"),
    vipContact: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_vip_contact_48.png"),
    // The key says premium but the file is sprite_vip_keep_48.png.
    vipPremium: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_vip_keep_48.png"),
    close: (): Picture => require("../../../resources/images/shared/close.png"),
    more: (): Picture => require("../../../resources/images/shared/more.png"),
    photoTypeProfile: (): Picture =>
      require("../../../resources/images/socialprofile/ic_set_profile_photo_16.png"),
    photoTypePublic: (): Picture =>
      require("../../../resources/images/socialprofile/ic_set_public_photo_16.png"),
    // Shares ic_private_16.png with the lock in SettingsResources and the photos icon in
    // SearchResources, so a new drawing has to suit all three.
    photoTypePrivate: (): Picture =>
      require("../../../resources/images/socialprofile/ic_private_16.png"),
    bin: (): Picture => require("../../../resources/images/socialprofile/ic_delete_photo_16.png"),
    // Lies directly in resources/images and is shared with StickerStoreResources. checkThin loads
    // a file also called check.png, but from the socialprofile folder, so the folder is what tells
    // them apart.
    check: (): Picture => require("../../../resources/images/check.png"),
    checkThin: (): Picture => require("../../../resources/images/socialprofile/check.png"),
    gradient: (): Picture =>
      require("../../../resources/images/socialprofile/bg_profile_gradient.png"),
    gradientWhite: (): Picture =>
      require("../../../resources/images/socialprofile/bg_profile_gradient_white.png"),
    tilePrivate: (): Picture =>
      require("../../../resources/images/socialprofile/bg_tile_private.png"),
    chat: (): Picture => require("../../../resources/images/socialprofile/ic_chat_24.png"),
    like: (): Picture => require("../../../resources/images/socialprofile/ic_like_photo_24.png"),
    superLike: (): Picture =>
      require("../../../resources/images/socialprofile/ic_super_like_24.png"),
    // Loads the same file as superLike, so a match and a super like look alike wherever these keys
    // are used. Giving the match its own picture means changing only this path.
    match: (): Picture => require("../../../resources/images/socialprofile/ic_super_like_24.png"),
    unlike: (): Picture => require("../../../resources/images/socialprofile/ic_unlike_24.png"),
    acceptLike: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_like_24.png"),
    declineLike: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_not_interested_24.png"),
    send: (): Picture => require("../../../resources/images/messages/send.png"),
    flag: (): Picture => require("../../../resources/images/socialprofile/icon-flag.png"),
    report: (): Picture => require("../../../resources/images/socialprofile/icon-report.png"),
    reportWhite: (): Picture =>
      require("../../../resources/images/socialprofile/icon-report-white.png"),
    // The badge, sprite_badge_premium_vip.png; premiumvipicon below loads ic_premium_vip_24.png.
    // The keys are close, so take care which one you call.
    premiumvip: (): Picture =>
      require("../../../resources/images/shared/sprite_badge_premium_vip.png"),
    premiumvipicon: (): Picture =>
      require("../../../resources/images/shared/ic_premium_vip_24.png"),
    forwardArrow: (): Picture => require("../../../resources/images/icons/ic_chevron_right_24.png"),
    avatarBadgeSuperLike: (): Picture =>
      require("../../../resources/images/socialprofile/sprite_avatar_badge_superlike_40.png"),
    playButton: {
      // Reached as images.playButton.medium(); playButton itself is a plain object, not a
      // function, so calling it directly would throw.
      medium: (): Picture =>
        require("../../../resources/images/socialprofile/ic_video_play_40.png"),
      large: (): Picture => require("../../../resources/images/socialprofile/ic_video_play_48.png"),
    },
    // Comes from the notification center's icons and isn't the file behind chat, which is
    // ic_chat_24.png.
    chatBubble: (): Picture =>
      require("../../../resources/images/notificationcenter/icons/chat-bubble.png"),
    eye: (): Picture => require("../../../resources/images/messages/eye.png"),
    // Loads messages/like.png, the file of MessagesResources.images.likeIcon; like above is
    // ic_like_photo_24.png.
    likeActivity: (): Picture => require("../../../resources/images/messages/like.png"),
    empty: (): Picture => require("../../../resources/images/messages/emptyIcon.png"),
  },
};
