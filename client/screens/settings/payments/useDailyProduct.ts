import { useEffect } from "react";
import type { Navigation } from "../../../core/Navigation";
import type { DailyProduct } from "../dailyProducts";

export interface ProductPageProps {
  readonly navigation: Navigation;
  /** Missing when a link has opened the page, and after a reload in a browser. */
  readonly productKey?: DailyProduct;
}

/** The product that a page is about. Without one the page closes. */
export function useDailyProduct({ navigation, productKey }: ProductPageProps): DailyProduct | null {
  useEffect(() => {
    if (!productKey) {
      navigation.goBack();
    }
  }, [productKey, navigation]);
  return productKey ?? null;
}
