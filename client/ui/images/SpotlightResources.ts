/*
 * Loads the spotlight gradient, picking the right-to-left file when Utils.isRtl() is true at the
 * moment of the call.
 */
import { Utils } from "../../core/Utils";
import type { Picture } from "./Picture";

export const SpotlightResources = {
  images: {
    gradient: (): Picture =>
      Utils.isRtl()
        ? require("../../../resources/images/spotlight/bg-spotlight-gradient-f5f5f5-rtl.png")
        : require("../../../resources/images/spotlight/bg-spotlight-gradient-f5f5f5.png"),
  },
};
