/*
 * Hides the status bar on the media page and picks its title: one for "video", the photo title for
 * everything else.
 */
import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/texts/Translation";

export const mediaPlayOptions: ScreenOptions = {
  title: ({ mediaType }) =>
    Translation.get(
      mediaType === "video"
        ? "notificationcenter.FILTER_PHOTOS_AND_VIDEOS"
        : "explore.screen_photopicker_tab_photo",
    ),
  statusBar: { style: "light-content", hidden: true },
};
