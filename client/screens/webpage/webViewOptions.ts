import type { ScreenOptions } from "../../core/ScreenOptions";

export const webViewOptions: ScreenOptions = {
  hasHeader: true,
  title: ({ title }) => (typeof title === "string" ? title : ""),
};
