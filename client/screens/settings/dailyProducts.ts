import { ProductId } from "../../core/ProductId";
import type { Settings } from "../../model/memberSettings";
import type { RecurringProduct } from "../../model/products";

/** The products that can be bought for every day, with the server's ids. */
export const DAILY_PRODUCTS = {
  boost: ProductId.BOOST,
  spotlight: ProductId.SPOTLIGHT,
  pickMe: ProductId.PICKME,
  firstInSearch: ProductId.FIRSTINSEARCH,
} as const;

export type DailyProduct = keyof typeof DAILY_PRODUCTS;

/** What the member has of a daily product; null if they haven't bought it. */
export const findDailyProduct = (
  { recurringProducts }: Settings,
  key: DailyProduct,
): RecurringProduct | null =>
  recurringProducts?.findLast(({ productId }) => productId === DAILY_PRODUCTS[key]) ?? null;
