import type { Purchase } from "expo-iap";
import { buyProduct, finishTransaction, openStore, pendingTransactions } from "./storeBilling";

type Listener = (event: unknown) => void;

/** A store that holds what was bought until it is finished. */
const mockStore = {
  open: [] as Purchase[],
  refusal: null as { code: string } | null,
  bought: new Set<Listener>(),
  failed: new Set<Listener>(),
};

jest.mock("expo-iap", () => {
  const listen = (listeners: Set<Listener>) => (listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  };
  return {
    ErrorCode: { UserCancelled: "user-cancelled", BillingUnavailable: "billing-unavailable" },
    initConnection: async () => {
      if (mockStore.refusal) {
        throw mockStore.refusal;
      }
      return true;
    },
    purchaseUpdatedListener: listen(mockStore.bought),
    purchaseErrorListener: listen(mockStore.failed),
    requestPurchase: async ({ request }: { request: { google: { skus: string[] } } }) => {
      const productId = request.google.skus[0];
      const purchase = {
        id: `token-${productId}`,
        transactionId: `order-${productId}`,
        productId,
        purchaseState: "purchased",
        dataAndroid: "receipt",
      } as Purchase;
      if (!mockStore.refusal) {
        mockStore.open.push(purchase);
      }
      setTimeout(() => {
        const listeners = mockStore.refusal ? mockStore.failed : mockStore.bought;
        for (const listener of listeners) {
          listener(mockStore.refusal ?? purchase);
        }
      });
      return null;
    },
    getAvailablePurchases: async () => mockStore.open,
    finishTransaction: async ({ purchase }: { purchase: Purchase }) => {
      mockStore.open = mockStore.open.filter((open) => open !== purchase);
    },
  };
});

beforeEach(() => {
  mockStore.refusal = null;
});

test("keeps a purchase with its payload until it is finished, by order or by product", async () => {
  expect(await buyProduct("CREDIT_1", "12345:profile")).toMatchObject({
    orderId: "order-CREDIT_1",
    developerPayload: "12345:profile",
    purchaseState: "PurchasedSuccessfully",
  });
  await buyProduct("CREDIT_2", "12345");
  expect(await pendingTransactions()).toEqual([
    {
      productId: "CREDIT_1",
      orderId: "order-CREDIT_1",
      receiptData: "receipt",
      developerPayload: "12345:profile",
    },
    expect.objectContaining({ productId: "CREDIT_2", developerPayload: "12345" }),
  ]);
  await finishTransaction("CREDIT_1");
  expect(await pendingTransactions()).toHaveLength(1);
  await finishTransaction("order-CREDIT_2");
  expect(await pendingTransactions()).toEqual([]);
  expect([mockStore.bought.size, mockStore.failed.size]).toEqual([0, 0]);
});

test("tells a member's cancel from a failure, and a device without a store", async () => {
  mockStore.refusal = { code: "user-cancelled" };
  expect(await buyProduct("CREDIT_1", "12345")).toMatchObject({ purchaseState: "Canceled" });
  mockStore.refusal = { code: "network-error" };
  await expect(buyProduct("CREDIT_1", "12345")).rejects.toEqual({ code: "network-error" });
  mockStore.refusal = { code: "billing-unavailable" };
  await expect(openStore()).rejects.toThrow("3");
});
