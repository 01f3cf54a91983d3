/*
 * Plays whole purchases against a test store and a test service, cuts them off at chosen points,
 * and checks that charges, open purchases and booked credits still agree. `openApp` signs somebody
 * in and hands out what a test does with the app, while `pageOf` takes the part of the web page.
 * The store, the service and the kind of phone are shared by all tests here. The app's modules
 * last only until `endApp`, so a test can let the app die and see what the next run makes of the
 * remains.
 */
import { runInNewContext } from "node:vm";
import { serviceForTests, type TestService } from "../../api/TestService";
import { TestStore, type Turn } from "../../platform/TestStore";
import type { PaywallPresenter } from "./PaywallPresenter";

/**
 * Jest moves `jest.mock` above the other code and lets its factories use only outer variables
 * whose names begin with "mock". The value is read anew at each call, so a test can change the
 * phone after the modules are loaded.
 */
const mockPhone = { isIos: false };
const mockStore = new TestStore(() => mockPhone.isIos);
jest.mock("expo-iap", () => mockStore.package);
jest.mock("../../platform/system", () => ({
  ...jest.requireActual("../../platform/system"),
  isIos: () => mockPhone.isIos,
  isAndroid: () => !mockPhone.isIos,
}));

const PRODUCT = "credits_100";
const CREDITS = 100;

const service = serviceForTests(null);

/**
 * These are types only and load nothing; the modules themselves come from `require` in `startApp`.
 */
interface Modules {
  paywall: typeof import("./PaywallPresenter");
  controllers: typeof import("../../controllers");
  events: typeof import("../../core/EventHandler");
  dialogs: typeof import("../../model/dialogs");
  navigation: typeof import("../fakeNavigation");
  purchases: typeof import("../../core/purchasesUnderWay");
  states: typeof import("../waitForState");
  texts: typeof import("../../core/texts/TranslationHelper");
}

/** What a run of the app has loaded, until it ends. Loading takes longer than any purchase here. */
let running: { readonly modules: Modules; readonly api: TestService } | null = null;

/**
 * Leaves the paywall unclosed, as a crash would. With `running` at null, the next `openApp` has to
 * start the app anew.
 */
function endApp(): void {
  mockStore.loseApp();
  running = null;
}

/** A test that has failed leaves its page open, for which all others would wait. */
afterEach(() => {
  if (running?.modules.purchases.isPurchaseUnderWay()) {
    endApp();
  }
});

/**
 * The service restarts the app before any module is required, and the texts are ready before a
 * paywall opens.
 */
async function startApp() {
  const api = service.restartApp();
  const modules: Modules = {
    paywall: require("./PaywallPresenter"),
    controllers: require("../../controllers"),
    events: require("../../core/EventHandler"),
    dialogs: require("../../model/dialogs"),
    navigation: require("../fakeNavigation"),
    purchases: require("../../core/purchasesUnderWay"),
    states: require("../waitForState"),
    texts: require("../../core/texts/TranslationHelper"),
  };
  await modules.texts.TranslationHelper.start();
  // The member reads every dialog, and closes it.
  modules.events.EventHandler.addListener("DIALOG_SHOW", (request) =>
    request?.callback?.(new modules.dialogs.GenericDialogResponse()),
  );
  return { modules, api };
}

/** The app, in which somebody has just signed in. */
async function openApp(scenario: string) {
  // Without an `endApp` in between, the next person signs in to the same run, with whatever the
  // app still remembers of the one before.
  running ??= await startApp();
  const { modules, api } = running;
  await api.signIn(scenario);
  return {
    /** What the app does each time that a member arrives behind the log-in. */
    look: () => modules.controllers.PaywallController.checkPendingTransactions(),
    /** Leaves a page that sells, and waits until the app has looked for what is still open. */
    leave: async (close: () => void) => {
      const { PaywallController } = modules.controllers;
      // The spy has to be in place before the page closes, because it only records calls made
      // after that. It still lets the call through, and the promise from it is what gets awaited.
      const look = jest.spyOn(PaywallController, "checkPendingTransactions");
      close();
      await look.mock.results[0]?.value;
    },
    // Hears only dialogs that come after this call, so ask for it before the step that should
    // bring one up.
    nextDialog: () =>
      new Promise((resolve) => {
        modules.events.EventHandler.addListener("DIALOG_SHOW", (request) =>
          resolve(request?.title?.text),
        );
      }),
    openPaywall: async () => {
      const { PaywallPresenter } = modules.paywall;
      const resolve = jest.fn();
      const paywall = new PaywallPresenter(
        { type: "GENERIC_PAYWALL_REQUEST_CREDITS", trigger: "profile", isFullScreen: true },
        modules.navigation.fakeNavigation(),
      );
      // `start` gives back the function that closes the paywall. The wait for the address matters
      // because `pageOf` reads its key from there.
      const close = paywall.start();
      paywall.waitFor(resolve);
      await modules.states.waitForState(paywall, ({ address }) => address !== null);
      return { paywall, close, resolve };
    },
  };
}

/** The credits that the service has in its books. */
async function creditsOf(scenario: string): Promise<number> {
  const purse = await service.control("/purse", { email: `${scenario}@demo.example` });
  return (purse as { credits: number }).credits;
}

/** Does what the web page that sells does: it speaks with the app and the service. */
function pageOf(paywall: PaywallPresenter) {
  // An address that hasn't come yet ends up as an empty one, on which `new URL` throws.
  const address = paywall.state.address ?? "";
  const key = new URL(address).searchParams.get("key");
  const ask = async (step: string, values: object) => {
    // The key comes last, so none of the values can take its place.
    const body = JSON.stringify({ ...values, key });
    return (await fetch(new URL(`paywall/${step}`, address), { method: "POST", body })).json();
  };
  return {
    /** Answers the proof of payment that the app hands over; null when nothing was paid. */
    buy: async () => {
      const { orderid } = await ask("order", { offer: PRODUCT });
      // Settled by the script that the app sends to the page, not by `hear`. If the store never
      // answers, this stays open, so a caller that expects silence must race it.
      return new Promise<readonly string[] | null>((resolve) => {
        const message = {
          action: "buy",
          orderid,
          type: "consumable",
          serviceid: PRODUCT,
          callback: "shop.onBought",
        };
        const onBought = (isPaid: boolean, ...proof: string[]) => resolve(isPaid ? proof : null);
        // The script runs in a context of its own that knows `shop`, so the dotted name in
        // `callback` has to lead to `onBought` there.
        paywall.hear(JSON.stringify(message), (script) =>
          runInNewContext(script, { shop: { onBought } }),
        );
      });
    },
    // Takes the first, second and fifth part of the proof; the two between them aren't sent.
    book: async ([orderid, purchaseToken, , , transaction]: readonly string[]) => {
      expect(await ask("book", { orderid, purchaseToken, transaction })).toEqual({ success: true });
    },
    // Status 4 is the one that `readPaywallMessage` takes for a complete payment. This message
    // spells `orderId` with a capital, unlike the "buy" message, and the reader expects just that.
    say: (orderId: string) =>
      paywall.hear(JSON.stringify({ action: "purchase", status: 4, orderId }), () => {}),
  };
}

type App = Awaited<ReturnType<typeof openApp>>;

/** A purchase in which everything goes well. */
async function buyToTheEnd(app: App) {
  const { paywall, resolve, close } = await app.openPaywall();
  const page = pageOf(paywall);
  const proof = (await page.buy()) ?? [];
  await page.book(proof);
  await page.say(proof[0] ?? "");
  close();
  // Checked after closing, so it also shows that closing doesn't resolve a second time.
  expect(resolve.mock.calls).toEqual([[true]]);
}

/** The point at which a purchase is cut off. */
interface Cut {
  readonly what: string;
  /**
   * What the store does when the sheet opens; it takes the payment if this is left out.
   */
  readonly atSheet?: Turn;
  /** How far the web page gets with the proof of payment. */
  readonly page?: "has told the server" | "has heard the answer";
  /**
   * Has an effect only together with `page`, since `buyUntil` sets this turn after the booking.
   */
  readonly atFinish?: Turn;
  /** Otherwise the member only leaves the page. */
  readonly doesAppEnd?: boolean;
}

/**
 * Each of these 11 cuts runs on both kinds of phone and with both people as the next user, which
 * makes 44 tests.
 */
const CUTS: readonly Cut[] = [
  { what: "the app ends at the store's sheet", atSheet: "silence" },
  { what: "the store can't be reached", atSheet: "failure" },
  { what: "the app ends while the store takes the money", atSheet: "pay, then silence" },
  {
    what: "the store has taken the money, and then can't be reached",
    atSheet: "pay, then failure",
  },
  { what: "the app ends before the server is told", doesAppEnd: true },
  { what: "the server can't be told" },
  { what: "the app ends before the server answers", page: "has told the server", doesAppEnd: true },
  { what: "the server's answer is lost", page: "has told the server" },
  { what: "the app ends at the very end", page: "has heard the answer", atFinish: "silence" },
  {
    what: "the store can't be opened at the end",
    page: "has heard the answer",
    atFinish: "closed",
  },
  { what: "the store can't be told of the end", page: "has heard the answer", atFinish: "failure" },
];

/** Buys until the cut. */
async function buyUntil({ atSheet = "pay", page: reached, atFinish, doesAppEnd }: Cut, app: App) {
  const { paywall, resolve, close } = await app.openPaywall();
  const page = pageOf(paywall);
  // Asked for before the purchase begins, so that it can end a race which the page's own promise
  // would never win.
  const silence = mockStore.fallsSilent();
  mockStore.next = atSheet;
  const proof = await Promise.race([page.buy(), silence]);
  if (proof && reached) {
    await page.book(proof);
    if (atFinish) {
      // Set only after the booking, so that it meets the step that `say` sets off and not the
      // sheet.
      mockStore.next = atFinish;
      await Promise.race([page.say(proof[0] ?? ""), silence]);
    }
  }
  // Matches "silence" as well as "pay, then silence": an app whose store call never returns is
  // ended instead of closed.
  if (doesAppEnd || [atSheet, atFinish].some((turn) => turn?.endsWith("silence"))) {
    endApp();
  } else {
    close();
    // The host hears true once the page has reported the booking, even if the store couldn't be
    // told of the end. When the server's answer is lost it hears false, although the store has
    // taken the money.
    expect(resolve.mock.calls).toEqual([[atFinish !== undefined]]);
  }
}

describe.each([
  ["an iPhone, which the friend uses next", true, "friend"],
  ["an iPhone, which the member uses again", true, "member"],
  ["Android, which the friend uses next", false, "friend"],
  ["Android, which the member uses again", false, "member"],
])("on %s", (_, isIos, next) => {
  test.each(CUTS)("nothing is lost or paid twice after $what", async (cut) => {
    mockPhone.isIos = isIos;
    mockStore.charges = [];
    const before = await creditsOf("member");
    await buyUntil(cut, await openApp("member"));
    // Counted before the second purchase: 0 if the cut came before the store took the money,
    // otherwise 1.
    const paid = mockStore.charges.length;
    // A purchase that is still open from the first try takes the place of a second payment.
    const isTakenUp = !isIos && next === "member" && paid > 0 && !cut.atFinish;

    const nextApp = await openApp(next);
    await nextApp.look();
    await buyToTheEnd(nextApp);
    // After "pay, then silence" `paid` is 1. On Android the same member then takes up that
    // purchase, so the total stays 1; on an iPhone, or for the friend, a second payment makes it
    // 2.
    expect(mockStore.charges).toHaveLength(isTakenUp ? 1 : paid + 1);
    expect(mockStore.open).toEqual([]);
    // Turns credits into purchases: 100 more than before count as 1.
    const gained = async (name: string) => ((await creditsOf(name)) - before) / CREDITS;
    if (next === "member") {
      // Every charge has to have brought its credits, whether there was one or two.
      expect(await gained("member")).toBe(mockStore.charges.length);
    } else {
      expect(await gained("friend")).toBe(1);
      // What the member paid for before the cut goes to the member, even though the friend is the
      // one using the phone now.
      expect(await gained("member")).toBe(paid);
    }
  });
});

describe("on one page", () => {
  beforeEach(() => {
    mockStore.charges = [];
  });

  test("a closed sheet costs nothing, and a second tap buys nothing more", async () => {
    const { paywall, close } = await (await openApp("member")).openPaywall();
    mockStore.next = "cancel";
    expect(await pageOf(paywall).buy()).toBeNull();
    expect(mockStore.charges).toEqual([]);

    // Both presses are made before either is awaited. With the first name the script runs once;
    // the second isn't a plain function name, so no script runs, and the single charge below shows
    // that it costs nothing either.
    for (const [callback, answers] of [
      ["onBought", 1],
      ["alert(1);onBought", 0],
    ]) {
      const order = { action: "buy", orderid: "1", serviceid: PRODUCT, callback };
      const run = jest.fn();
      const press = () => paywall.hear(JSON.stringify(order), run);
      await Promise.all([press(), press()]);
      expect(run).toHaveBeenCalledTimes(Number(answers));
    }
    expect(mockStore.charges).toHaveLength(1);
    close();
  });

  test("a friend's order that isn't paid yet brings nobody anything", async () => {
    mockPhone.isIos = false;
    const before = await creditsOf("member");
    const first = await (await openApp("member")).openPaywall();
    mockStore.next = "pay later";
    pageOf(first.paywall).buy();
    // The purchase above isn't awaited. This loop gives way to the timers until the store lists
    // the order as open, and only then does the member leave.
    while (mockStore.open.length === 0) {
      await new Promise((resolve) => setTimeout(resolve));
    }
    first.close();
    const second = await (await openApp("friend")).openPaywall();
    expect(await pageOf(second.paywall).buy()).toBeNull();
    second.close();
    expect(await creditsOf("member")).toBe(before);
    expect(mockStore.open).toHaveLength(1);
  });

  test("an iPhone's first purchase proves itself, though the phone has no receipt yet", async () => {
    mockPhone.isIos = true;
    mockStore.receipt = "";
    const { paywall, close } = await (await openApp("member")).openPaywall();
    const page = pageOf(paywall);
    const proof = (await page.buy()) ?? [];
    // The fourth part of the proof is one that `book` skips, so it is checked here.
    expect(proof[3]).toBe("receipt");
    await page.book(proof);
    await page.say(proof[0] ?? "");
    close();
  });

  test("a look for open purchases leaves alone the one that the page is still handling", async () => {
    mockPhone.isIos = true;
    const app = await openApp("member");
    const { paywall, close } = await app.openPaywall();
    const page = pageOf(paywall);
    const bought = page.buy();
    // Starts while the purchase is still running, which is why `buy` wasn't awaited above.
    const look = app.look();
    const proof = (await bought) ?? [];
    await page.book(proof);
    await page.say(proof[0] ?? "");
    close();
    await look;
    // The page books this payment itself, so the look must not have it verified as well.
    expect(await service.calls()).not.toContain("payment.verifyIosPayment");
    expect(mockStore.open).toEqual([]);
  });

  test("a payment that the page couldn't report is delivered once the page is closed", async () => {
    mockPhone.isIos = true;
    const before = await creditsOf("member");
    const app = await openApp("member");
    const told = app.nextDialog();
    const { paywall, close } = await app.openPaywall();
    // The page gets the proof but never books it, which leaves the delivery to the look that
    // closing sets off.
    await pageOf(paywall).buy();
    await app.leave(close);
    expect(await told).toBe("Pending transaction");
    expect(mockStore.open).toEqual([]);
    expect(await creditsOf("member")).toBe(before + CREDITS);
  });

  test("a booked purchase is shown even if the member has left before the page could report it", async () => {
    mockPhone.isIos = true;
    const app = await openApp("member");
    const { paywall, close } = await app.openPaywall();
    const page = pageOf(paywall);
    await page.book((await page.buy()) ?? []);
    // The page has booked but not said so. The call to `settings.get` while leaving is taken as
    // the sign that the app found out by itself.
    expect(await service.callsOf(() => app.leave(close))).toContain("settings.get");
    expect(mockStore.open).toEqual([]);
  });
});
