import type { ScreenOptions } from "../../core/ScreenOptions";

export const pushNotificationAskOptions: ScreenOptions = { statusBar: { style: "light-content" } };
