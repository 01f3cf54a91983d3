/*
 * Gives the page a title that is looked up when called, not on import.
 */
import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/texts/Translation";

export const photoBoxOptions: ScreenOptions = {
  title: () => Translation.get("socialprofile.their_profile_photos_title"),
  statusBar: { style: "light-content" },
};
