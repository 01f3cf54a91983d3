/*
 * Runs `Billing` against a store and a system made of mocks, so that each test can choose the
 * phone and let single calls fail. The tests follow the count of open connections through failures
 * and surplus closes, and check what `Billing` remembers between calls. Each of them starts with a
 * newly loaded class.
 */
import * as store from "../platform/storeBilling";
import type * as BillingModule from "./Billing";

/**
 * The factory below reads this whenever `isIos` is called, so a test can switch phones after
 * loading. Jest lets a factory use outer variables only if their names begin with `mock`.
 */
const mockSystem = { isIos: false };
jest.mock("../platform/system", () => ({ isIos: () => mockSystem.isIos }));
jest.mock("../platform/storeBilling", () => ({
  openStore: jest.fn(async () => {}),
  closeStore: jest.fn(async () => {}),
  pendingTransactions: jest.fn(async () => []),
  findProducts: jest.fn(async () => []),
  buyProduct: jest.fn(),
  buySubscription: jest.fn(),
}));

const mocked = jest.mocked(store);
let Billing: typeof BillingModule.Billing;

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(console, "error").mockImplementation(() => {});
  mockSystem.isIos = false;
  // The count of connections and the remembered yes are static: without a fresh module they would
  // leak into the next test.
  jest.isolateModules(() => {
    ({ Billing } = require("./Billing"));
  });
});

test("keeps the connection to the store open until the last task is over", async () => {
  await Billing.open();
  mocked.openStore.mockRejectedValueOnce(new Error("offline"));
  await expect(Billing.open()).rejects.toThrow("offline");
  mocked.pendingTransactions.mockRejectedValueOnce(new Error("offline"));
  await expect(Billing.getPendingTransactions()).rejects.toThrow("offline");
  expect(mocked.closeStore).not.toHaveBeenCalled();
  await Billing.close();
  expect(mocked.closeStore).toHaveBeenCalledTimes(1);
  // One close too many leaves the count at 0, but calls the store again. The next pair then goes
  // to 1 and back to 0, which makes the third call; from -1 it would end at -1 and skip the store.
  await Billing.close();
  await Billing.open();
  await Billing.close();
  expect(mocked.closeStore).toHaveBeenCalledTimes(3);
});

test("hands over the open purchases even if the connection can't be closed", async () => {
  const transactions = [{ productId: "CREDIT_1", orderId: "1", receiptData: "" }];
  mocked.pendingTransactions.mockResolvedValueOnce(transactions);
  // `close` runs in a `finally`, where an error would replace the transactions, so it is only
  // logged.
  mocked.closeStore.mockRejectedValueOnce(new Error("offline"));
  await expect(Billing.getPendingTransactions()).resolves.toBe(transactions);
});

test("a device that seemed to have no billing is asked again", async () => {
  // Outside iOS this message means no billing. The no isn't kept, so the second call opens the
  // store again; its yes is kept, and the third call opens nothing.
  mocked.openStore.mockRejectedValueOnce(new Error("3"));
  await expect(Billing.supportsNativeBilling()).resolves.toBe(false);
  await expect(Billing.supportsNativeBilling()).resolves.toBe(true);
  await expect(Billing.supportsNativeBilling()).resolves.toBe(true);
  expect(mocked.openStore).toHaveBeenCalledTimes(2);
});

test.each([
  [false, mocked.buySubscription],
  [true, mocked.buyProduct],
])("buys a subscription in the way of the phone's store (iOS: %p)", async (isIos, buy) => {
  mockSystem.isIos = isIos;
  await Billing.purchase("premium", "12:profile", true);
  expect(buy).toHaveBeenCalledWith("premium", "12:profile");
});

test.each([
  ["doesn't tell the store's country on Android", false, [{ title: "", country: "NL" }], null],
  ["tells the store's country on iOS", true, [{ title: "", country: "NL" }], "NL"],
  ["doesn't tell the store's country without a product", true, [], null],
])("%s", async (_, isIos, products, country) => {
  mockSystem.isIos = isIos;
  mocked.findProducts.mockResolvedValue(products);
  await expect(Billing.getAppStoreCountry()).resolves.toBe(country);
});

test("tells no country of a store that can't be reached", async () => {
  mockSystem.isIos = true;
  mocked.openStore.mockRejectedValueOnce(new Error("offline"));
  await expect(Billing.getAppStoreCountry()).resolves.toBe(null);
});
