/*
 * Gives access to bundled pictures for messages, drawn from the messages folder and, for several
 * general symbols, from the shared one. Nothing is loaded up front: each entry is a function that
 * runs its require when called. The paths are written out as literal strings because React
 * Native's bundler resolves image requires at build time and can't follow a computed path. Two
 * arrows ask Utils.isRtl() on each call; the other entries return the same picture in either
 * reading direction.
 */
import { Utils } from "../../core/Utils";
import type { Picture } from "./Picture";

export const MessagesResources = {
  images: {
    search: (): Picture => require("../../../resources/images/messages/search.png"),
    // SearchResources.images.filter loads this same file, so replacing the picture changes both.
    filter: (): Picture => require("../../../resources/images/messages/filter.png"),
    heart: (): Picture => require("../../../resources/images/messages/heart.png"),
    starFilled: (): Picture => require("../../../resources/images/messages/starFilled.png"),
    priority: (): Picture => require("../../../resources/images/messages/priority.png"),
    pendingClock: (): Picture => require("../../../resources/images/messages/pendingClock.png"),
    bombButton: (): Picture => require("../../../resources/images/messages/bombButton.png"),
    bombIcon: (): Picture => require("../../../resources/images/messages/bombIcon.png"),
    keyboard: (): Picture => require("../../../resources/images/messages/keyboard.png"),
    emoji: (): Picture => require("../../../resources/images/messages/emoji.png"),
    camera: (): Picture => require("../../../resources/images/messages/camera.png"),
    photos: (): Picture => require("../../../resources/images/messages/photos.png"),
    gifts: (): Picture => require("../../../resources/images/messages/gifts.png"),
    send: (): Picture => require("../../../resources/images/messages/send.png"),
    profile: (): Picture => require("../../../resources/images/messages/profile.png"),
    archive: (): Picture => require("../../../resources/images/messages/archive.png"),
    eye: (): Picture => require("../../../resources/images/messages/eye.png"),
    cart: (): Picture => require("../../../resources/images/messages/cart.png"),
    play: (): Picture => require("../../../resources/images/messages/play.png"),
    replay: (): Picture => require("../../../resources/images/messages/replay.png"),
    deletedPhoto: (): Picture => require("../../../resources/images/messages/deletedPhoto.png"),
    helpdeskAvatar: (): Picture => require("../../../resources/images/messages/helpdeskAvatar.png"),
    notificationClip: (): Picture =>
      require("../../../resources/images/messages/notificationClip.png"),
    notificationBell: (): Picture =>
      require("../../../resources/images/messages/notificationBell.png"),
    notificationCake: (): Picture =>
      require("../../../resources/images/messages/notificationCake.png"),
    heartBroken: (): Picture => require("../../../resources/images/messages/heart-broken.png"),
    // Comes from the shared folder and is also the picture of SettingsResources.images.rateTheApp;
    // starFilled above is a separate file.
    star: (): Picture => require("../../../resources/images/shared/star.png"),
    // Swaps the two arrow files for right-to-left layouts: with isRtl() true, forward loads
    // backArrow.png, otherwise forwardArrow.png. The check runs at call time, so a result kept by
    // the caller doesn't follow a later change of direction.
    forwardArrow: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/messages/backArrow.png")
        : require("../../../resources/images/messages/forwardArrow.png"),
    // Counterpart of forwardArrow, with the same two files in the opposite branches. Change both
    // together, or in one direction forward and back would show the same arrow.
    backArrow: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/messages/forwardArrow.png")
        : require("../../../resources/images/messages/backArrow.png"),
    inboxArrowDown: (): Picture =>
      require("../../../resources/images/messages/ic_chevron_down_24.png"),
    inboxFilterCheck: (): Picture => require("../../../resources/images/messages/ic_check_16.png"),
    // There is no platform check here: this and moreAndroid load fixed files, and the caller picks
    // between them.
    moreIos: (): Picture => require("../../../resources/images/shared/more_ios.png"),
    moreAndroid: (): Picture => require("../../../resources/images/shared/more.png"),
    // SearchResources.images.bin loads a file of the same name from the shared folder; the two are
    // separate files and have to be replaced separately.
    delete: (): Picture => require("../../../resources/images/messages/ic_delete_24.png"),
    block: (): Picture => require("../../../resources/images/shared/block.png"),
    report: (): Picture => require("../../../resources/images/shared/report.png"),
    // The three tick pictures are separate files; choosing one for a message's state is up to the
    // caller.
    ticksSending: (): Picture => require("../../../resources/images/messages/ticksSending.png"),
    ticksSent: (): Picture => require("../../../resources/images/messages/ticksSent.png"),
    ticksRead: (): Picture => require("../../../resources/images/messages/ticksRead.png"),
    close: (): Picture => require("../../../resources/images/shared/close.png"),
    empty: (): Picture => require("../../../resources/images/messages/emptyIcon.png"),
    emptyContacts: (): Picture => require("../../../resources/images/messages/ic_no_result_40.png"),
    invisibleIcon: (): Picture => require("../../../resources/images/messages/invisible.png"),
    likeIcon: (): Picture => require("../../../resources/images/messages/like.png"),
    stickerIcon: (): Picture => require("../../../resources/images/messages/stickers.png"),
    superLikeBadge: (): Picture =>
      require("../../../resources/images/messages/superLikeBadge_32.png"),
    avatarWrapperRead: (): Picture =>
      require("../../../resources/images/messages/ic_avatar_wrapper_read_48.png"),
    avatarWrapperUnread: (): Picture =>
      require("../../../resources/images/messages/ic_avatar_wrapper_unread_48.png"),
  },
};
