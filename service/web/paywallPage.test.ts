/*
 * Tries out purchases by calling the functions that build the paywall and answer its steps,
 * without a server except in the last test. Each of the other tests makes a world of its own,
 * finds a demo account there and gets a page key for it, which the helpers then send along. An
 * order has to be placed before it can be paid or booked, so the tests keep its id between the
 * steps. Results are read from the answers, from the text of the next page and from the world
 * itself.
 */
import { startService } from "../startService";
import { TestClient } from "../TestClient";
import { createWorld } from "../world/createWorld";
import { productIds } from "../world/Shop";
import { paywallPage, paywallStep } from "./paywallPage";

const addresses = {
  origin: "http://here",
  chat: "ws://here/chat",
  rooms: "http://rooms",
  shop: "http://shop",
};

function open(scenario: string) {
  const world = createWorld(addresses, "test", null);
  const me = world.accountWithEmail(`${scenario}@demo.example`);
  if (!me) {
    throw new Error("No such account");
  }
  const key = world.passKeys.issue(me, "page");
  // Values in `query` come after the key, so a test can pass another member's key. A refused key
  // gives null, which becomes an empty text here.
  const page = (query: Record<string, string>) =>
    paywallPage(world, new URLSearchParams({ key, ...query })) ?? "";
  const ask = (step: string, values: object) =>
    paywallStep(world, step, { key, ...values }) as { orderid: string };
  // Places the order at once but leaves the second step to the returned function. Calling that
  // twice repeats the step for one and the same order.
  const buy = (offer: string, step: "pay" | "book", proof: Record<string, string> = {}) => {
    const { orderid } = ask("order", { offer, productId: 46, itemId: "7" });
    return () => ask(step, { orderid, ...proof });
  };
  return { world, me, page, ask, buy };
}

test("credits that are bought for a refused purchase deliver it, exactly once", () => {
  const { world, me, page, buy } = open("no-credits");
  const deliver = jest.fn();
  // Uses the same product and item as the pages and orders below; that is how a payment finds the
  // purchase that was refused.
  const charge = () => world.shop.charge(me, productIds.messageBomb, "7", deliver);
  expect(charge).toThrow("510");
  const shown = page({ type: "CREDITS", productid: "46", itemid: "7" });
  expect(shown).toContain("550 credits");
  expect(shown).not.toContain("100 credits");

  // The first answer may have been lost on the way.
  const pay = buy("credits_550", "pay");
  expect([pay(), pay()]).toEqual([{ success: true }, { success: true }]);
  expect(deliver).toHaveBeenCalledTimes(1);
  expect(me.credits).toBe(250);

  // No page has heard of it yet, but it doesn't pay for the next one.
  expect(charge).toThrow("510");
  // The 250 credits left are too few, but now at most 100 are missing, so the smallest pack is on
  // offer again.
  expect(page({ type: "CREDITS", productid: "46", itemid: "7" })).toContain("100 credits");
  expect(buy("credits_100", "pay")()).toEqual({ success: true });
  expect(deliver).toHaveBeenCalledTimes(2);
});

test("a member who has paid without getting an answer is told so, and pays again only if they want to", () => {
  const { world, me, page, ask } = open("member");
  const friend = world.accountWithEmail("friend@demo.example");
  const friendsKey = friend && world.passKeys.issue(friend, "page");
  const credits = { type: "CREDITS", productid: "46" };
  const order = (offer: string) => ask("order", { offer, productId: 46 });
  const tellsOf = (query: Record<string, string>) => page(query).includes("You have already paid");

  const late = order("credits_100");
  const { orderid } = order("credits_550");
  expect(ask("pay", { orderid })).toEqual({ success: true });
  // Sent from a page that the member has left long ago.
  expect(ask("pay", late)).toEqual({ success: false });
  expect(me.paymentMethods).toHaveLength(1);
  expect(page(credits)).toContain("€\u00a08.99 for &ldquo;550 credits&rdquo;");
  // Even an order for another pack is answered with the payment that nobody has heard of, and gets
  // no order id.
  expect(order("credits_1200")).toEqual({ success: true, isPaid: true });
  // A different product, the paywall for live tokens and another member's key: the payment must
  // show on none of them.
  const others: Record<string, string>[] = [
    { type: "CREDITS", productid: "53" },
    { type: "CREDITS", typeid: "2", productid: "46" },
    { ...credits, key: String(friendsKey) },
  ];
  expect(others.map(tellsOf)).toEqual([false, false, false]);

  // Another member's key must not silence the message, although this step answers with success
  // either way.
  ask("heard", { orderid, key: friendsKey });
  expect(tellsOf(credits)).toBe(true);
  ask("heard", { orderid });
  expect(tellsOf(credits)).toBe(false);
  expect(ask("pay", order("credits_550"))).toEqual({ success: true });
  expect(tellsOf(credits)).toBe(true);
  world.clock.advance(3600);
  expect(tellsOf(credits)).toBe(false);
  // Only the two accepted payments count. The late order and the refused one for 1,200 credits
  // left none.
  expect(world.orders.of(me).filter(({ payment }) => payment)).toHaveLength(2);
});

test("books only what the store was paid for, once for each payment", () => {
  const { world, me, buy } = open("member");
  expect(buy("premium_month", "book")()).toEqual({ success: false });
  expect(world.limits.isPremium(me)).toBe(false);
  const proof = { purchaseToken: "paid", transaction: "1" };
  expect(buy("premium_month", "book", proof)()).toEqual({ success: true });
  expect(world.limits.isPremium(me)).toBe(true);
  // The same proof pays for nothing else.
  expect(buy("vip_month", "book", proof)()).toEqual({ success: false });
  expect(paywallStep(world, "order", { key: "guessed", offer: "premium_month" })).toEqual({
    success: false,
  });
});

test.each([
  [{ type: "PREMIUM", trigger: "likelimit" }, "Never run out of likes", "Premium, 3 months"],
  [{ type: "PRODUCT", productid: "54" }, "first in line", "VIP, 1 month"],
  [{ type: "PRODUCT", productid: "38" }, "A boost every day", "Every day for a month"],
  [{ type: "CREDITS", productid: "38" }, "Credits for your boost", "1,200 credits"],
  [{ type: "CREDITS", typeid: "2" }, "Cheer them on", "500 live tokens"],
])("opened with %j, the page sells what the app has asked for", (query, title, offer) => {
  const shown = open("member").page(query);
  expect(shown).toContain(title);
  expect(shown).toContain(offer);
});

test("text from the page's address can't become markup", () => {
  const { page } = open("member");
  // The item id ends up inside the page's script, where a closing tag would end it early. No other
  // member is named, so the page has no picture of its own that could match.
  const shown = page({ type: "CREDITS", itemid: "</script><img src=x onerror=alert(1)>" });
  expect(shown).not.toContain("<img");
});

test("the page has an origin of its own, and only the app may show it in a frame", async () => {
  const service = await startService({ port: 0, quiet: true });
  try {
    const client = new TestClient(service);
    await client.signIn();
    const { paywallBaseUrl } = await client.call("settings.get");
    expect(new URL(paywallBaseUrl).origin).not.toBe(new URL(service.apiUrl).origin);
    const answer = await fetch(`${paywallBaseUrl}&type=PREMIUM&lng=en`);
    expect(await answer.text()).toContain("Premium, 1 month");
    expect(answer.headers.get("content-security-policy")).toContain(new URL(service.apiUrl).origin);
    // Replaces everything from the key to the end of the address.
    const expired = await (await fetch(paywallBaseUrl.replace(/key=.*/, "key=old"))).text();
    expect(expired).toContain("expired");
  } finally {
    await service.stop();
  }
});
