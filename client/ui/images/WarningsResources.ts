/*
 * Loads the single warning picture when police() is called.
 */
import type { Picture } from "./Picture";

export const WarningsResources = {
  images: {
    police: (): Picture => require("../../../resources/images/warnings/sprite_police_80.png"),
  },
};
