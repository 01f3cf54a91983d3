import { ProductId } from "../../core/ProductId";
import type { Settings } from "../../model/memberSettings";
import type { RecurringProduct } from "../../model/products";

/** What can be bought for every day, with the server's number of it. */
export const DAILY_PRODUCTS = {
  boost: ProductId.BOOST,
  spotlight: ProductId.SPOTLIGHT,
  pickMe: ProductId.PICKME,
  firstInSearch: ProductId.FIRSTINSEARCH,
} as const;

export type DailyProduct = keyof typeof DAILY_PRODUCTS;

/** The member's own; null for one that they don't have. */
export const findDailyProduct = (
  { recurringProducts }: Settings,
  key: DailyProduct,
): RecurringProduct | null =>
  recurringProducts?.findLast(({ productId }) => productId === DAILY_PRODUCTS[key]) ?? null;
