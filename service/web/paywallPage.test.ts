import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";
import { createWorld } from "../world/createWorld";
import { productIds } from "../world/Shop";
import { paywallPage, paywallStep } from "./paywallPage";

const addresses = { origin: "http://here", chat: "ws://here/chat", rooms: "http://rooms" };

function open(scenario: string) {
  const world = createWorld(addresses, "test", null);
  const me = world.accountWithEmail(`${scenario}@demo.example`);
  if (!me) {
    throw new Error("No such account");
  }
  const key = world.passKeys.issue(me, "page");
  const page = (query: Record<string, string>) =>
    paywallPage(world, new URLSearchParams({ key, ...query })) ?? "";
  const buy = (offer: string, productid: number, itemid: string, purchaseToken = "paid") => {
    const order = paywallStep(world, "order", { key, offer, productid, itemid });
    const { orderid } = order as { orderid: string };
    const book = () => paywallStep(world, "book", { key, orderid, purchaseToken });
    return { first: book(), second: book() };
  };
  return { world, me, page, buy };
}

test("delivers what was refused for lack of credits, once the credits are paid", () => {
  const { world, me, page, buy } = open("no-credits");
  const deliver = jest.fn();
  const charge = () => world.shop.charge(me, productIds.messageBomb, "7", deliver);
  expect(charge).toThrow("510");
  const shown = page({ type: "CREDITS", productid: "46", itemid: "7" });
  expect(shown).toContain("550 credits");
  expect(shown).not.toContain("100 credits");

  expect(buy("credits_550", productIds.messageBomb, "7")).toEqual({
    first: { success: true },
    second: { success: false },
  });
  expect(deliver).toHaveBeenCalledTimes(1);
  expect(me.credits).toBe(250);
});

test("books only what the store was paid for, and only for the page's own member", () => {
  const { world, me, buy } = open("member");
  expect(buy("premium_month", 0, "", "").first).toEqual({ success: false });
  expect(world.limits.isPremium(me)).toBe(false);
  expect(buy("premium_month", 0, "").first).toEqual({ success: true });
  expect(world.limits.isPremium(me)).toBe(true);
  expect(paywallStep(world, "order", { key: "guessed", offer: "premium_month" })).toEqual({
    success: false,
  });
});

test("writes nothing from its address into the page as markup", () => {
  const { page } = open("member");
  const shown = page({ type: "CREDITS", itemid: "</script><img src=x onerror=alert(1)>" });
  expect(shown).not.toContain("<img");
});

describe("over HTTP", () => {
  let service: RunningService;
  beforeAll(async () => {
    service = await startService({ port: 0, quiet: true });
  });
  afterAll(() => service.stop());

  test("the address in the settings opens the page", async () => {
    const client = new TestClient(service);
    await client.signIn();
    const { paywallBaseUrl } = await client.call("settings.get");
    const page = await (await fetch(`${paywallBaseUrl}&type=PREMIUM&lng=en`)).text();
    expect(page).toContain("Premium, 1 month");
    const expired = await (await fetch(paywallBaseUrl.replace(/key=.*/, "key=old"))).text();
    expect(expired).toContain("expired");
  });
});
