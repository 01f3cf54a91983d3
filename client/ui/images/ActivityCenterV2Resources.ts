/*
 * Maps each picture of the activity centre to a function that returns it. The `require` runs when
 * an entry is called, not when this module loads, and a later call gets the cached result. Every
 * path is written out in full, because a bundler can only pack an image whose path it can read in
 * the source. The import brings in a type alone and leaves nothing at run time.
 */
import type { Picture } from "./Picture";

export const ActivityCenterV2Resources = {
  images: {
    iconYes: (): Picture =>
      require("../../../resources/images/activitycenter/ic_like_photo_24.png"),
    iconNo: (): Picture => require("../../../resources/images/activitycenter/ic_delete_24.png"),
    // Nothing here asks for the reading direction, so the caller has to choose between this entry
    // and `swipeLeftRtl`. The tutorial pictures in `ExploreResources` make that choice inside the
    // entry.
    swipeLeft: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-left.png"),
    swipeLeftRtl: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-left-rtl.png"),
    swipeRight: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-right.png"),
    swipeRightRtl: (): Picture =>
      require("../../../resources/images/activitycenter/sprite-swipe-right-rtl.png"),
    iconLike: (): Picture => require("../../../resources/images/activitycenter/sprite_like.png"),
    iconSuperLike: (): Picture =>
      require("../../../resources/images/activitycenter/sprite_superlike.png"),
    iconSuperLikeWithBorder: (): Picture =>
      require("../../../resources/images/activitycenter/sprite_superlike_20.png"),
    iconFilteredOut: (): Picture =>
      require("../../../resources/images/activitycenter/sprite_filtered_like.png"),
    exploreLiveGradient: (): Picture =>
      require("../../../resources/images/activitycenter/bg_live.png"),
    iconWhoLikesMeDialog: (): Picture =>
      require("../../../resources/images/activitycenter/sprite_see_likers.png"),
    iconViewsDialog: (): Picture =>
      require("../../../resources/images/activitycenter/sprite_see_viewers.png"),
    emptyViews: (): Picture => require("../../../resources/images/activitycenter/empty-views.png"),
    emptyLikes: (): Picture => require("../../../resources/images/activitycenter/empty-likes.png"),
    emptyMore: (): Picture => require("../../../resources/images/activitycenter/empty-more.png"),
    // Comes from the matches folder, and `emptyYourLikes` from wholikesyou, so neither is found
    // beside the other empty pictures.
    emptyMatches: (): Picture => require("../../../resources/images/matches/ic_heart.png"),
    emptyYourLikes: (): Picture => require("../../../resources/images/wholikesyou/ic_thumb.png"),
    actionCamera: (): Picture =>
      require("../../../resources/images/activitycenter/ic_camera_24.png"),
    actionChat: (): Picture => require("../../../resources/images/activitycenter/ic_chat_24.png"),
    actionEdit: (): Picture => require("../../../resources/images/activitycenter/ic_edit_24.png"),
    actionGrant: (): Picture =>
      require("../../../resources/images/activitycenter/ic_grant_access_24.png"),
    // The wrappers and the error icon lie in the shared folder: replacing one of these files can
    // change more than the activity centre.
    avatarWrapperUnread: (): Picture =>
      require("../../../resources/images/shared/ic_avatar_wrapper_unread_72.png"),
    avatarWrapperRead: (): Picture =>
      require("../../../resources/images/shared/ic_avatar_wrapper_read_72.png"),
    avatarWrapperPromo: (): Picture =>
      require("../../../resources/images/shared/ic_avatar_wrapper_promo_72.png"),
    errorIcon: (): Picture => require("../../../resources/images/shared/ic_error_face_24.png"),
  },
};
