/*
 * Maps short keys to the bundled dialog pictures. Each entry is a function, so its `require` runs
 * when a picture is asked for and not when this module loads. The bundler finds the files by
 * reading these calls, so each path has to stay a literal string and can't be put together from a
 * key.
 */
import type { Picture } from "../ui/images/Picture";

/** The pictures that ready-made dialogs and the dialogs of rules show over their card. */
export const DialogResources = {
  images: {
    // The paths are relative to this folder, so moving the module means changing them all.
    // `require` is untyped: the return type is a promise that the compiler doesn't check against
    // the file.
    avatarRequired: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_avatar_required.png"),
    boost: (): Picture => require("../../resources/images/shared/dialog/sprite_boost.png"),
    clipReplay: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_clip_replay.png"),
    credits: (): Picture => require("../../resources/images/shared/dialog/sprite_credits.png"),
    // Keys and file names often differ, as here, so look for the path as well as the key before
    // removing a picture.
    firstInSearch: (): Picture => require("../../resources/images/shared/dialog/sprite_fis.png"),
    hereForFriends: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_hear_to_make_friends.png"),
    hereToChat: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_here_to_chat.png"),
    klarna: (): Picture => require("../../resources/images/shared/dialog/klarna.png"),
    matchFrame: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_match_countdown_96.png"),
    matchHeart: (): Picture =>
      require("../../resources/images/shared/dialog/ic_match_heart_16.png"),
    messageBomb: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_messagebomb.png"),
    moderation: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_moderation.png"),
    // Lies in the `xsell` folder and not in `shared/dialog`, as do a few others below.
    ornuRound: (): Picture => require("../../resources/images/xsell/logo-ornu-round.png"),
    // A file of its own: replacing one of the two round logos leaves the other as it was.
    ornuRoundV2: (): Picture => require("../../resources/images/xsell/logo-ornu-round-v2.png"),
    pickMe: (): Picture => require("../../resources/images/shared/dialog/sprite_discover.png"),
    premium: (): Picture => require("../../resources/images/shared/dialog/sprite_premium.png"),
    qel: (): Picture => require("../../resources/images/shared/dialog/qel-icon.png"),
    qelLive: (): Picture => require("../../resources/images/xsell/qel-live.png"),
    qelRound: (): Picture => require("../../resources/images/xsell/logo-qel-round.png"),
    rate: (): Picture => require("../../resources/images/shared/dialog/sprite_rate.png"),
    rateHappy: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_rate_happy_40.png"),
    secretMessage: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_secret_message.png"),
    segmentation: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_segmented_onboarding.png"),
    shocked: (): Picture => require("../../resources/images/xsell/emoji-shock.png"),
    spotlight: (): Picture => require("../../resources/images/shared/dialog/sprite_spotlight.png"),
    // The empty and the full star are two separate files, so a new star shape has to be drawn in
    // both.
    starEmpty: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_star_grey_40.png"),
    starFull: (): Picture =>
      require("../../resources/images/shared/dialog/sprite_star_yellow_40.png"),
    superLike: (): Picture => require("../../resources/images/shared/dialog/sprite_superlike.png"),
    vip: (): Picture => require("../../resources/images/shared/dialog/sprite_vip.png"),
  },
};
