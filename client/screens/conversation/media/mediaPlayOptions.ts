import type { ScreenOptions } from "../../../core/ScreenOptions";

export const mediaPlayOptions: ScreenOptions = {
  statusBar: { style: "light-content", hidden: true },
};
