/*
 * Titles the page through a function, so the text is looked up when it is asked for.
 */
import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";

export const pushNotificationAskOptions: ScreenOptions = {
  title: () => Translation.get("settings.title_notifications"),
  statusBar: { style: "light-content" },
};
