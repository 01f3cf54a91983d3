import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/texts/Translation";

/** The page is named after its product, if one is given. */
export const productOptions: ScreenOptions = {
  title: ({ productKey }) =>
    Translation.get(productKey ? `settings.product_${productKey}_title` : "settings.title_main"),
};
