import type { AndroidSubscriptionOfferInput, Purchase } from "expo-iap";
import { deletePath, makeFolder, readText, writeText } from "./files";
import { randomId } from "./randomId";
import { isIos } from "./system";

export interface StorePurchase {
  readonly orderId: string;
  readonly purchaseToken: string;
  readonly receiptSignature: string;
  readonly receiptData: string;
  readonly developerPayload: string;
  readonly purchaseState: "PurchasedSuccessfully" | "Pending" | "Canceled";
}

export interface StoreTransaction {
  readonly productId: string;
  readonly orderId: string;
  readonly receiptData: string;
  readonly developerPayload?: string;
}

export interface StoreProduct {
  readonly title: string;
  readonly country?: string;
}

/** The error message for a device without store billing. */
const NO_BILLING = "3";
const PAYLOADS_FOLDER = "purchases";

/** Loads the package only when a purchase may follow. */
const store = () => import("expo-iap");

/**
 * The store keeps no payload with a purchase, only a mark in the form of a UUID.
 * So the payload is stored in a file with the name of the mark. Named by the
 * product, it would be overwritten when another member only looks at the price.
 */
const MARK = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/;
const newMark = () => randomId().replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
const payloadPath = (mark: string) => `${PAYLOADS_FOLDER}/${mark}`;

/**
 * Replaces the payload when the buyer has received
 * everything: then the purchase only has to be finished.
 */
const DELIVERED = "";

/**
 * The marks of the orders that were bought since the app
 * started. When they are needed, the store may be out of reach.
 */
const marks = new Map<string, string>();

/** Null for what was bought outside this app, such as with a code. */
function markOf(purchase: Purchase): string | null {
  const mark =
    ("appAccountToken" in purchase && purchase.appAccountToken) ||
    ("obfuscatedAccountIdAndroid" in purchase && purchase.obfuscatedAccountIdAndroid) ||
    "";
  // iOS answers in capitals.
  const name = mark.toLowerCase();
  return MARK.test(name) ? name : null;
}

const orderOf = ({ transactionId, id }: Purchase) => transactionId ?? id;

async function payloadOf(purchase: Purchase): Promise<string | undefined> {
  const mark = markOf(purchase);
  return mark === null ? undefined : ((await readText(payloadPath(mark))) ?? undefined);
}

/** The store's events carry plain objects, not instances of `Error`. */
function hasCode(error: unknown, code: string): boolean {
  return typeof error === "object" && error !== null && "code" in error && error.code === code;
}

function concerns(error: unknown, productId: string): boolean {
  const hasProduct = typeof error === "object" && error !== null && "productId" in error;
  return !hasProduct || !error.productId || error.productId === productId;
}

/** Succeeds for an open store too; a device without store billing fails with the message "3". */
export async function openStore(): Promise<void> {
  const { ErrorCode, initConnection } = await store();
  try {
    if (await initConnection()) {
      return;
    }
  } catch (error) {
    if (!hasCode(error, ErrorCode.BillingUnavailable)) {
      throw error;
    }
  }
  throw new Error(NO_BILLING);
}

export async function closeStore(): Promise<void> {
  await (await store()).endConnection();
}

/** Never fails: a member who has paid must not be told that the purchase has failed. */
async function iosReceipt(
  source: "getReceiptDataIOS" | "requestReceiptRefreshIOS",
): Promise<string> {
  try {
    return (await (await store())[source]()) ?? "";
  } catch (error) {
    console.error("Could not read the store's receipt", error);
    return "";
  }
}

async function receiptOf(purchase: Purchase): Promise<string> {
  return isIos()
    ? iosReceipt("getReceiptDataIOS")
    : ("dataAndroid" in purchase && purchase.dataAndroid) || "";
}

/**
 * After the first purchase on an iPhone there may be no receipt yet. Only
 * then is it fetched, since the store may ask the member for their password.
 */
async function receiptOfNew(purchase: Purchase): Promise<string> {
  const receipt = await receiptOf(purchase);
  return receipt || !isIos() ? receipt : iosReceipt("requestReceiptRefreshIOS");
}

/** Android sells a subscription only through one of its offers. */
async function subscriptionOffers(productId: string): Promise<AndroidSubscriptionOfferInput[]> {
  if (isIos()) {
    return [];
  }
  const found = await (await store()).fetchProducts({ skus: [productId], type: "subs" });
  const offer = found?.[0]?.subscriptionOffers?.find(({ offerTokenAndroid }) => offerTokenAndroid);
  return offer?.offerTokenAndroid ? [{ sku: productId, offerToken: offer.offerTokenAndroid }] : [];
}

/** The marks of the purchases that the store has not answered yet. */
const waiting = new Set<string | null>();

/** Buys a product. If an earlier purchase of it is still open, the store may return that one. */
async function buy(productId: string, type: "in-app" | "subs", mark: string): Promise<Purchase> {
  const { purchaseErrorListener, purchaseUpdatedListener, requestPurchase } = await store();
  const apple = { sku: productId, appAccountToken: mark };
  const google = {
    skus: [productId],
    obfuscatedAccountId: mark,
    ...(type === "subs" && { subscriptionOffers: await subscriptionOffers(productId) }),
  };
  const ends: { remove(): void }[] = [];
  waiting.add(mark);
  try {
    return await new Promise<Purchase>((resolve, reject) => {
      // Most results come as events. But iOS sends no second event for a purchase
      // that it has reported before: that one is only in the answer to the request.
      const take = (purchase: Purchase | null) =>
        purchase?.productId === productId && resolve(purchase);
      // Each listener hears of all purchases. One for which
      // another call is waiting belongs to that call.
      const hear = (purchase: Purchase) => {
        const bought = markOf(purchase);
        return (bought === mark || !waiting.has(bought)) && take(purchase);
      };
      const refuse = (error: unknown) => concerns(error, productId) && reject(error);
      ends.push(purchaseUpdatedListener(hear), purchaseErrorListener(refuse));
      requestPurchase({ type, request: { apple, google } }).then(
        (answer) => [answer].flat().forEach(take),
        refuse,
      );
    });
  } finally {
    waiting.delete(mark);
    for (const end of ends) {
      end.remove();
    }
  }
}

/** The purchases that were paid and aren't finished yet. */
async function openPurchases(): Promise<Purchase[]> {
  const { getAvailablePurchases, getPendingTransactionsIOS } = await store();
  if (isIos()) {
    return getPendingTransactionsIOS();
  }
  // Android also lists running subscriptions that were finished long ago.
  const isOpen = (purchase: Purchase) =>
    !purchase.isAutoRenewing ||
    !("isAcknowledgedAndroid" in purchase && purchase.isAcknowledgedAndroid);
  return (await getAvailablePurchases()).filter(isOpen);
}

async function finish(purchase: Purchase): Promise<void> {
  const mark = markOf(purchase);
  if (mark) {
    // Kept until the store has finished the purchase. Otherwise the
    // next member who wants a new one could be given the old one.
    await writeText(payloadPath(mark), DELIVERED);
  }
  const { finishTransaction: end } = await store();
  await end({ purchase, isConsumable: !purchase.isAutoRenewing });
  if (mark) {
    await deletePath(payloadPath(mark));
  }
}

/**
 * The member may have paid even though the store reports a failure. The store also refuses to sell
 * a product while an earlier purchase of it is open. In both cases the open purchase is the result.
 */
async function findPaid(productId: string, failure: unknown): Promise<Purchase> {
  const open = await openPurchases().catch(() => []);
  const paid = open.find((purchase) => purchase.productId === productId);
  if (!paid) {
    throw failure;
  }
  return paid;
}

async function purchase(
  productId: string,
  developerPayload: string,
  type: "in-app" | "subs",
): Promise<StorePurchase> {
  const mark = newMark();
  // Stored first, since the app may end before the store has answered.
  await makeFolder(PAYLOADS_FOLDER);
  await writeText(payloadPath(mark), developerPayload);
  const { ErrorCode } = await store();
  let bought: Purchase;
  try {
    bought = await buy(productId, type, mark);
  } catch (error) {
    const unpaid = {
      orderId: "",
      purchaseToken: "",
      receiptSignature: "",
      receiptData: "",
      developerPayload,
    };
    if (hasCode(error, ErrorCode.UserCancelled)) {
      await deletePath(payloadPath(mark));
      return { ...unpaid, purchaseState: "Canceled" };
    }
    if (hasCode(error, ErrorCode.DeferredPayment)) {
      // Somebody else has to agree first, such as a parent: the payload is needed when they have.
      return { ...unpaid, purchaseState: "Pending" };
    }
    bought = await findPaid(productId, error);
  }
  const payload = await payloadOf(bought);
  const orderId = orderOf(bought);
  marks.set(orderId, markOf(bought) ?? "");
  if (payload === DELIVERED) {
    await finish(bought);
    await deletePath(payloadPath(mark));
    return purchase(productId, developerPayload, type);
  }
  return {
    orderId,
    purchaseToken: bought.purchaseToken ?? "",
    receiptSignature: ("signatureAndroid" in bought && bought.signatureAndroid) || "",
    receiptData: await receiptOfNew(bought),
    developerPayload: payload ?? developerPayload,
    purchaseState: bought.purchaseState === "purchased" ? "PurchasedSuccessfully" : "Pending",
  };
}

export function buyProduct(productId: string, developerPayload: string): Promise<StorePurchase> {
  return purchase(productId, developerPayload, "in-app");
}

/** Android only: on iOS a subscription is bought like any product. */
export function buySubscription(
  productId: string,
  developerPayload: string,
): Promise<StorePurchase> {
  return purchase(productId, developerPayload, "subs");
}

/**
 * To be called when the buyer has received everything. The
 * store itself may be out of reach until the next purchase.
 */
export async function noteDelivery(orderId: string): Promise<void> {
  const mark = marks.get(orderId);
  if (mark) {
    marks.delete(orderId);
    await writeText(payloadPath(mark), DELIVERED);
  }
}

/** Finishes the purchase with this order or product, unless that has been done before. */
export async function finishTransaction(orderOrProductId: string): Promise<void> {
  const purchases = await openPurchases();
  const purchase = purchases.find((open) =>
    [open.transactionId, open.id, open.productId].includes(orderOrProductId),
  );
  if (purchase) {
    await finish(purchase);
  }
}

export async function pendingTransactions(): Promise<StoreTransaction[]> {
  const purchases = await openPurchases();
  return Promise.all(
    purchases.map(async (purchase) => ({
      productId: purchase.productId,
      orderId: orderOf(purchase),
      receiptData: await receiptOf(purchase),
      developerPayload: await payloadOf(purchase),
    })),
  );
}

async function find(ids: readonly string[], type: "in-app" | "subs"): Promise<StoreProduct[]> {
  const { fetchProducts, getStorefront } = await store();
  const products = (await fetchProducts({ skus: [...ids], type })) ?? [];
  const country = isIos() ? await getStorefront() : undefined;
  return products.map(({ title }) => ({ title, country }));
}

export function findProducts(ids: readonly string[]): Promise<StoreProduct[]> {
  return find(ids, "in-app");
}

export function findSubscriptions(ids: readonly string[]): Promise<StoreProduct[]> {
  return find(ids, "subs");
}

/** Always fails, since no store of today can do this. So the values don't matter. */
export async function changeSubscription(..._values: unknown[]): Promise<StorePurchase> {
  throw new Error("The store changes no subscription in the middle of its term");
}
