import { useEffect } from "react";
import type { Navigation } from "../../../core/Navigation";
import type { DailyProduct } from "../dailyProducts";

export interface ProductPageProps {
  readonly navigation: Navigation;
  /** No link brings it, and after a reload in a browser it is missing. */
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
