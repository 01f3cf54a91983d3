/*
 * Loads sticker store pictures on request; there is no folder for them alone, as each file lies in
 * shared or directly in resources/images.
 */
import type { Picture } from "./Picture";

export const StickerStoreResources = {
  images: {
    credits: (): Picture => require("../../../resources/images/shared/credits.png"),
    premium: (): Picture => require("../../../resources/images/shared/premium.png"),
    check: (): Picture => require("../../../resources/images/check.png"),
    download: (): Picture => require("../../../resources/images/shared/ic_download_24.png"),
  },
};
