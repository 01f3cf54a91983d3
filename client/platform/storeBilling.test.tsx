/*
 * Runs the billing functions against a small store in memory that takes the place of `expo-iap`. A
 * test sets `mockStore.answer` to choose how the next request ends, then checks the result and
 * what is still open. Results reach the code through the listener sets or, for "hand over",
 * through the answer to the request itself. The open purchases, the order count and the answer
 * start afresh before each test.
 */
import type { Purchase } from "expo-iap";
import { buyProduct, finishTransaction, openStore, pendingTransactions } from "./storeBilling";

type Listener = (event: unknown) => void;
interface Request {
  request: { google: { skus: [string]; obfuscatedAccountId: string } };
}

/** A store that holds what was bought until it is finished. */
const mockStore = {
  open: [] as Purchase[],
  orders: 0,
  /** What happens at the store's payment sheet. */
  answer: "pay" as "pay" | "stay open" | "hand over" | { code: string; productId?: string },
  bought: new Set<Listener>(),
  failed: new Set<Listener>(),
};
/**
 * Delivers in a later timer turn, as a real event would come, so the request has already returned
 * by then.
 */
const mockTell = (listeners: Set<Listener>, event: unknown) =>
  setTimeout(() => {
    for (const listener of listeners) {
      listener(event);
    }
  });

// Jest moves this call above the imports and lets its factory use outer variables only if their
// names begin with "mock". The factory runs when `expo-iap` is first loaded, by which time
// `mockStore` exists.
jest.mock("expo-iap", () => {
  const listen = (listeners: Set<Listener>) => (listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  };
  return {
    ErrorCode: { UserCancelled: "user-cancelled", BillingUnavailable: "billing-unavailable" },
    initConnection: async () => {
      if (typeof mockStore.answer === "object") {
        throw mockStore.answer;
      }
      return true;
    },
    purchaseUpdatedListener: listen(mockStore.bought),
    purchaseErrorListener: listen(mockStore.failed),
    // The request carries a part for each platform; only the Android one is read here.
    requestPurchase: async ({ request }: Request) => {
      const { skus, obfuscatedAccountId } = request.google;
      if (mockStore.answer === "pay") {
        mockStore.orders += 1;
        const purchase = {
          id: `token-${mockStore.orders}`,
          transactionId: `order-${mockStore.orders}`,
          productId: skus[0],
          purchaseState: "purchased",
          dataAndroid: "receipt",
          obfuscatedAccountIdAndroid: obfuscatedAccountId,
        } as Purchase;
        // Listed as open before the event goes out, so whoever hears of the purchase can also find
        // it.
        mockStore.open.push(purchase);
        mockTell(mockStore.bought, purchase);
      } else if (mockStore.answer === "hand over") {
        // No event follows: the purchase is only in this answer, as an array that `buy` flattens.
        return mockStore.open;
      } else if (mockStore.answer !== "stay open") {
        mockTell(mockStore.failed, mockStore.answer);
      }
      // Says nothing about the outcome. After "stay open" no event follows either, so the purchase
      // waits until the test sends one.
      return null;
    },
    getAvailablePurchases: async () => mockStore.open,
    finishTransaction: async ({ purchase }: { purchase: Purchase }) => {
      // Compares by identity, which works because `getAvailablePurchases` hands out the same
      // objects.
      mockStore.open = mockStore.open.filter((open) => open !== purchase);
    },
  };
});

beforeEach(() => {
  // The two listener sets must stay the same objects, since the mocked package holds on to them.
  Object.assign(mockStore, { open: [], orders: 0, answer: "pay" });
});

const payloads = async () => (await pendingTransactions()).map((open) => open.developerPayload);

test("a purchase is listed with its payload until it is finished by its order or product", async () => {
  expect(await buyProduct("CREDIT_1", "12345:profile")).toMatchObject({
    orderId: "order-1",
    developerPayload: "12345:profile",
    purchaseState: "PurchasedSuccessfully",
  });
  await buyProduct("CREDIT_2", "12345");
  expect(await pendingTransactions()).toEqual([
    {
      productId: "CREDIT_1",
      orderId: "order-1",
      receiptData: "receipt",
      developerPayload: "12345:profile",
    },
    expect.objectContaining({ productId: "CREDIT_2", developerPayload: "12345" }),
  ]);
  await finishTransaction("CREDIT_1");
  expect(await pendingTransactions()).toHaveLength(1);
  await finishTransaction("order-2");
  expect(await pendingTransactions()).toEqual([]);
  // Both listeners of each purchase are gone once it has ended.
  expect([mockStore.bought.size, mockStore.failed.size]).toEqual([0, 0]);
});

test("a purchase keeps its buyer's payload when another member opens or buys the same product", async () => {
  await buyProduct("CREDIT_1", "1");
  mockStore.answer = { code: "user-cancelled" };
  await buyProduct("CREDIT_1", "2");
  expect(await payloads()).toEqual(["1"]);
  // The store doesn't sell a product again while a purchase of it is open.
  mockStore.answer = "hand over";
  // The payload stored under the purchase's own mark wins over the "2" passed here.
  expect(await buyProduct("CREDIT_1", "2")).toMatchObject({ developerPayload: "1" });

  mockStore.answer = "pay";
  // This becomes order-2, since neither the cancelled nor the repeated request counted. Finishing
  // order-1 therefore leaves "3".
  await buyProduct("CREDIT_1", "3");
  await finishTransaction("order-1");
  expect(await payloads()).toEqual(["3"]);
});

test("a member who closes one payment sheet cancels no other purchase", async () => {
  mockStore.answer = "stay open";
  const paid = buyProduct("CREDIT_1", "12345");
  const closed = buyProduct("CREDIT_2", "12345");
  // Both calls load the package and store a payload before they listen. An event sent earlier
  // would be lost. The error listener is added last, so two of them mean that both calls hear
  // everything.
  while (mockStore.failed.size < 2) {
    await new Promise((resolve) => setTimeout(resolve));
  }
  mockTell(mockStore.failed, { code: "user-cancelled", productId: "CREDIT_2" });
  expect(await closed).toMatchObject({ purchaseState: "Canceled" });
  // Without a mark the purchase belongs to no waiting call, so the product alone decides who takes
  // it.
  mockTell(mockStore.bought, { id: "1", productId: "CREDIT_1", purchaseState: "purchased" });
  expect(await paid).toMatchObject({ purchaseState: "PurchasedSuccessfully" });
});

test("a cancelled purchase, a failure and a device without a store have different results", async () => {
  mockStore.answer = { code: "user-cancelled" };
  expect(await buyProduct("CREDIT_1", "12345")).toMatchObject({ purchaseState: "Canceled" });
  // Nothing is open for this product, so `findPaid` throws the store's failure unchanged.
  mockStore.answer = { code: "network-error", productId: "CREDIT_1" };
  await expect(buyProduct("CREDIT_1", "12345")).rejects.toMatchObject({ code: "network-error" });
  mockStore.answer = { code: "billing-unavailable" };
  await expect(openStore()).rejects.toThrow("3");
});
