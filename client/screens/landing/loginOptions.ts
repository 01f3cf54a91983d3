/*
 * Looks the title up when it is called, with light status bar text.
 */
import type { ScreenOptions } from "../../core/ScreenOptions";
import { Translation } from "../../core/texts/Translation";

export const loginOptions: ScreenOptions = {
  title: () => Translation.get("landing.tab_login_vandu"),
  statusBar: { style: "light-content" },
};
