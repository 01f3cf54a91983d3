import { later } from "./later";
import { screen } from "./routeEntries";
import { titled } from "./titled";

const load = later((all) => all.PlaceholderScreen);

/** Stands for every screen that isn't built yet. */
export const placeholder = screen(load);

/** The same for a tab, whose bar shows its title. */
export const placeholderTab = (key: string) => screen(load, titled(key));
