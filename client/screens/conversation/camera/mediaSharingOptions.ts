/*
 * Screen options whose title is a function, so that importing them looks up no translation.
 */
import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/texts/Translation";

export const mediaSharingOptions: ScreenOptions = {
  title: () => Translation.get("permissions.camera_access_title"),
  statusBar: { style: "light-content" },
};
