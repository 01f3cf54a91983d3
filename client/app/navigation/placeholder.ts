import { screen } from "./routeEntries";

/** Stands for every screen that isn't built yet. */
export const placeholder = screen(
  async () => (await import("./PlaceholderScreen")).PlaceholderScreen,
);
