/*
 * Gives callers the same functions where nothing can be sold. Opening the store, buying and
 * finishing reject with one message, searches and the list of open purchases come back empty, and
 * closing or noting a delivery does nothing.
 */
import type { StoreProduct, StorePurchase, StoreTransaction } from "./storeBilling";

const NO_STORE = "A browser has no store billing";

export async function openStore(): Promise<void> {
  throw new Error(NO_STORE);
}

export async function closeStore(): Promise<void> {}

export async function buyProduct(_productId: string, _payload: string): Promise<StorePurchase> {
  throw new Error(NO_STORE);
}

export const buySubscription = buyProduct;

export async function noteDelivery(_orderId: string): Promise<void> {}

export async function finishTransaction(_orderOrProductId: string): Promise<void> {
  throw new Error(NO_STORE);
}

export async function pendingTransactions(): Promise<StoreTransaction[]> {
  return [];
}

export async function findProducts(_ids: readonly string[]): Promise<StoreProduct[]> {
  return [];
}

export const findSubscriptions = findProducts;

/**
 * Rejects through `buyProduct`, which throws before it looks at its arguments.
 */
export const changeSubscription = (..._values: unknown[]) => buyProduct("", "");
