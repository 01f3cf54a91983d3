import type { StoreProduct, StorePurchase, StoreTransaction } from "../platform/storeBilling";
import * as store from "../platform/storeBilling";
import { isIos } from "../platform/system";

/** The store's message when the device has no billing at all. */
const NO_BILLING = "3";

/** Sold in every country, so its listing tells in which one the member's store is. */
const PRODUCT_OF_ANY_COUNTRY = "CREDIT_1";

/**
 * The only way to the phone's store. Each `open` needs a `close` after it: tasks that overlap share
 * one channel, which the last one closes.
 */
export class Billing {
  private static openConnections = 0;
  private static isSupported = false;

  static async open(): Promise<void> {
    Billing.openConnections++;
    try {
      await store.openStore();
    } catch (error) {
      Billing.openConnections--;
      throw error;
    }
  }

  /** Runs a task with the store's channel open. */
  static async whileOpen<Result>(task: () => Promise<Result>): Promise<Result> {
    await Billing.open();
    try {
      return await task();
    } finally {
      await Billing.close();
    }
  }

  /** Never fails: what the task has bought or found is worth more than a clean end. */
  static async close(): Promise<void> {
    Billing.openConnections = Math.max(0, Billing.openConnections - 1);
    if (Billing.openConnections === 0 && !isIos()) {
      await store
        .closeStore()
        .catch((error) => console.error("Could not close the store's channel", error));
    }
  }

  /** Only a yes is kept: after a no the next call asks the store again. */
  static async supportsNativeBilling(): Promise<boolean> {
    if (!Billing.isSupported) {
      try {
        await Billing.whileOpen(async () => {});
      } catch (error) {
        if (!isIos() && error instanceof Error && error.message === NO_BILLING) {
          return false;
        }
        console.error("Could not tell whether the store sells here", error);
      }
      Billing.isSupported = true;
    }
    return true;
  }

  static getPendingTransactions(): Promise<StoreTransaction[]> {
    return Billing.whileOpen(store.pendingTransactions);
  }

  /** The payload ties the purchase to the member, also when it is credited in a later run. */
  static purchase(
    productId: string,
    developerPayload: string,
    isSubscription: boolean,
  ): Promise<StorePurchase> {
    return isSubscription && !isIos()
      ? store.buySubscription(productId, developerPayload)
      : store.buyProduct(productId, developerPayload);
  }

  static async purchaseProration(...values: unknown[]): Promise<StorePurchase> {
    if (isIos()) {
      throw new Error("purchaseProration is not supported on iOS");
    }
    return store.changeSubscription(...values);
  }

  /**
   * Notes that the buyer has got everything, before `consumePurchase` ends the order. Needs no open
   * channel.
   */
  static noteDelivery(orderId: string): Promise<void> {
    return store.noteDelivery(orderId);
  }

  /** Takes the store's id of the product or of the order. */
  static consumePurchase(id: string): Promise<void> {
    return store.finishTransaction(id);
  }

  static getProducts(ids: readonly string[]): Promise<StoreProduct[]> {
    return store.findProducts(ids);
  }

  static getSubscriptions(ids: readonly string[]): Promise<StoreProduct[]> {
    return store.findSubscriptions(ids);
  }

  /** No store can tell this by a product's id: what a member owns is known to the server. */
  static async isPurchased(_productId: string): Promise<boolean> {
    return false;
  }

  static async getPurchaseTransactionDetails(_id: string): Promise<never> {
    throw new Error("getPurchaseTransactionDetails() Not supported on iOS");
  }

  /** The country of the member's store, which only iOS tells. Never fails. */
  static async getAppStoreCountry(): Promise<string | null> {
    if (!isIos()) {
      return null;
    }
    try {
      const find = () => store.findProducts([PRODUCT_OF_ANY_COUNTRY]);
      const [product] = await Billing.whileOpen(find);
      return product?.country || null;
    } catch (error) {
      console.error("Could not tell the country of the store", error);
      return null;
    }
  }
}
