/*
 * Supplies the pictures for exploring and discovering members, each through a function that
 * requires its image when called. Most entries always return the same file. The tutorial swipes
 * and the arrows first ask `Utils.isRtl()` and swap left for right, so callers name the side as in
 * a left-to-right layout and must not swap it again. Several files come from the folders for
 * messages, icons, shared and superlike pictures.
 */
import { Utils } from "../../core/Utils";
import type { Picture } from "./Picture";

export const ExploreResources = {
  images: {
    thumbAnimation: (): Picture => require("../../../resources/images/explore/ic_big_like_66.png"),
    // A file from the superlike folder, while `superLikeIcon` takes the heart from messages:
    // changing one leaves the other as it was.
    heartAnimation: (): Picture =>
      require("../../../resources/images/superlike/ic_superlike_88.png"),
    // Mirrored by choosing the opposite file, not by flipping the image. When `Utils.isRtl()` is
    // true, this returns swipe-right.png and `tutorialSwipeRight` returns swipe-left.png. Both
    // whole paths are written out because a path put together at run time couldn't be resolved by
    // the bundler.
    tutorialSwipeLeft: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/explore/swipe-right.png")
        : require("../../../resources/images/explore/swipe-left.png"),
    // Has to stay the exact reverse of `tutorialSwipeLeft`. If only one of them swapped, both
    // would show the same picture in a right-to-left language.
    tutorialSwipeRight: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/explore/swipe-left.png")
        : require("../../../resources/images/explore/swipe-right.png"),
    tutorialTap: (): Picture => require("../../../resources/images/explore/tap.png"),
    tutorialMorePhotos: (): Picture => require("../../../resources/images/explore/arrow-up.png"),
    likeIcon: (): Picture => require("../../../resources/images/explore/like.png"),
    likeIconWithBorder: (): Picture => require("../../../resources/images/explore/ic_like_38.png"),
    // The active state is a file of its own, so the caller switches between two entries instead of
    // tinting one picture.
    likeIconWithBorderActive: (): Picture =>
      require("../../../resources/images/explore/ic_like_fill_38.png"),
    superLikeIcon: (): Picture => require("../../../resources/images/messages/heart.png"),
    superLikeIconWithBorder: (): Picture =>
      require("../../../resources/images/explore/ic_superlike_38.png"),
    superLikeIconWithBorderActive: (): Picture =>
      require("../../../resources/images/explore/ic_superlike_fill_38.png"),
    send: (): Picture => require("../../../resources/images/messages/send.png"),
    more: (): Picture => require("../../../resources/images/shared/more.png"),
    closeIcon: (): Picture => require("../../../resources/images/icons/ic_close_24.png"),
    worldIcon: (): Picture => require("../../../resources/images/icons/ic_earth_48.png"),
    globeIcon: (): Picture => require("../../../resources/images/icons/ic_explore_globe_40.png"),
    instagramIcon: (): Picture => require("../../../resources/images/icons/ic_instagram_40.png"),
    // The direction is read at every call. A picture that the caller keeps doesn't follow a later
    // change of direction; it has to call again. In a right-to-left layout this gives
    // ic_carousel_arrow_right_24.png.
    arrowLeft: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_carousel_arrow_right_24.png")
        : require("../../../resources/images/icons/ic_carousel_arrow_left_24.png"),
    // Swaps the same two files as `arrowLeft`, the other way round, so the pair keeps pointing in
    // opposite directions.
    arrowRight: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_carousel_arrow_left_24.png")
        : require("../../../resources/images/icons/ic_carousel_arrow_right_24.png"),
    switchCamera: (): Picture => require("../../../resources/images/shared/switchCamera.png"),
    flashCameraOff: (): Picture => require("../../../resources/images/shared/ic_flash_off_24.png"),
    flashCameraOn: (): Picture => require("../../../resources/images/shared/ic_flash_on_24.png"),
    // Not the file that `IconsResources.premium` returns, though the key is the same.
    premium: (): Picture => require("../../../resources/images/shared/sprite_badge_premium.png"),
    premiumvip: (): Picture =>
      require("../../../resources/images/shared/sprite_badge_premium_vip.png"),
    errorIllustation: (): Picture =>
      require("../../../resources/images/explore/error_illustration.png"),
    add: (): Picture => require("../../../resources/images/explore/ic_add_photo_16.png"),
    filter: (): Picture => require("../../../resources/images/messages/filter.png"),
    report: (): Picture => require("../../../resources/images/explore/ic_report_explore_24.png"),
    share: (): Picture => require("../../../resources/images/explore/ic_share_16.png"),
    eye: (): Picture => require("../../../resources/images/explore/ic_eye_16.png"),
    shareFacebook: (): Picture => require("../../../resources/images/explore/ic_facebook_14.png"),
    shareWhatsapp: (): Picture => require("../../../resources/images/explore/ic_whatsapp_14.png"),
    shareManual: (): Picture => require("../../../resources/images/explore/ic_link_14.png"),
    logo: (): Picture => require("../../../resources/images/explore/ic_explore_vandu.png"),
    vanduQelLogo: (): Picture => require("../../../resources/images/explore/vandu_qel_logo.png"),
    overlayGradient: (): Picture => require("../../../resources/images/explore/bg_gradient.png"),
    // The four corners name physical sides and aren't swapped for right-to-left languages: top
    // left stays top left.
    cardCornerTopLeft: (): Picture =>
      require("../../../resources/images/explore/ic_corner_tl_12.png"),
    cardCornerTopRight: (): Picture =>
      require("../../../resources/images/explore/ic_corner_tr_12.png"),
    cardCornerBottomLeft: (): Picture =>
      require("../../../resources/images/explore/ic_corner_bl_12.png"),
    cardCornerBottomRight: (): Picture =>
      require("../../../resources/images/explore/ic_corner_br_12.png"),
    // Left, centre and right are three separate images, and none of them is swapped by direction,
    // so the outer two keep their physical sides.
    textAreaInputLeft: (): Picture =>
      require("../../../resources/images/explore/ic_input_left.png"),
    textAreaInputCenter: (): Picture =>
      require("../../../resources/images/explore/ic_input_center.png"),
    textAreaInputRight: (): Picture =>
      require("../../../resources/images/explore/ic_input_right.png"),
    discoverButtonYes: (): Picture =>
      require("../../../resources/images/discover/sprite_discover_button_yes_48.png"),
    discoverButtonNo: (): Picture =>
      require("../../../resources/images/discover/sprite_discover_button_no_48.png"),
    discoverButtonPickMe: (): Picture =>
      require("../../../resources/images/discover/sprite_discover_button_pickme_32.png"),
    dicoverButtonBoost: (): Picture =>
      require("../../../resources/images/discover/sprite_discover_button_boost_32.png"),
    discoverAvatar: (): Picture =>
      require("../../../resources/images/discover/sprite_discover_button_profile_32.png"),
  },
};
