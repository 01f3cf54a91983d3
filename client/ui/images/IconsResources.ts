/*
 * Collects general icons as functions that require their image when called. Those that point
 * sideways ask `Utils.isRtl()` at each call and return the mirrored picture, so callers use them
 * as in a left-to-right layout without flipping them again. The others are the same in both
 * directions.
 */
import { Utils } from "../../core/Utils";
import type { Picture } from "./Picture";

export const IconsResources = {
  images: {
    check: (): Picture => require("../../../resources/images/icons/ic_tag_check_24.png"),
    location: (): Picture => require("../../../resources/images/icons/ic_location_40.png"),
    arrowDown: (): Picture => require("../../../resources/images/icons/ic_arrow_down_24.png"),
    // Chooses between the same two files as `ExploreResources.arrowLeft`, so a change to the
    // artwork reaches both.
    carouselArrowLeft: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_carousel_arrow_right_24.png")
        : require("../../../resources/images/icons/ic_carousel_arrow_left_24.png"),
    carouselArrowRight: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_carousel_arrow_left_24.png")
        : require("../../../resources/images/icons/ic_carousel_arrow_right_24.png"),
    add: (): Picture => require("../../../resources/images/icons/ic_add_24.png"),
    info: (): Picture => require("../../../resources/images/icons/ic_info_24.png"),
    addFull: (): Picture => require("../../../resources/images/icons/ic_add_full_16.png"),
    // Has a mirrored file of its own, because there is no opposite icon here to borrow, as the
    // arrows and chevrons do.
    back: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_back_24-rtl.png")
        : require("../../../resources/images/icons/ic_back_24.png"),
    close: (): Picture => require("../../../resources/images/icons/ic_close_24.png"),
    search: (): Picture => require("../../../resources/images/icons/ic_search_24.png"),
    // Left and right trade files in a right-to-left layout: there this returns
    // ic_chevron_right_24.png, and `chevronRight` returns ic_chevron_left_24.png. Change the two
    // together.
    chevronLeft: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_chevron_right_24.png")
        : require("../../../resources/images/icons/ic_chevron_left_24.png"),
    chevronRight: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/icons/ic_chevron_left_24.png")
        : require("../../../resources/images/icons/ic_chevron_right_24.png"),
    premium: (): Picture => require("../../../resources/images/shared/premium.png"),
    verified: (): Picture => require("../../../resources/images/icons/ic_verified_24.png"),
    settings: (): Picture => require("../../../resources/images/icons/ic_settings_24.png"),
    notification: (): Picture => require("../../../resources/images/icons/ic_notification_24.png"),
    block: (): Picture => require("../../../resources/images/icons/ic_block_24.png"),
    hide: (): Picture => require("../../../resources/images/icons/ic_hide_24.png"),
    report: (): Picture => require("../../../resources/images/icons/ic_report_24.png"),
    friends: (): Picture => require("../../../resources/images/icons/ic_friends_24.png"),
    warning: (): Picture => require("../../../resources/images/icons/ic_warning_16.png"),
    // Shares its file with the messages folder, unlike most entries here.
    camera: (): Picture => require("../../../resources/images/messages/camera.png"),
  },
};
