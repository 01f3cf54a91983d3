import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/Translation";

export const mediaPlayOptions: ScreenOptions = {
  title: ({ mediaType }) =>
    Translation.get(
      mediaType === "video"
        ? "conversation.camera_roll_videos"
        : "explore.screen_photopicker_tab_photo",
    ),
  statusBar: { style: "light-content", hidden: true },
};
