/*
 * Plays purchases through an AddonPresenter with a mocked store and a test service, and checks
 * what the member is told, what is charged and whether the page closes. Calls to the service are
 * made to fail or held back to stop a purchase at a chosen step. The last test does without the
 * presenter and follows PaywallController from a booked payment to the next offer.
 */
import { serviceForTests } from "../../api/TestService";
import { PaywallController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { tellPages } from "../../core/notePress";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { GenericDialogResponse } from "../../model/dialogs";
import { VerifyIosPaymentResponse } from "../../model/payments";
import { TestStore, type Turn } from "../../platform/TestStore";
import { fakeNavigation } from "../fakeNavigation";
import { AddonPresenter } from "./AddonPresenter";

/**
 * Jest lifts jest.mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock".
 */
const mockStore = new TestStore(() => false);
jest.mock("expo-iap", () => mockStore.package);

const service = serviceForTests();
beforeAll(() => TranslationHelper.start());

/** The screen with the server's offer, and the titles of the dialogs that it shows. */
async function open() {
  const { addon } = (await PaywallController.getAddon("")) ?? {};
  const [pricepoint] = addon?.pricepoint ?? [];
  if (!addon || !pricepoint) {
    throw new Error("The server offers nothing");
  }
  const navigation = fakeNavigation();
  const offer = new AddonPresenter(navigation, addon, pricepoint);
  const leave = offer.start();
  const told: (string | null | undefined)[] = [];
  const stop = EventHandler.addListener("DIALOG_SHOW", (request) => {
    told.push(request?.title?.text);
    // Answers each dialog at once, so that nothing waits for the member.
    request?.callback?.({ action: "ok" } as GenericDialogResponse);
  });
  return { navigation, offer, told, end: () => [stop(), leave()] };
}

// The numbers and titles are those after the first, failed turn. Only the last row has a charge by
// then: the store has taken the money, and just the report to the server is lost.
test.each<[what: string, Turn, method: string | null, told: string[], charges: number]>([
  ["the member closes the store's sheet", "cancel", null, [], 0],
  ["the store asks a parent", "ask a parent", null, [], 0],
  ["the server makes no order", "pay", "payment.createProductOrder", ["Something went wrong"], 0],
  [
    "the server can't be told of it",
    "pay",
    "payment.verifyIosPayment",
    ["Something went wrong"],
    1,
  ],
])("after %s the next press pays once", async (_what, turn, lostCall, problems, charges) => {
  // One store serves the whole module, so earlier charges are dropped before counting.
  mockStore.charges = [];
  mockStore.next = turn;
  if (lostCall) {
    await service.fail(lostCall, { kind: "drop" });
  }
  const { navigation, offer, told, end } = await open();
  // Two presses at the same time have to act as one, with one dialog and one charge at most.
  await Promise.all([offer.buy(), offer.buy()]);
  expect(told).toEqual(problems);
  expect(mockStore.charges).toHaveLength(charges);
  expect(offer.state.isBuying).toBe(false);
  expect(navigation.goBack).not.toHaveBeenCalled();

  await offer.buy();
  expect(told).toEqual([...problems, "Daily Boost"]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // Counts both turns together: where the first one was charged, the second must not charge again.
  expect(mockStore.charges).toHaveLength(1);
  expect(mockStore.open).toEqual([]);
  end();
});

test("the thanks for a payment wait for nothing else", async () => {
  const settings = await service.hold("settings.get");
  const { navigation, offer, end } = await open();
  await offer.buy();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // Shows that the settings were really asked for, so the purchase has ended while their answer
  // was held back.
  await settings.isKept();
  await settings.release();
  end();
});

test("the store asks for no money once the member has left", async () => {
  const order = await service.hold("payment.createProductOrder");
  const { offer, end } = await open();
  mockStore.next = "silence";
  const sheet = mockStore.fallsSilent().then(() => "The store's sheet opens");
  // Resolves with the first argument of console.error, so the race below yields either the logged
  // message or the news of the sheet.
  const refused = new Promise((resolve) => {
    jest.spyOn(console, "error").mockImplementation(resolve);
  });
  // Not awaited, because the order it needs is held until the member has left.
  offer.buy();
  await order.isKept();
  end();
  await order.release();
  expect(await Promise.race([sheet, refused])).toBe("Could not buy what was offered");
});

test.each([
  ["opens if the member is still there", "profile", [Path.PATH_PAYWALL_ADDON]],
  ["doesn't open if the member has gone on", "conversation", []],
])("an offer that follows a purchase %s", async (_what, front, opened) => {
  const booked = { success: true, checkAddon: true, orderId: "1" };
  jest
    .spyOn(PaywallController, "verifyIosPayment")
    .mockResolvedValueOnce(Object.assign(new VerifyIosPaymentResponse(), booked));
  const ask = jest.spyOn(PaywallController, "getAddon");
  const offer = await service.hold("payment.getAddon");
  const urls: unknown[] = [];
  const stop = EventHandler.addListener("APPLICATION_NAVIGATE", (page) => urls.push(page?.url));
  let pages = ["profile"];
  // Passing a function lets the later change of pages be seen without telling it again.
  tellPages(() => pages);
  await PaywallController.book({ orderId: "1", receiptData: "", developerPayload: "" });
  await offer.isKept();
  // The last page is the one in front: "profile" again means the member is still there,
  // "conversation" that they have gone on.
  pages = ["profile", front];
  await offer.release();
  await ask.mock.results[0]?.value;
  // Lets the work that follows the answer run first; otherwise the empty list of the second row
  // would prove nothing.
  await new Promise(setImmediate);
  expect(urls).toEqual(opened);
  tellPages(() => []);
  stop();
});
