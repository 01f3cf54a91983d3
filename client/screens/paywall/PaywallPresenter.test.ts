/*
 * Drives the presenter as the web page, the navigation and the host would, and checks the
 * addresses it builds and the answers its openers get. The helper open starts a presenter with a
 * mock opener; say passes it a message as JSON, and leave ends it. The rule behind most cases is
 * that an opener is answered exactly once, with whether something was paid while it was waiting.
 */
import { serviceForTests } from "../../api/TestService";
import { ApplicationController } from "../../controllers";
import { GenericPaywallRequestType } from "../../model/payments";
import { emitHostEvent } from "../../platform/host";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { PaywallPresenter } from "./PaywallPresenter";
import type { PaywallOffer } from "./paywallAddress";

const {
  GENERIC_PAYWALL_REQUEST_PREMIUM: PREMIUM,
  GENERIC_PAYWALL_REQUEST_CREDITS: CREDITS,
  GENERIC_PAYWALL_REQUEST_TOKENS: TOKENS,
  GENERIC_PAYWALL_REQUEST_VIP: VIP,
} = GenericPaywallRequestType;

/**
 * Counts as a payment only with a numeric status: the same message with "4" as text is among those
 * that must mean nothing.
 */
const PAID = { action: "purchase", status: 4 };
const CLOSE = { action: "close" };

const service = serviceForTests();

/**
 * With isNative the presenter gets no navigation, as when the host shows the paywall by itself.
 */
function open(offer: Partial<PaywallOffer> = {}, isNative = false) {
  const navigation = fakeNavigation();
  const resolve = jest.fn();
  const paywall = new PaywallPresenter(
    { type: PREMIUM, isFullScreen: true, ...offer },
    isNative ? null : navigation,
  );
  const leave = paywall.start();
  // waitFor first answers an earlier opener. There is none yet, so this doesn't call resolve.
  paywall.waitFor(resolve);
  const run = jest.fn();
  const say = (message: unknown) => paywall.hear(JSON.stringify(message), run);
  return { paywall, navigation, resolve, leave, run, say };
}

// "=" stands for perks with the same query as the page. The rows show that ids of 0 are left out,
// that the trigger is escaped, and that the live order goes to the selling page but not to the
// perks.
test.each<[Partial<PaywallOffer>, page: string, perks: string]>([
  [{ trigger: "a&b c", productId: 0, itemId: "0" }, "type=PREMIUM&trigger=a%26b%20c", "="],
  [{ type: CREDITS, productId: 46, itemId: 7 }, "type=CREDITS&itemid=7&productid=46", "="],
  [{ type: VIP, otherUserId: 105 }, "type=PRODUCT&otheruser=105", "="],
  [
    { type: TOKENS, liveMeOrderId: "12", isFullScreen: true },
    "type=CREDITS&typeid=2&liveorderid=12",
    "type=CREDITS&typeid=2",
  ],
])("the addresses of the pages contain what %j asks for", async (offer, page, perks) => {
  const { paywall, leave } = open(offer);
  await waitForState(paywall, ({ address }) => address !== null);
  const { paywallBaseUrl, paywallPerksBaseUrl } = (await ApplicationController.getSettings()) ?? {};
  expect(paywall.state).toMatchObject({
    address: `${paywallBaseUrl}&${page}&isinappfullscreen=1&lng=en`,
    perks: `${paywallPerksBaseUrl}&${perks === "=" ? page : perks}&lng=en`,
  });
  leave();
});

type Opened = ReturnType<typeof open>;

// The steps needn't be awaited one by one: hear marks the payment, or answers, before its first
// await. The second PAID checks that a repeated payment changes nothing in the answer.
test.each<[how: string, isNative: boolean, isPaid: boolean, end: (opened: Opened) => unknown]>([
  ["by its page", false, false, ({ say }) => say(CLOSE)],
  ["by its page after a payment", false, true, ({ say }) => [say(PAID), say(PAID), say(CLOSE)]],
  ["by the back button", false, false, ({ paywall }) => paywall.close()],
  ["in another way, such as a sign-out", false, true, ({ say, leave }) => [say(PAID), leave()]],
  ["by the host", true, false, () => emitHostEvent("PAYWALL_ON_CLOSE_REQUEST")],
  [
    "after messages that mean nothing",
    false,
    false,
    ({ say, leave }) => {
      for (const message of [null, [], "close", { status: 4 }, { ...PAID, status: "4" }]) {
        say(message);
      }
      leave();
    },
  ],
])("a paywall that is closed %s answers once", async (_how, isNative, isPaid, end) => {
  const opened = open({}, isNative);
  await end(opened);
  // The opener was dropped when it got its answer, so closing and leaving once more must not call
  // it again.
  opened.paywall.close();
  opened.leave();
  expect(opened.resolve.mock.calls).toEqual([[isPaid]]);
});

test("a paywall answers as soon as another page covers it, unless that page explains the offer", () => {
  const { paywall, navigation, resolve, leave } = open();
  // Marks the next cover as the perks page. That cover uses the mark up, so the second one is
  // answered.
  paywall.showPerks();
  navigation.cover();
  navigation.uncover();
  expect(resolve).not.toHaveBeenCalled();
  navigation.cover();
  expect(resolve.mock.calls).toEqual([[false]]);
  leave();
});

test("a paywall that is requested again while it is open answers both requests, each for itself", async () => {
  const { paywall, resolve, say, leave } = open();
  const second = jest.fn();
  say(PAID);
  paywall.waitFor(second);
  // The payment belongs to the first opener. waitFor then resets it, which is why the second hears
  // false.
  expect(resolve.mock.calls).toEqual([[true]]);
  leave();
  expect(second.mock.calls).toEqual([[false]]);
});

test("a page whose address could not be read can be asked for again", async () => {
  await service.fail("settings.get", { kind: "drop" });
  const { paywall, leave } = open();
  await waitForState(paywall, ({ hasFailed }) => hasFailed);
  // load sets hasFailed before it rethrows, so the state can be seen while the first load is still
  // ending. This pause lets it finish before the next one.
  await new Promise((resolve) => setTimeout(resolve));
  await paywall.load();
  expect(paywall.state).toMatchObject({ hasFailed: false, address: expect.any(String) });
  leave();
});
