/*
 * Tests what members buy with credits, end to end against one running service. A purchase is tried
 * first; if credits are missing, the refusal names the product and the item, and `payOnPaywall`
 * takes these to the paywall, which must then complete the purchase. `client` is replaced before
 * each test, and the helpers use whichever client is current. Joining again with the same client
 * goes on as another member.
 */
import { callControl } from "../control/callControl";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

const NOW = 1_800_000_000;

let service: RunningService;
let client: TestClient;

beforeAll(async () => {
  service = await startService({ port: 0, controlPort: 0, quiet: true, now: NOW });
});
afterAll(() => service.stop());
beforeEach(() => {
  client = new TestClient(service);
});

const credits = async () => (await client.call("settings.get")).credits;
const buy = (method: string, confirm: number) =>
  client.call(method, { trigger: "profile", confirm, checkAvatar: 1 });

/**
 * Buys credits on the page that the app opens after a refusal; the second call must book nothing.
 */
async function payOnPaywall({ productid, itemid }: { productid: number; itemid: string }) {
  const { paywallBaseUrl } = await client.call("settings.get");
  // The address of the paywall carries the key of the member. Each step sends it along, as the
  // pages are called without the client.
  const key = new URL(paywallBaseUrl).searchParams.get("key");
  const step = async (name: string, values: Record<string, unknown>) => {
    const url = `${new URL(paywallBaseUrl).origin}/pages/paywall/${name}`;
    const answer = await fetch(url, { method: "POST", body: JSON.stringify({ ...values, key }) });
    return (await answer.json()) as { success: boolean; orderid: string };
  };
  // The product and the item come from the refusal. They tie this order to the purchase that was
  // broken off.
  const { orderid } = await step("order", {
    offer: "credits_550",
    productId: productid,
    itemId: itemid,
  });
  // Both calls name the same order and transaction, as when an app reports a payment twice.
  const book = () => step("book", { orderid, purchaseToken: "paid", transaction: orderid });
  return [await book(), await book()].map(({ success }) => success);
}

test("a gift that the member had too few credits for is sent once, as soon as they have bought some", async () => {
  await client.join("no-credits");
  const friend = new TestClient(service);
  const recieverid = await friend.join();
  const gifts = async () => {
    const found = await friend.call("Messages.searchInbox", { search: "For your desk", limit: 9 });
    // Before the gift arrives there is no thread to open, so the search has to come first.
    if (found.length === 0) {
      return 0;
    }
    const { messages } = await friend.call("Messages.getConversation", {
      threadid: found[0].threadid,
    });
    return messages.filter((each: { notificationType: number }) => each.notificationType === 17)
      .length;
  };
  const gift = client.call("gifts.sendGift", { recieverid, giftid: 3, message: "For your desk" });
  // Turns the expected rejection into a value. Had the gift been sent, `refusal` would be the
  // answer instead, and the next check would fail.
  const refusal = await gift.catch((error) => error.refusal);
  expect(refusal).toMatchObject({ code: 510, productid: 11, itemid: "3" });
  expect(await gifts()).toBe(0);
  // Both calls report success, so the client can't tell the repetition from the first. Only the
  // balance below shows that it was booked once: a second booking would add another 550.
  expect(await payOnPaywall(refusal)).toEqual([true, true]);
  expect([await gifts(), await credits()]).toEqual([1, 450]);
});

test.each([
  ["boost.add", 11, 12, 19, 20],
  ["spotlight.add", 3, 4, 1, 2],
  ["Payment.addFirstInSearch", 6, 7, 17, 18],
  ["game.pickMe", 14, 15, 21, 22],
])(
  "%s takes credits only from a member who has an approved photo and has confirmed the price",
  async (method, ...states) => {
    // The columns are the state numbers for bought, price to confirm, no photo, and photo still
    // being checked.
    const [bought, toConfirm, noPhoto, isChecked] = states;
    await client.join("new");
    expect(await buy(method, 1)).toEqual({ state: noPhoto, success: false });
    await client.join("photo-checked");
    expect(await buy(method, 1)).toEqual({ state: isChecked, success: false });
    await client.join();
    const before = await credits();
    // Without confirmation the state asks for it and the balance stays as it was. The same call
    // with `confirm` 1 then takes 100 credits.
    expect(await buy(method, 0)).toEqual({ state: toConfirm, success: false });
    expect(await credits()).toBe(before);
    expect(await buy(method, 1)).toEqual({ state: bought, success: true });
    expect(await credits()).toBe(before - 100);
  },
);

test("a boost reports new people each time that it is asked for, until it ends", async () => {
  await client.join();
  await buy("boost.add", 1);
  const seen: number[] = [];
  // The advances add up: the polls come 120, 420 and 1,020 seconds after the start. The boost
  // still runs at the second and is over by the third, which must nevertheless bring the viewers
  // that came in between.
  for (const [seconds, isBoost] of [
    [120, true],
    [300, true],
    [600, false],
  ] as const) {
    await callControl(service, "clock", { advance: seconds });
    const { seeingMeUsers, ...poll } = await client.call("boost.fetch");
    expect(seeingMeUsers.length).toBeGreaterThan(0);
    seen.push(...seeingMeUsers.map(({ userId }: { userId: number }) => userId));
    // The total must equal the number of people reported so far, so none may be left out of the
    // polls.
    expect(poll).toMatchObject({ isBoost, seeingMeTotalCounter: seen.length });
  }
  // A set drops duplicates, so equal sizes prove that nobody was reported twice.
  expect(new Set(seen).size).toBe(seen.length);
  await expect(client.call("boost.getBoostAssignments")).resolves.toMatchObject({
    isBoost: false,
    wasBoost: true,
    seenYouCounter: seen.length,
  });
  const activity = await client.call("boost.getActivity");
  const types = new Set(activity.map(({ type }: { type: string }) => type));
  expect(types).toEqual(new Set(["VISITOR", "LIKE", "MESSAGE"]));
  for (const { user } of activity) {
    expect(seen).toContain(user.userid);
  }
});

test("a member who has the first place in search every day can't pay for it again", async () => {
  await client.join("search-first-daily");
  const offer = { trigger: "search", confirm: 1, checkAvatar: 1 };
  await expect(client.call("Payment.addFirstInSearch", offer)).rejects.toMatchObject({ code: 530 });
});

test("a member who pays for the spotlight gets its first place, and news of it", async () => {
  const userid = await client.join();
  const news = async () => (await client.call("counters.get")).moreTab;
  const [before, heard] = [(await client.call("Spotlight.get"))[0], await news()];
  await buy("spotlight.add", 1);
  expect(await news()).toBe(heard + 1);
  const [first, second] = await client.call("Spotlight.get");
  expect(first).toMatchObject({ user: { userid } });
  expect(first.spotlightId).toBeGreaterThan(before.spotlightId);
  // Whoever was first before must now be second, unchanged: a new place pushes the others down and
  // replaces none.
  expect(second).toEqual(before);
});

test("the first super-like is free, and the next one counts as a like until it is paid for", async () => {
  await client.join("no-credits");
  const [one, two] = await client.call("Explore.getStories", { amount: 2, withPhotos: true });
  const superLike = ({ userId }: { userId: number }) =>
    client.call("superLike.superLike", { userid: userId, referrer: "explore" });
  await expect(client.call("superLike.getData")).resolves.toEqual({ hasFree: true });
  expect((await superLike(one)).relation).toEqual(expect.arrayContaining(["isuperlike"]));
  await expect(client.call("superLike.getData")).resolves.toEqual({ hasFree: false });
  const refusal = await superLike(two).catch((error) => error.refusal);
  expect(refusal).toMatchObject({ code: 510, productid: 53, hasLiked: true });
  // The super-like was refused for want of credits, yet the vote has been cast: the refusal
  // reports the plain like that took its place.
  expect(refusal.relation).toContain("ivoteyes");
  // Paying completes the super-like without a second call of `superLike.superLike`.
  await payOnPaywall(refusal);
  expect(await client.call("user.getprofile", { userid: two.userId })).toMatchObject({
    isSuperLike: true,
  });
});

test("a member can send only stickers from packs that they have", async () => {
  const other = new TestClient(service);
  const recieverid = await other.join();
  await client.join();
  const packs = await client.call("stickers.getPacks");
  const send = (stickerid: number) =>
    client.call("stickers.sendSticker", { recieverid, stickerid });
  // The three packs that the member lacks cover the different ways to get one: those with a price
  // are bought, the others added. A premium pack is expected to fail, so its stickers aren't tried
  // again.
  const missing = packs.filter(({ added }: { added: boolean }) => !added);
  expect(missing).toHaveLength(3);
  for (const { stickerPackId, stickers, price, isPremium } of missing) {
    await expect(send(stickers[0].stickerId)).rejects.toMatchObject({ code: 400 });
    const method = price > 0 ? "stickers.buyPack" : "stickers.addPack";
    const { success } = await client.call(method, { packId: stickerPackId });
    expect(success).toBe(!isPremium);
    if (success) {
      await send(stickers[0].stickerId);
    }
  }
});

test("a purchase that is reported when the next member has signed in belongs to the one who paid", async () => {
  const buyer = await client.join();
  await client.call("payment.createCreditsOrder", { pricepointid: 1 });
  const next = new TestClient(service);
  await next.join();
  // `next` uses the default device of the test client, like the buyer, while the stranger is on
  // another one. That is what decides whose report is believed.
  const stranger = new TestClient(service, "another-device");
  await stranger.join();
  // The order id starts with the id of the buyer, which tells whom the credits are for even though
  // someone else is signed in. The transaction stays the same in each report.
  const report = (orderId: string, reporter = next) =>
    reporter.call("payment.verifyIosPayment", {
      receipt: JSON.stringify({ productId: "credits_550" }),
      orderId,
      transactionId: "store-1",
    });
  // From another phone the receipt can only be made up.
  expect(await report(`${buyer}:profile`, stranger)).toEqual({ success: false, errorId: 1 });
  expect(await report("1:profile")).toEqual({ success: false, errorId: 1 });
  expect(await report(`${buyer}:profile`)).toEqual({ success: true });
  // The transaction has been booked by now, so its repetition gets an error of its own, 2 instead
  // of 1.
  expect(await report(`${buyer}:profile`)).toEqual({ success: false, errorId: 2 });
  // The buyer has 500 + 550 = 1,050 credits, and the member who sent the report keeps 500.
  expect([await credits(), (await next.call("settings.get")).credits]).toEqual([1050, 500]);
});
