/*
 * Buys through the paywall in a browser, mostly under bad conditions: lost or missing answers,
 * double presses, no connection. The tests act inside the selling frame through `shopOf` and
 * `press`, and outside it on the app's own page. Routes on the payment requests decide what the
 * page gets to hear, while `app.control("purse")` tells what the service has booked. Comparing
 * both shows that a repeated request doesn't become a second order.
 */
import type { Page, Route } from "playwright-core";
import { eventually } from "./eventually";
import { expectNotice } from "./notices";
import { reachFrame } from "./reachFrame";
import { appForTests } from "./TestApp";

const OFFERS = /Activate Premium|Browse invisibly/i;

const app = appForTests();

/** The frame that sells. The page with more about it has a frame, too, and may still be closing. */
const SHOP = 'iframe[src*="/paywall?"]';
/**
 * The frame is looked up anew each time, because tests close and reopen the paywall, and a frame
 * kept from before would be gone.
 */
const shopOf = (page: Page) => reachFrame(page, SHOP);
/**
 * The name may be just a part of the button's text: "Pay" also finds "Pay € 14.99". It has to fit
 * one button only, or the click throws.
 */
async function press(page: Page, name: string): Promise<void> {
  const shop = await shopOf(page);
  await shop.getByRole("button", { name }).click();
}
const openPaywall = (page: Page) => app.goTo(page, "#/paywall");

test("a member closes the paywall, opens it again, reads more, pays, and is back on their page", async () => {
  const { page } = await app.visitAs();
  await page.getByRole("tab", { name: /Search/ }).click();
  await openPaywall(page);
  await press(page, "Not now");
  // Closing leads back to the tab from which the paywall was opened, and so does paying at the
  // end.
  await page.waitForURL(/#\/search/);
  await openPaywall(page);
  await page.getByRole("button", { name: /^About/ }).click();
  await page.getByRole("heading", { name: /^About/ }).waitFor();
  await page.getByRole("button", { name: "Back" }).last().click();
  await press(page, "Pay");
  await expectNotice(page, "Payment successful!");
  await page.waitForURL(/#\/search/);
});

test("a member who presses two offers at once sees one paywall, and pays once", async () => {
  const { page } = await app.visitAs("search-offers");
  await app.goTo(page, "#/search");
  const premium = page.getByRole("button", { name: /Activate Premium/ }).first();
  const invisible = page.getByRole("button", { name: /BROWSE INVISIBLY/ }).first();
  await premium.scrollIntoViewIfNeeded();
  // Both are pressed in the same moment, since a paywall may open without asking the service.
  const other = await invisible.elementHandle();
  // Both clicks happen within one script, so the page can't draw anything in between. Two clicks
  // by Playwright would come one after the other, and the second could find its button covered.
  await premium.evaluate((first: HTMLElement, second) => {
    first.click();
    (second as HTMLElement).click();
  }, other);
  const waiting = page.locator("button[aria-busy=true]", { hasText: OFFERS });
  // `count` gives the number at this instant, so it is asked again until one button, and not both,
  // shows that it is busy.
  await eventually(async () => expect(await waiting.count()).toBe(1));
  await press(page, "Pay");
  await expectNotice(page, "Payment successful!");
  await page.waitForURL(/#\/search/);
});

// The number says how many answers get lost. With 1, the page's own second request is answered.
// With 3, the page reports a lost connection, and the fourth request, after another press, gets
// through.
test.each([
  ["the page asks again", 1],
  ["the member has to press again", 3],
])("a payment by card is made only once if its answer gets lost: %s", async (_how, times) => {
  const { page, email } = await app.visitAs();
  await page.route(
    "**/pages/paywall/pay",
    async (route) => {
      // The request does reach the service, which can book the payment. Only then does the page
      // see a failure. Aborting alone would test a payment that was never made.
      await route.fetch();
      await route.abort();
    },
    { times },
  );
  await openPaywall(page);
  await (await shopOf(page)).getByRole("radio", { name: "Premium, 1 month" }).click();
  await press(page, "Pay € 14.99");
  if (times > 1) {
    await (await shopOf(page)).getByText("There is no connection").waitFor();
    await press(page, "Pay € 14.99");
  }
  await expectNotice(page, "Payment successful!");
  await app.arriveHome(page);
  // `toMatchObject` also compares the length of a list, so a second order would fail here.
  expect(await app.control("purse", { email })).toMatchObject({
    orders: [{ offer: "premium_month", isPaid: true }],
  });
});

test("a member who left before the answer came is told later that they have paid, and can buy again", async () => {
  const { page, email } = await app.visitAs();
  // There is no limit in `times`, so every answer is lost until `unroute` below.
  await page.route("**/pages/paywall/pay", async (route) => {
    await route.fetch();
    await route.abort();
  });
  await openPaywall(page);
  await press(page, "Pay");
  await (await shopOf(page)).getByText("There is no connection").waitFor();
  await press(page, "Not now");
  await app.arriveHome(page);
  await page.unroute("**/pages/paywall/pay");

  await openPaywall(page);
  await (await shopOf(page)).getByRole("heading", { name: "You have already paid" }).waitFor();
  await expectNotice(page, "Payment successful!");
  await press(page, "Continue");
  await app.arriveHome(page);
  expect((await app.control("purse", { email })).orders).toHaveLength(1);

  // Protection against paying twice must not block a purchase that is meant: the orders go from 1
  // to 2.
  await openPaywall(page);
  await press(page, "Pay");
  await app.arriveHome(page);
  expect((await app.control("purse", { email })).orders).toHaveLength(2);
});

test("a payment by card is made only once if its answer never comes", async () => {
  const { page, email } = await app.visitAs();
  // The clock has to be replaced before the paywall opens, so that the timers it starts can be
  // moved forward.
  await page.clock.install();
  const isPaid = new Promise<void>((resolve) => {
    // The route is neither fulfilled nor aborted, so the page keeps waiting, though the service
    // has answered. `times: 1` lets the next request pass.
    const keepSilent = (route: Route) => route.fetch().then(() => resolve());
    page.route("**/pages/paywall/pay", keepSilent, { times: 1 });
  });
  await openPaywall(page);
  await press(page, "Pay");
  await isPaid;
  // Skips a minute, so that the page gives up waiting without the test doing so. This must follow
  // `isPaid`, or the first request might not have been booked yet.
  await page.clock.fastForward("01:00");
  await expectNotice(page, "Payment successful!");
  expect((await app.control("purse", { email })).orders).toHaveLength(1);
});

test("a payment to the phone's store that couldn't be booked is booked at the next press", async () => {
  const { page, email } = await app.visitAs();
  await openPaywall(page);
  // With the frame's address, the paywall can be opened as a page of its own, where `page` finds
  // its buttons and title directly.
  const address = await page.locator("iframe").getAttribute("src");
  // Simulates the app on a phone whose store accepts every purchase.
  await page.addInitScript(() => {
    let payments = 0;
    const postMessage = (text: string) => {
      const { action, orderid, callback } = JSON.parse(text);
      if (action === "buy") {
        payments += 1;
        // The message names a global function as its callback. It is called at once with success,
        // and the first purchase gets the id "payment-1".
        Reflect.get(window, callback)(true, orderid, "token", "", "", `payment-${payments}`);
      } else {
        document.title = `${action} after ${payments}`;
      }
    };
    Object.assign(window, { ReactNativeWebView: { postMessage } });
  });
  // These requests are aborted without `fetch`, so the service hears nothing of them, though the
  // store has taken the payment.
  await page.route("**/pages/paywall/book", (route) => route.abort(), { times: 3 });
  await page.goto(address ?? "");
  await page.getByRole("button", { name: "Continue" }).click();
  await page.getByText("you will not pay twice").waitFor();
  await page.getByRole("button", { name: "Continue" }).click();
  // The title holds the last action and the number of purchases. Had the second press bought
  // again, it would be "close after 2".
  await page.waitForFunction(() => document.title === "close after 1");
  expect(await app.control("purse", { email })).toMatchObject({ orders: [{ isPaid: true }] });
});

test("a paywall that was opened without a connection loads when it is back", async () => {
  const { page } = await app.visitAs();
  await page.context().setOffline(true);
  await openPaywall(page);
  // This heading lies outside the frame, so it can appear while the frame has no connection.
  await page.getByRole("heading", { name: /Premium/ }).waitFor();
  await page.context().setOffline(false);
  await press(page, "Pay");
  await expectNotice(page, "Payment successful!");
});

test("a paywall that the host has opened leads to the app", async () => {
  const { page } = await app.visitAs();
  const query = "root=Paywall&type=GENERIC_PAYWALL_REQUEST_CREDITS&productId=46";
  await page.goto(`${app.origin}/?${query}`);
  await page.getByRole("heading", { name: /Credits/ }).waitFor();
  await press(page, "Not now");
  await app.arriveHome(page);
});
