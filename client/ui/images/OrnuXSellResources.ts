/*
 * Collects pictures of the xsell folder as functions that load one file per call. The entries hold
 * no state and don't depend on each other, so they can be called in any order. No entry chooses
 * between variants: numbered, sized and versioned pictures each have their own key, and the caller
 * decides which to show. Some xsell files are reached through MigrationResources instead.
 */
import type { Picture } from "./Picture";

export const OrnuXSellResources = {
  images: {
    coin: (): Picture => require("../../../resources/images/xsell/coin.png"),
    footerGlobe: (): Picture => require("../../../resources/images/xsell/footer_globe.png"),
    flightPath: (): Picture => require("../../../resources/images/xsell/flight-path.png"),
    // The five mood keys are plain names without an order or score; mapping a user's answer to one
    // of them has to happen in the caller.
    moodHappy: (): Picture => require("../../../resources/images/xsell/mood_happy.png"),
    moodJoy: (): Picture => require("../../../resources/images/xsell/mood_joy.png"),
    moodParty: (): Picture => require("../../../resources/images/xsell/mood_party.png"),
    moodSad: (): Picture => require("../../../resources/images/xsell/mood_sad.png"),
    moodWaving: (): Picture => require("../../../resources/images/xsell/mood_waving.png"),
    girl1: (): Picture => require("../../../resources/images/xsell/girl-1.png"),
    girl2: (): Picture => require("../../../resources/images/xsell/girl-2.png"),
    girl3: (): Picture => require("../../../resources/images/xsell/girl-3.png"),
    logoOrnuBig: (): Picture => require("../../../resources/images/xsell/logo_ornu_big.png"),
    logoOrnuSmall: (): Picture => require("../../../resources/images/xsell/logo_ornu_small.png"),
    // Loads logo-ornu.png, with a hyphen, whereas the big and small logos use underscores; the
    // path must match the file on disk exactly or the bundle fails to build.
    logoOrnuWhite: (): Picture => require("../../../resources/images/xsell/logo-ornu.png"),
    ornuBanner: (): Picture => require("../../../resources/images/xsell/ornu-banner.png"),
    // A separate file from ornuBanner, not a replacement for it, so both are bundled.
    ornuBanner2: (): Picture => require("../../../resources/images/xsell/ornu-bannerv2.png"),
    logoQelSmall: (): Picture => require("../../../resources/images/xsell/logo_qel_small.png"),
    qelBanner: (): Picture => require("../../../resources/images/xsell/qel-banner.png"),
    qelEmoji: (): Picture => require("../../../resources/images/xsell/qel-emoji.png"),
    qelBannerLogo: (): Picture => require("../../../resources/images/xsell/qel-banner-logo.png"),
    logoYvra: (): Picture => require("../../../resources/images/xsell/logo-yvra.png"),
    yvraBanner: (): Picture => require("../../../resources/images/xsell/yvra-banner.png"),
    bannerLeft: (): Picture => require("../../../resources/images/xsell/banner-left.png"),
    bannerLogo: (): Picture => require("../../../resources/images/xsell/banner-logo.png"),
    bannerV12Right: (): Picture => require("../../../resources/images/xsell/banner-v12-right.png"),
    bannerV13Right: (): Picture => require("../../../resources/images/xsell/banner-v13-right.png"),
    // The sixteen avatars are written out one by one since the bundler can't resolve a path built
    // from a number. The key has a plain number but the file name is padded to two digits:
    // qelAvatar7 loads avatar-07.jpg and qelAvatar10 loads avatar-10.jpg. A further avatar needs
    // its own entry with a literal path.
    qelAvatar1: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-01.jpg"),
    qelAvatar2: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-02.jpg"),
    qelAvatar3: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-03.jpg"),
    qelAvatar4: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-04.jpg"),
    qelAvatar5: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-05.jpg"),
    qelAvatar6: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-06.jpg"),
    qelAvatar7: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-07.jpg"),
    qelAvatar8: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-08.jpg"),
    qelAvatar9: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-09.jpg"),
    qelAvatar10: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-10.jpg"),
    qelAvatar11: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-11.jpg"),
    qelAvatar12: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-12.jpg"),
    qelAvatar13: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-13.jpg"),
    qelAvatar14: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-14.jpg"),
    qelAvatar15: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-15.jpg"),
    qelAvatar16: (): Picture =>
      require("../../../resources/images/xsell/qel-live-avatars/avatar-16.jpg"),
    vanduHeaderXsell: (): Picture =>
      require("../../../resources/images/xsell/vandu-header-xsell.png"),
    // A JPEG, like the avatars and unlike the PNG files above them, so it can't carry
    // transparency.
    countdownModal: (): Picture => require("../../../resources/images/xsell/countdownModal.jpg"),
  },
};
