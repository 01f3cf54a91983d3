/*
 * Runs the purchases of PurchaseController against a test service that keeps credits, rules and a
 * clock, while a TestMember stands in for the person at the screen. A test sets the member's
 * answers, or what happens at a page or paywall, before it starts a purchase. Afterwards it
 * compares the returned attempt with the credits taken, the calls received and the dialogs,
 * paywalls and toasts shown. Much of it is about paying once: after two presses, a lost answer, a
 * visit to the paywall or a change of page.
 */
import { ConversationModule } from "../api/ConversationModule";
import { PersonModule } from "../api/PersonModule";
import { PhotoModule } from "../api/PhotoModule";
import { RuleModule } from "../api/RuleModule";
import { SettingsModule } from "../api/SettingsModule";
import { StickersModule } from "../api/StickersModule";
import { serviceForTests } from "../api/TestService";
import { EventHandler } from "../core/EventHandler";
import { tellPages } from "../core/notePress";
import { ProductId } from "../core/ProductId";
import { TranslationHelper } from "../core/texts/TranslationHelper";
import { Settings } from "../model/memberSettings";
import type { GenericPaywallRequest } from "../model/payments";
import { SessionEndedError } from "../model/SessionEndedError";
import { TestMember } from "../rules/TestMember";
import { PurchaseController } from "./PurchaseController";

const OTHER = 105;
/**
 * What each of the four placements below takes from the credits.
 */
const COST = 100;

const service = serviceForTests();
let member: TestMember;

beforeAll(() => TranslationHelper.start());
// A new member for each test, so that the counts of dialogs, paywalls and toasts start at nothing.
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => member.leave());

/**
 * NaN equals no expected amount, so a failed reading of the settings can't pass for a balance of
 * 0.
 */
const credits = async () => (await SettingsModule.update())?.credits ?? Number.NaN;

/**
 * Changes the rules of one account on the server, then drops the stored ones, since a purchase
 * could otherwise still be judged by rules read earlier.
 */
async function setRules(rules: object): Promise<void> {
  await service.control("/settings", { email: "member@demo.example", rules });
  await RuleModule.deleteSelfAndAllPersons();
}

/** Runs a purchase, and tells what the server has taken for it. */
async function spentIn(run: () => Promise<unknown>): Promise<number> {
  // The balance is read before and after, so a positive result is what was paid: 100 for one
  // boost, 200 if it were charged twice.
  const before = await credits();
  await run();
  return before - (await credits());
}

const pay = (request: GenericPaywallRequest) => service.buyCredits(request);

/**
 * Four products that share one course of purchase. `states` holds the code with which each outcome
 * is reported: bought, price not agreed to, not bought, photo needed, photo still being checked.
 * No code occurs twice in the table, so an outcome reported for the wrong product fails the test.
 */
const placements = [
  {
    name: "a boost",
    method: "boost.add",
    productId: ProductId.BOOST,
    ruleId: "product.boost",
    states: { bought: 11, toConfirm: 12, none: 13, noPhoto: 19, checked: 20 },
    buy: (isConfirmed?: boolean) => PurchaseController.buyBoost("test", isConfirmed),
  },
  {
    name: "the spotlight",
    method: "spotlight.add",
    productId: ProductId.SPOTLIGHT,
    ruleId: "product.spotlight",
    states: { bought: 3, toConfirm: 4, none: 5, noPhoto: 1, checked: 2 },
    buy: (isConfirmed?: boolean) => PurchaseController.buySpotlight("test", isConfirmed),
  },
  {
    name: "the first place in search",
    method: "Payment.addFirstInSearch",
    productId: ProductId.FIRSTINSEARCH,
    ruleId: "product.firstinsearch",
    states: { bought: 6, toConfirm: 7, none: 8, noPhoto: 17, checked: 18 },
    buy: (isConfirmed?: boolean) => PurchaseController.buyFirstInSearch("test", isConfirmed),
  },
  {
    name: "the first place in the game",
    method: "game.pickMe",
    productId: ProductId.PICKME,
    ruleId: "product.pickme",
    states: { bought: 14, toConfirm: 15, none: 16, noPhoto: 21, checked: 22 },
    buy: (isConfirmed?: boolean) => PurchaseController.buyPickMe(true, "test", isConfirmed),
  },
];

describe.each(placements)("$name", ({ method, productId, ruleId, states, buy }) => {
  test("is paid for only once, after the member has agreed to the price", async () => {
    // No answer is prepared yet, so the price is shown but not agreed to, and nothing is bought.
    expect(await buy()).toMatchObject({ success: false, state: states.toConfirm });
    member.answers = ["buy", "ok"];
    const spent = await spentIn(async () => {
      const [first, second] = await Promise.all([buy(), buy()]);
      expect(first).toMatchObject({ success: true, state: states.bought });
      // The very same object, not just an equal one: the second press joins the purchase that is
      // already running.
      expect(second).toBe(first);
    });
    expect(spent).toBe(COST);
    // One question for the price that led nowhere, then a question and the thanks for the
    // purchase. Two separate purchases would have shown more.
    expect(member.dialogs).toHaveLength(3);
    // Each attempt first asks the server with 0, and only the agreed one repeats the call with 1.
    // The second press adds no call.
    expect((await service.paramsOf(method)).map(({ confirm }) => confirm)).toEqual([0, 0, 1]);
  });

  test("is not sold when the rules forbid it", async () => {
    await setRules({ [ruleId]: "like.limit" });
    expect(await buy(true)).toMatchObject({ success: false, state: states.none });
    // The price is already agreed to here, so the rule alone stops the purchase, before the server
    // is asked to sell anything.
    expect(await service.paramsOf(method)).toEqual([]);
  });

  test("waits for a photo, and for its check", async () => {
    await service.signIn("new");
    expect(await buy(true)).toMatchObject({ success: false, state: states.noPhoto });
    member.answers = ["upload"];
    // Plays the page for adding a photo: it uploads one and reports back through the `onResult`
    // that the page was given. The interrupted purchase then goes on by itself.
    member.atPage = async ({ params }) => {
      await PhotoModule.upload(await service.newPicture(), "PROFILE", "camera");
      (params as { onResult: (hasAdded: boolean) => void }).onResult(true);
    };
    expect(await buy(true)).toMatchObject({ success: true, state: states.bought });
    await service.signIn("photo-checked");
    expect(await buy(true)).toMatchObject({ success: false, state: states.checked });
    expect(member.dialogs).toHaveLength(4);
  });

  test("is delivered by the paywall to a member who lacks the credits", async () => {
    await service.signIn("no-credits");
    expect(await buy(true)).toMatchObject({ success: false, state: states.none });
    expect(await credits()).toBe(0);
    // From here on the member really pays at the paywall, where the attempt before left it without
    // paying.
    member.atPaywall = pay;
    const attempt = await buy(true);
    expect(attempt).toMatchObject({ success: true, state: states.bought, showedPaywall: true });
    // Paying brings 550 credits and the placement takes 100 of them, which leaves 450.
    expect(await credits()).toBe(550 - COST);
    const request = { type: "GENERIC_PAYWALL_REQUEST_CREDITS", trigger: "test", productId };
    expect(member.paywalls.slice(0, 2)).toMatchObject([request, request]);
    // One call for each attempt. After the payment the app doesn't ask for the placement again,
    // since the request for credits already named the product to deliver.
    expect(await service.paramsOf(method)).toHaveLength(2);
  });

  test("is delivered even if the member leaves the paywall before it hears of the payment", async () => {
    await service.signIn("no-credits");
    // Pays, but gives the paywall's answer the other way round, as if nothing had been bought. The
    // purchase must find out by other means that it was delivered.
    member.atPaywall = async (request) => !(await pay(request));
    expect(await buy(true)).toMatchObject({ success: true, state: states.bought });
    expect(await credits()).toBe(550 - COST);
  });

  test("is paid for only once, whenever the connection breaks", async () => {
    // With "lost" nothing is charged and the purchase fails with an error. With "drop" below the
    // server has done its work and only the answer is missing, so the purchase must end as a
    // success that cost 100, not 200.
    await service.fail(method, { kind: "lost" });
    expect(await spentIn(() => expect(buy(true)).rejects.toThrow())).toBe(0);

    await service.fail(method, { kind: "drop" });
    const answerLost = async () => expect(await buy(true)).toMatchObject({ success: true });
    expect(await spentIn(answerLost)).toBe(COST);
  });
});

// The two accounts reach different questions: one would be asked to agree to the price, the other
// to buy credits.
test.each(["premium", "no-credits"])(
  "a member who has left the page isn't asked for the price or for credits on the next one (%s)",
  async (scenario) => {
    await service.signIn(scenario);
    let pages = ["profile"];
    tellPages(() => pages);
    // Keeping the answer back gives the test time to change the page while the purchase is under
    // way.
    const answer = await service.hold("boost.add");
    const end = PurchaseController.buyBoost("test");
    await answer.isKept();
    pages = ["profile", "conversation"];
    await answer.release();
    expect(await end).toMatchObject({ success: false });
    expect([...member.dialogs, ...member.paywalls]).toEqual([]);
    // The source of the pages outlives this test, so it is set back to an empty list.
    tellPages(() => []);
  },
);

describe("on a slow line", () => {
  let pages: string[];
  beforeEach(() => {
    pages = ["profile"];
    tellPages(() => pages);
  });
  afterEach(() => tellPages(() => []));

  // The first press ends silently because its page is no longer on top. If the second only joined
  // it, no dialog would open at all, so the one dialog belongs to the new page.
  test("a member who presses again on the next page is asked for the price there", async () => {
    const answer = await service.hold("boost.add");
    const first = PurchaseController.buyBoost("test");
    await answer.isKept();
    pages = ["profile", "boost"];
    const second = PurchaseController.buyBoost("test");
    await answer.release();
    await Promise.all([first, second]);
    expect(member.dialogs).toHaveLength(1);
  });

  test("a member who has left the page gets a short notice of their purchase", async () => {
    const answer = await service.hold("boost.add");
    const boost = PurchaseController.buyBoost("test", true);
    await answer.isKept();
    pages = ["profile", "conversation"];
    await answer.release();
    expect(await boost).toMatchObject({ success: true });
    // No dialog with thanks over the conversation, just one toast.
    expect([member.dialogs.length, member.toasts.length]).toEqual([0, 1]);
  });

  test("a member who has left the page gets a notice that a gift couldn't be paid", async () => {
    await service.signIn("no-credits");
    // A gift calls for the conversation before it is paid, so the page changes ahead of the point
    // where the paywall would open.
    const answer = await service.hold("Messages.getConversation");
    const gift = PurchaseController.buyGifts(OTHER, 3, "");
    await answer.isKept();
    pages = ["profile", "conversation"];
    await answer.release();
    expect(await gift).toBe(false);
    expect([member.paywalls.length, member.toasts.length]).toEqual([0, 1]);
  });
});

test("a purchase that one member has begun isn't paid by the next", async () => {
  member.answers = ["buy"];
  // Another account signs in while the question for the price is open. The "buy" that follows must
  // not be charged to it, so the call with `confirm` 1 is never made.
  member.beforeAnswer = () => service.signIn("friend");
  await expect(PurchaseController.buyBoost("test")).rejects.toThrow(SessionEndedError);
  expect(await service.paramsOf("boost.add")).toMatchObject([{ confirm: 0 }]);
});

test("a running boost is extended, and offered for every day afterwards", async () => {
  member.answers = ["buy", "ok"];
  await PurchaseController.buyBoost("test");
  member.answers = ["buy", "upsell"];
  member.atPaywall = () => true;
  const attempt = await PurchaseController.buyBoost("test", false, 12);
  // The first purchase left two dialogs, the price and the thanks, so index 2 is the question of
  // the second. It mentions the 12 that was passed in.
  expect(member.dialogs[2]?.message?.text).toContain("12");
  // "upsell" is the answer to the thanks. What comes of that offer is reported apart from the
  // boost itself, which has already succeeded.
  expect(attempt).toMatchObject({ success: true, dailyBoostBuyAttempt: { success: true } });
  expect(member.paywalls).toMatchObject([
    { type: "GENERIC_PAYWALL_REQUEST_PRODUCT", trigger: "boostsuccess", productId: 38 },
  ]);
});

test("a purchase counts even if the offer after it can't be shown", async () => {
  const buy = () => PurchaseController.buyPickMe(false, "test", true);
  await buy();
  member.answers = ["upsell"];
  // The error is thrown while the offer is being opened, after the server has taken the purchase.
  // It may cost the member the offer, hence null, but not the success.
  const end = EventHandler.addListener("LAUNCH_PAYWALL", () => {
    throw new Error("No page to show it on");
  });
  expect(await buy()).toMatchObject({ success: true, dailyPickMeBuyAttempt: null });
  // Removes the listener, which would otherwise break the paywall in the tests that follow.
  end();
});

describe("a message bomb", () => {
  const send = (text = "Who comes to the lake tomorrow?") =>
    PurchaseController.buyMessageBomb("messagebomb", text, true);
  const titles = () => member.dialogs.map(({ title }) => title?.text);

  test("is paid for only once, and a dialog tells why the next one has to wait", async () => {
    await service.fail("Messages.sendMessageBomb", { kind: "drop" });
    expect(
      await spentIn(async () => {
        // The answer to the first sending is dropped, yet it counts as sent. The second is refused
        // with 27, and once the clock has moved on the reason changes to 28. Only the first is
        // charged, 300 in all.
        expect(await send()).toMatchObject({ success: true, state: 23, status: "MODERATING" });
        expect(await send()).toMatchObject({ success: false, state: 27 });
        await service.control("/clock", { advance: 3600 });
        expect(await send()).toMatchObject({ success: false, state: 28 });
      }),
    ).toBe(300);
    // A set drops repeated titles, so the success and both refusals must each have a title of
    // their own.
    expect(new Set(titles()).size).toBe(3);
  });

  test("is delivered by the paywall to a member who lacks the credits", async () => {
    await service.signIn("no-credits");
    expect(await send()).toMatchObject({ success: false, showedPaywall: true, state: null });
    member.atPaywall = pay;
    expect(await send()).toMatchObject({
      success: true,
      showedPaywall: true,
      status: "MODERATING",
      messageBombTimeLeft: expect.any(Number),
    });
    // The 550 bought less the 300 for the message.
    expect(await credits()).toBe(250);
    expect(member.dialogs).toEqual([]);
  });
});

describe("a super-like", () => {
  const send = () => PurchaseController.buyPersonSuperLike(OTHER, "test");

  test("is free the first time, and counts as a like until the next one is paid for", async () => {
    await service.signIn("no-credits");
    // Works without any credits, which shows that the first one costs nothing.
    expect(await send()).toMatchObject({
      success: true,
      relation: expect.arrayContaining(["isuperlike"]),
    });
    const next = () => PurchaseController.buyPersonSuperLike(106, "test");
    // Nobody pays at the paywall yet, so the super-like fails, but the ordinary like that came
    // with it remains.
    expect(await next()).toMatchObject({ success: false, hasLiked: true, relation: ["ivoteyes"] });
    member.atPaywall = pay;
    expect(await next()).toMatchObject({ success: true, showedPaywall: true });
    // Both requests name the member who was to get the super-like, and the free one before them
    // asked for nothing.
    expect(member.paywalls).toMatchObject([{ otherUserId: 106 }, { otherUserId: 106 }]);
    expect(await PersonModule.get(106)).toMatchObject({ isSuperLike: true });
  });

  test("is not sent when the rules forbid it", async () => {
    await setRules({ "product.superlike": "like.limit" });
    expect(await send()).toMatchObject({ success: false, state: "0", relation: null });
    // The rule is checked before the server is called, so the free super-like isn't used up
    // either.
    expect(await service.paramsOf("superLike.superLike")).toEqual([]);
  });
});

describe("with credits,", () => {
  // The first pack that has a price: a free one would leave nothing to measure.
  const stickers = async () => (await StickersModule.getPacks())?.find(({ price }) => price);

  test.each([
    {
      name: "a gift",
      method: "gifts.sendGift",
      cost: 100,
      buy: () => PurchaseController.buyGifts(OTHER, 3, "For your desk"),
    },
    {
      name: "a pack of stickers",
      method: "stickers.buyPack",
      cost: 250,
      buy: async () =>
        PurchaseController.purchaseStickerPack((await stickers())?.stickerPackId ?? 0),
    },
  ])(
    "$name is paid for only once, after a lost answer, two presses or a visit to the paywall",
    async ({ method, cost, buy }) => {
      await service.fail(method, { kind: "drop" });
      const twice = () => Promise.all([buy(), buy()]);
      // Covers two dangers at once: the first answer is lost while a second press is waiting. Both
      // presses report success and the cost is taken a single time.
      expect(await spentIn(async () => expect(await twice()).toEqual([true, true]))).toBe(cost);

      await service.signIn("no-credits");
      expect(await buy()).toBe(false);
      member.atPaywall = pay;
      expect(await buy()).toBe(true);
      // For the gift 450 are left, for the stickers 300.
      expect(await credits()).toBe(550 - cost);
    },
  );
});

// The number is how many paywalls the account may see over three presses: none with enough
// credits, otherwise one.
test.each([
  ["member", 0],
  ["no-credits", 1],
])('the account "%s" pays only once to highlight a message', async (scenario, paywalls) => {
  await service.signIn(scenario);
  const { messageId } = (await ConversationModule.send(OTHER, "Look at this"))?.message ?? {};
  const highlight = () =>
    PurchaseController.buyHighlightedMessage("highlight_message", OTHER, messageId ?? "");
  member.atPaywall = pay;
  await Promise.all([highlight(), highlight()]);
  // This press comes after the other two have ended, so there is no running purchase to join. It
  // still succeeds, without another paywall.
  expect(await highlight()).toMatchObject({ success: true });
  expect(member.paywalls).toHaveLength(paywalls);
  const conversation = await ConversationModule.getConversation(OTHER);
  expect(conversation?.messages?.find((each) => each.messageId === messageId)).toMatchObject({
    isPremium: true,
  });
});

describe("premium", () => {
  const buy = () => PurchaseController.buyPremium("settings.unlimited");

  test("is bought when the paywall says so", async () => {
    expect(await buy()).toMatchObject({ success: false, showedPaywall: true });
    member.atPaywall = () => true;
    expect(await buy()).toMatchObject({ success: true, showedPaywall: true });
  });

  test("that was bought on another phone is no longer offered", async () => {
    // Has the old settings read first, so that the change on the server happens behind the app's
    // back.
    await SettingsModule.get();
    const email = "member@demo.example";
    await service.control("/settings", { email, settings: { isdiamond: true } });
    await setRules({ "settings.unlimited": "free" });
    expect(await buy()).toMatchObject({ success: true });
    // Read without forcing a reload: the purchase itself must have brought the new settings in.
    expect(await SettingsModule.get()).toMatchObject({ isdiamond: true });
  });

  test("isn't reported as bought when the rules can't be read", async () => {
    // Without rules nobody can tell whether the member already has premium, so neither success nor
    // a paywall is right, only a notice.
    await service.fail("user.getRuleFile", { kind: "drop" });
    expect(await buy()).toMatchObject({ success: false });
    expect(member.paywalls).toEqual([]);
    expect(member.toasts).toHaveLength(1);
  });
});

test("two presses switch anonymous browsing once, and only for members who may use it", async () => {
  const toggle = () => PurchaseController.toggleAnonymous();
  expect(await toggle()).toMatchObject({ success: false });
  await service.signIn("premium");
  // If both presses counted, the second would switch it off again and the setting would end as
  // false.
  await Promise.all([toggle(), toggle()]);
  expect(await SettingsModule.update()).toMatchObject({ browseanonymously: true });
});

test("prices are the server's, or the usual ones", async () => {
  const { STICKERS } = ProductId;
  const settings = (products: object[] | null) => Settings.fromJson({ products });
  // Without a list of products the built-in price of 250 holds. An entry for the same product
  // replaces it, here with 300.
  expect(await PurchaseController.getCost(STICKERS, settings(null))).toBe(250);
  const changed = settings([{ productId: STICKERS, credits: 300 }]);
  expect(await PurchaseController.getCost(STICKERS, changed)).toBe(300);
});
