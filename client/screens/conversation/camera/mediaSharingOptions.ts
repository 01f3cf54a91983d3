import type { ScreenOptions } from "../../../core/ScreenOptions";

export const mediaSharingOptions: ScreenOptions = { statusBar: { style: "light-content" } };
