/*
 * Runs purchases against the test service and breaks them off at awkward moments: the answer is
 * lost, the app restarts, the paywall is left or another member signs in. What counts is how often
 * the service was sent the purchase and how many credits remain, so that nothing is paid twice or
 * taken for bought without having arrived. `reload` ends one run of the app and starts the next,
 * while the service keeps its state between them. `PRODUCTS` drives the common cases, and the
 * tests after them cover single products.
 */
import { serviceForTests } from "../api/TestService";
import type { GenericPaywallRequest } from "../model/payments";

const EMAIL = "member@demo.example";
const OTHER = 105;

const service = serviceForTests();

/** What a run of the app has loaded, until it ends. */
function startApp() {
  const api = service.restartApp();
  // Required after the restart: imports at the top would hand the same modules to each run.
  const { Session }: typeof import("../api/Session") = require("../api/Session");
  const { TestMember }: typeof import("../rules/TestMember") = require("../rules/TestMember");
  const { PurchaseController: purchases }: typeof import("./PurchaseController") =
    require("./PurchaseController");
  const { SocialProfileController: profiles }: typeof import("./SocialProfileController") =
    require("./SocialProfileController");
  const { ConversationModule }: typeof import("../api/ConversationModule") =
    require("../api/ConversationModule");
  const { PersonModule }: typeof import("../api/PersonModule") = require("../api/PersonModule");
  const { AuthApiModule }: typeof import("../api/AuthApiModule") = require("../api/AuthApiModule");
  const texts: typeof import("../core/texts/TranslationHelper") = require("../core/texts/TranslationHelper");
  const member = new TestMember();
  return {
    api,
    member,
    /** Answers for which this run still waits must change nothing in the next one. */
    end: () => {
      member.leave();
      // Work begun in this run holds the old session, which is no longer current, so its checks
      // stop late answers.
      Session.current = new Session();
    },
    purchases,
    profiles,
    ConversationModule,
    PersonModule,
    AuthApiModule,
    texts,
  };
}
type App = ReturnType<typeof startApp>;

let running: App | null = null;

/** Starts the app anew, with the member who was signed in when it ended. */
async function reload(): Promise<App> {
  // The old run must end before `startApp` replaces it, or its late answers could reach the new
  // one.
  running?.end();
  running = startApp();
  await running.texts.TranslationHelper.start();
  return running;
}

// `running` isn't cleared, so the next `reload` ends the same run a second time; `end` has to bear
// that.
afterEach(() => running?.end());

interface Product {
  readonly what: string;
  readonly cost: number;
  /** Sends the purchase. */
  readonly send: string;
  /** Tells whether the member has it. */
  readonly ask: string;
  /** `ask` is called before each payment, too. */
  readonly isAskedBefore?: boolean;
  /** Finds the id of the message or photo for which the product is bought. */
  readonly find?: (app: App) => Promise<string | null | undefined>;
  readonly buy: (app: App, item: string) => Promise<{ success: boolean | null } | boolean>;
}

/**
 * The boost stays first, since a later test takes it by position; others are found by `what`. A
 * `cost` has to match what the service charges, as the sums below rest on it.
 */
const PRODUCTS: readonly Product[] = [
  {
    what: "a boost",
    cost: 100,
    send: "boost.add",
    ask: "boost.getBoostAssignments",
    isAskedBefore: true,
    buy: ({ purchases }) => purchases.buyBoost("test", true),
  },
  {
    what: "the spotlight",
    cost: 100,
    send: "spotlight.add",
    ask: "Spotlight.get",
    isAskedBefore: true,
    buy: ({ purchases }) => purchases.buySpotlight("test", true),
  },
  {
    what: "the first place in search",
    cost: 100,
    send: "Payment.addFirstInSearch",
    ask: "search.getFirstInSearchCard",
    buy: ({ purchases }) => purchases.buyFirstInSearch("test", true),
  },
  {
    what: "a message to many",
    cost: 300,
    send: "Messages.sendMessageBomb",
    ask: "Messages.getMessageBombStatus",
    isAskedBefore: true,
    buy: ({ purchases }) => purchases.buyMessageBomb("test", "Who comes to the lake?", true),
  },
  {
    what: "a pack of stickers",
    cost: 250,
    send: "stickers.buyPack",
    ask: "stickers.getPacks",
    buy: ({ purchases }) => purchases.purchaseStickerPack(3),
  },
  {
    what: "a gift",
    cost: 100,
    send: "gifts.sendGift",
    ask: "Messages.getConversation",
    isAskedBefore: true,
    buy: ({ purchases }) => purchases.buyGifts(OTHER, 3, "For your desk"),
  },
  {
    what: "a highlighted message",
    cost: 100,
    send: "Messages.highlightMessage",
    ask: "Messages.getConversation",
    find: async ({ ConversationModule }) =>
      (await ConversationModule.send(OTHER, "Look at this"))?.message?.messageId,
    buy: ({ purchases }, item) => purchases.buyHighlightedMessage("test", OTHER, item),
  },
  {
    what: "a super-like",
    cost: 100,
    send: "superLike.superLike",
    ask: "Messages.getConversation",
    buy: ({ purchases }) => purchases.buyPersonSuperLike(OTHER, "test"),
  },
  {
    what: "the super-like of a photo",
    cost: 100,
    send: "photo.superlike",
    ask: "user.getprofile",
    find: async ({ PersonModule }) =>
      (await PersonModule.get(OTHER))?.photos?.photosProfile?.[0]?.photoId,
    buy: ({ purchases }, item) => purchases.buyPhotoSuperLike(OTHER, Number(item), "test"),
  },
];

const creditsNow = async () =>
  ((await service.control("/purse", { email: EMAIL })) as { credits: number }).credits;
/**
 * Without free super-likes the purchase has to be paid with credits, as the sums expect.
 */
const setCredits = (credits: number) =>
  service.control("/change", { email: EMAIL, credits, freeSuperLikes: 0 });

/**
 * Kept out of `PRODUCTS`, whose tests change the credits in between: for this product the credits
 * are the only proof.
 */
const PICK_ME: Product = {
  what: "the first place in the game",
  cost: 100,
  send: "game.pickMe",
  ask: "settings.get",
  isAskedBefore: true,
  buy: ({ purchases }) => purchases.buyPickMe(true, "test", true),
};

/**
 * Presses while neither the answer arrives nor the app can find out what the member has. With
 * "lost" the purchase itself doesn't arrive, either.
 */
async function pressOffline(
  { send, ask, isAskedBefore }: Product,
  kind: "lost" | "drop",
  press: () => Promise<unknown>,
): Promise<void> {
  await service.fail(send, { kind });
  // A product that is asked about before the payment has its first question held. Only then is the
  // failure set, so it hits the question after the payment. Set earlier, it would stop the press
  // before anything was sent.
  const before = isAskedBefore ? await service.hold(ask) : null;
  const loseWord = () => service.fail(ask, { kind: "drop" });
  if (!before) {
    await loseWord();
  }
  // The press has to be running before the held question can be waited for, and the expectation is
  // attached at once so that the rejection finds a handler.
  const failure = expect(press()).rejects.toThrow("The connection failed");
  if (before) {
    await before.isKept();
    await loseWord();
    await before.release();
  }
  await failure;
}

describe.each(PRODUCTS)("$what", (product) => {
  const { cost, send, find, buy } = product;
  let item = "";

  async function openApp(credits: number): Promise<App> {
    const app = await reload();
    // Runs before the credits are set, so nothing it does can shift the sums.
    item = (await find?.(app)) ?? "";
    await setCredits(credits);
    return app;
  }

  const isBought = async (app: App): Promise<boolean> => {
    const answer = await buy(app, item);
    return typeof answer === "boolean" ? answer : answer.success === true;
  };
  // Requests that were lost on their way count too, although they cost nothing.
  const timesSent = async () => (await service.paramsOf(send)).length;

  test("whose answer was lost isn't paid for again after a restart, however many credits there are", async () => {
    const app = await openApp(1000);
    await pressOffline(product, "drop", () => buy(app, item));
    // More credits than before would speak against a payment, yet the product must be recognised
    // by its own trace: one request, and all 1200 credits left.
    await setCredits(1200);
    expect(await isBought(await reload())).toBe(true);
    expect([await timesSent(), await creditsNow()]).toEqual([1, 1200]);
  });

  test("that never arrived isn't taken for bought when the credits went elsewhere", async () => {
    const app = await openApp(1000);
    await pressOffline(product, "lost", () => buy(app, item));
    // The balance looks just as if the purchase had been paid. For a boost it goes from 1000 to
    // 900, and the second, real payment leaves 800.
    await setCredits(1000 - cost);
    expect(await isBought(await reload())).toBe(true);
    expect([await timesSent(), await creditsNow()]).toEqual([2, 1000 - 2 * cost]);
  });

  test("isn't taken for bought when credits come from elsewhere while the paywall is open", async () => {
    const app = await openApp(0);
    app.member.atPaywall = async () => {
      await setCredits(20);
      return false;
    };
    expect(await isBought(app)).toBe(false);
    const next = await reload();
    next.member.atPaywall = (request) => next.api.buyCredits(request);
    expect(await isBought(next)).toBe(true);
    // The 20 credits from the first visit stay, and the pack adds 550. A boost leaves 470 of them,
    // the message to many 270.
    expect(await creditsNow()).toBe(20 + 550 - cost);
  });

  test("is delivered when the member has bought the smallest pack and left the paywall", async () => {
    const app = await openApp(0);
    // 100 credits can't pay for the stickers at 250 or the message at 300, so these need the
    // larger pack.
    const pack = cost > 100 ? "credits_550" : "credits_100";
    // The credits are bought, but the paywall reports false, as if the member had left. The
    // purchase must then be found by looking for it, and the one request is the refused one.
    app.member.atPaywall = async (request) => !(await app.api.buyCredits(request, pack));
    expect(await isBought(app)).toBe(true);
    expect(await timesSent()).toBe(1);
  });

  test("isn't paid for again when the payment came only after the member had left the paywall", async () => {
    const app = await openApp(0);
    let left: GenericPaywallRequest | undefined;
    app.member.atPaywall = (request) => {
      left = request;
      return false;
    };
    expect(await isBought(app)).toBe(false);
    expect(left && (await app.api.buyCredits(left))).toBe(true);
    expect(await isBought(await reload())).toBe(true);
    // The late payment delivered the product, so the press after the restart only finds it. A
    // boost leaves 450 of the 550 credits.
    expect([await timesSent(), await creditsNow()]).toEqual([1, 550 - cost]);
  });
});

describe("the first place in the game, which only the credits can prove,", () => {
  const buy = (app: App) => PICK_ME.buy(app, "");
  const timesSent = async () => (await service.paramsOf(PICK_ME.send)).length;

  test.each([
    ["isn't paid for again after a restart when only its answer was lost", "drop", 1],
    ["is paid for at the next press when it never arrived", "lost", 2],
  ] as const)("%s", async (_, kind, times) => {
    const app = await reload();
    await setCredits(1000);
    await pressOffline(PICK_ME, kind, () => buy(app));
    expect(await buy(await reload())).toMatchObject({ success: true });
    // Both cases end at 900 credits. With "drop" the fall from 1000 proves the payment; with
    // "lost" the balance is still 1000, so the purchase is sent again.
    expect([await timesSent(), await creditsNow()]).toEqual([times, 900]);
  });

  test("isn't taken for bought when another purchase has cost as much", async () => {
    const app = await reload();
    await pressOffline(PICK_ME, "lost", () => buy(app));
    // The boost costs 100 as well, so the balance alone would suggest that the first place was
    // paid. `buyOnce` therefore drops its note when another purchase starts.
    await app.purchases.buyBoost("test", true);
    await buy(app);
    expect(await timesSent()).toBe(2);
  });
});

test.each([
  [
    "when the service has ended the session",
    async ({ PersonModule }: App) => {
      await service.control("/session", { email: EMAIL, end: "all" });
      await expect(PersonModule.get(OTHER, true)).rejects.toThrow();
    },
  ],
  ["when the member has signed out", ({ AuthApiModule }: App) => AuthApiModule.logout()],
])("a gift is not paid again %s meanwhile", async (_, leave) => {
  const gift = PRODUCTS.find(({ what }) => what === "a gift") as Product;
  const app = await reload();
  await pressOffline(gift, "drop", () => gift.buy(app, ""));
  await leave(app);
  await app.api.signIn("premium");
  // This member never sent the gift, so it goes out as the second request. Back with the first
  // member, the gift is recognised and the count stays at two.
  await gift.buy(app, "");
  expect(await service.paramsOf(gift.send)).toHaveLength(2);
  await app.api.signIn();
  expect(await gift.buy(app, "")).toBe(true);
  expect(await service.paramsOf(gift.send)).toHaveLength(2);
});

test("a boost isn't taken for bought because another tab has bought one", async () => {
  const app = await reload();
  const { callServer }: typeof import("../api/callServer") = require("../api/callServer");
  // Loads a status without a boost, which the next call makes outdated by buying one past the
  // controller. Were the comparison to start from this old status, the other tab's boost would
  // look like a new arrival.
  await app.profiles.getBoostStatus();
  const types = { trigger: String, confirm: Number };
  const params = { trigger: "test", confirm: 1 };
  await callServer({ method: "boost.add", returns: Object, types, params });
  await setCredits(0);
  expect(await app.purchases.buyBoost("test", true)).toMatchObject({ success: false });
});

test("a free super-like whose answer was lost isn't offered for credits", async () => {
  const superLike = PRODUCTS.find(({ what }) => what === "a super-like") as Product;
  const app = await reload();
  await pressOffline(superLike, "drop", () => superLike.buy(app, ""));
  const { profiles } = await reload();
  // The free super-like was spent on this person, so it must still show as free here, while the
  // next person gets none.
  expect(await profiles.getSuperLikePersonData(OTHER)).toMatchObject({ hasFree: true });
  expect(await profiles.getSuperLikePersonData(OTHER + 1)).toMatchObject({ hasFree: false });
});

test("a member who presses again much later buys the product once more", async () => {
  const [boost] = PRODUCTS as [Product];
  const app = await reload();
  await pressOffline(boost, "drop", () => boost.buy(app, ""));
  // The spy still reads the real clock while its argument is worked out; after that the time
  // stands still, six minutes ahead.
  jest.spyOn(Date, "now").mockReturnValue(Date.now() + 6 * 60_000);
  await boost.buy(app, "");
  expect(await service.paramsOf(boost.send)).toHaveLength(2);
});

test("a gift isn't taken for sent because another one has arrived", async () => {
  const gift = PRODUCTS.find(({ what }) => what === "a gift") as Product;
  const app = await reload();
  const give = (giftId: number) => app.purchases.buyGifts(OTHER, giftId, "");
  await pressOffline(gift, "drop", () => give(3));
  await pressOffline(gift, "lost", () => give(5));
  // Gift 5 goes first and is sent again, since it was lost. Gift 3 must then still be found,
  // although it is no longer the newest, and isn't sent a third time.
  expect([await give(5), await give(3)]).toEqual([true, true]);
  const given = (await service.paramsOf(gift.send)).map(({ giftid }) => giftid);
  expect(given).toEqual([3, 5, 5]);
});

test("a message to many that was lost isn't taken for sent because the next one was", async () => {
  const { purchases } = await reload();
  const write = (text: string) => purchases.buyMessageBomb("test", text, true);
  await service.fail("Messages.sendMessageBomb", { kind: "lost" });
  await expect(write("Who comes to the lake?")).rejects.toThrow();
  expect(await write("Who likes long walks?")).toMatchObject({ success: true });
  // The message now on its way has another text, so it is no proof for this one. The press must
  // fail rather than report a success.
  expect(await write("Who comes to the lake?")).toMatchObject({ success: false });
});

test("a second message to many isn't taken for sent while the first is on its way", async () => {
  const { purchases } = await reload();
  const write = (text: string) => purchases.buyMessageBomb("test", text, true);
  expect(await write("Who comes to the lake?")).toMatchObject({ success: true });
  await service.fail("Messages.sendMessageBomb", { kind: "lost" });
  await expect(write("Who likes long walks?")).rejects.toThrow();
  // The first message was on its way before the second was tried, so finding it there must not
  // settle the lost one.
  expect(await write("Who likes long walks?")).toMatchObject({ success: false });
});
