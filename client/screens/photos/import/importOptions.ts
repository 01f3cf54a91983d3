/*
 * Gives the log-in and the photo choice their titles, looked up at each call instead of once on
 * loading.
 */
import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/texts/Translation";
import { importText } from "./importText";

export const webLoginOptions: ScreenOptions = {
  title: () => Translation.get("socialprofile.screen_weblogin_title_instagram"),
};

export const importPhotoOptions: ScreenOptions = {
  // Any importer but FACEBOOK, even a missing one, gets Instagram's title.
  title: ({ importer }) => importText("title", importer === "FACEBOOK" ? "FACEBOOK" : "INSTAGRAM"),
};
