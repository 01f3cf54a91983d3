import { later } from "./later";
import { screen } from "./routeEntries";
import { titled } from "./titled";

/** Stands for a tab that isn't built yet, whose bar shows its title. */
export const placeholderTab = (key: string) =>
  screen(
    later((all) => all.PlaceholderScreen),
    titled(key),
  );
