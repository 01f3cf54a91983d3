import { ProductId } from "../core/ProductId";
import type { Settings } from "../model/memberSettings";

/** Prices in credits, for products that the settings don't name. */
const DEFAULT_COSTS = {
  [ProductId.SPOTLIGHT]: 100,
  [ProductId.PICKME]: 100,
  [ProductId.GIFT]: 100,
  [ProductId.HIGHLIGHTEDMESSAGE]: 100,
  [ProductId.FIRSTINSEARCH]: 100,
  [ProductId.BOOST]: 100,
  [ProductId.MESSAGEBOMB]: 300,
  [ProductId.STICKERS]: 250,
  [ProductId.SUPERLIKE]: 100,
  [ProductId.SUPERLIKE_PHOTO]: 100,
};

/** A product that is paid with credits. */
export type CreditProduct = keyof typeof DEFAULT_COSTS;

/** The price in credits. */
export function costOf(productId: CreditProduct, settings: Settings | null): number {
  const product = settings?.products?.find((each) => each.productId === productId);
  return product?.credits ?? DEFAULT_COSTS[productId];
}
