/*
 * Loads the placeholder screen when called; the import above brings only its type.
 */
import type { PlaceholderScreen } from "./navigation/PlaceholderScreen";

export const getPlaceholderRoot = (): typeof PlaceholderScreen =>
  require("./navigation/PlaceholderScreen").PlaceholderScreen;
