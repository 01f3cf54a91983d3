import type { ScreenOptions } from "../../../core/ScreenOptions";
import { Translation } from "../../../core/texts/Translation";

/** Called after the product, as long as one is given. */
export const productOptions: ScreenOptions = {
  title: ({ productKey }) =>
    Translation.get(productKey ? `settings.product_${productKey}_title` : "settings.title_main"),
};
