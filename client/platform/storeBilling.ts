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

/** The message of the failure of a device without store billing. */
const NO_BILLING = "3";
const PAYLOADS_FOLDER = "purchases";

/** Loads the package when the member first comes near a purchase. */
const store = () => import("expo-iap");

/**
 * The store keeps no payload, but a mark in the form of a UUID. The payload lies in a file of that
 * name: kept by product, one member's look at a price would take over what another has paid.
 */
const MARK = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/;
const newMark = () => randomId().replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
const payloadPath = (mark: string) => `${PAYLOADS_FOLDER}/${mark}`;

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

async function payloadOf(purchase: Purchase): Promise<string | undefined> {
  const mark = markOf(purchase);
  return mark === null ? undefined : ((await readText(payloadPath(mark))) ?? undefined);
}

/** The store's events carry plain records in place of errors. */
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

async function receiptOf(purchase: Purchase): Promise<string> {
  if (isIos()) {
    return (await (await store()).getReceiptDataIOS()) ?? "";
  }
  return ("dataAndroid" in purchase && purchase.dataAndroid) || "";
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

/** The store may hand over a purchase that is still open in place of a new one. */
async function buy(productId: string, type: "in-app" | "subs", mark: string): Promise<Purchase> {
  const { purchaseErrorListener, purchaseUpdatedListener, requestPurchase } = await store();
  const apple = { sku: productId, appAccountToken: mark };
  const google = {
    skus: [productId],
    obfuscatedAccountId: mark,
    ...(type === "subs" && { subscriptionOffers: await subscriptionOffers(productId) }),
  };
  const ends: { remove(): void }[] = [];
  try {
    return await new Promise<Purchase>((resolve, reject) => {
      // Everyone who waits is told of every outcome. Most come as events, but iOS has none for what it
      // has told before: that is only in the answer to the request.
      const take = (purchase: Purchase | null) =>
        purchase?.productId === productId && resolve(purchase);
      const refuse = (error: unknown) => concerns(error, productId) && reject(error);
      ends.push(purchaseUpdatedListener(take), purchaseErrorListener(refuse));
      requestPurchase({ type, request: { apple, google } }).then(
        (answer) => [answer].flat().forEach(take),
        refuse,
      );
    });
  } finally {
    for (const end of ends) {
      end.remove();
    }
  }
}

async function purchase(
  productId: string,
  developerPayload: string,
  type: "in-app" | "subs",
): Promise<StorePurchase> {
  const mark = newMark();
  // Written first: it has to be there even when the app ends before the store has answered.
  await makeFolder(PAYLOADS_FOLDER);
  await writeText(payloadPath(mark), developerPayload);
  const { ErrorCode } = await store();
  try {
    const bought = await buy(productId, type, mark);
    return {
      orderId: bought.transactionId ?? bought.id,
      purchaseToken: bought.purchaseToken ?? "",
      receiptSignature: ("signatureAndroid" in bought && bought.signatureAndroid) || "",
      receiptData: await receiptOf(bought),
      developerPayload: (await payloadOf(bought)) ?? developerPayload,
      purchaseState: bought.purchaseState === "purchased" ? "PurchasedSuccessfully" : "Pending",
    };
  } catch (error) {
    if (!hasCode(error, ErrorCode.UserCancelled)) {
      throw error;
    }
    await deletePath(payloadPath(mark));
    return {
      orderId: "",
      purchaseToken: "",
      receiptSignature: "",
      receiptData: "",
      developerPayload,
      purchaseState: "Canceled",
    };
  }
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

/** What was paid and not finished yet. */
async function openPurchases(): Promise<Purchase[]> {
  const { getAvailablePurchases, getPendingTransactionsIOS } = await store();
  return isIos() ? getPendingTransactionsIOS() : getAvailablePurchases();
}

/** Callers know a purchase by its order or by its product; one that is finished stays so. */
export async function finishTransaction(orderOrProductId: string): Promise<void> {
  const purchases = await openPurchases();
  const purchase = purchases.find((open) =>
    [open.transactionId, open.id, open.productId].includes(orderOrProductId),
  );
  if (!purchase) {
    return;
  }
  const { finishTransaction: finish } = await store();
  await finish({ purchase, isConsumable: !purchase.isAutoRenewing });
  const mark = markOf(purchase);
  if (mark) {
    await deletePath(payloadPath(mark));
  }
}

export async function pendingTransactions(): Promise<StoreTransaction[]> {
  const purchases = await openPurchases();
  return Promise.all(
    purchases.map(async (purchase) => ({
      productId: purchase.productId,
      orderId: purchase.transactionId ?? purchase.id,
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

/** The meaning of the five values is the store's, and none that is known here takes them. */
export async function changeSubscription(..._values: unknown[]): Promise<StorePurchase> {
  throw new Error("The store changes no subscription in the middle of its term");
}
