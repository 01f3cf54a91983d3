/*
 * Checks against a test service what MemberNews shows to a member, what it reports to the server
 * and which pages it opens. A test signs in to a scenario and lays out answers with `visit`, then
 * calls `fetchAlert` for alerts or `greet` for what comes on arrival. The outcome is read from the
 * dialogs and toasts that the test member recorded, from the calls of the mocked shell and from
 * the requests that the service kept. Service and shell are shared by the tests, so mock calls,
 * member and toast answer are renewed around each test.
 */
import { RuleModule } from "../../api/RuleModule";
import { serviceForTests } from "../../api/TestService";
import { UserModule } from "../../api/UserModule";
import { ClipsController } from "../../controllers/ClipsController";
import { PushNotificationController } from "../../controllers/PushNotificationController";
import { EventHandler } from "../../core/EventHandler";
import { Path } from "../../core/Path";
import { beginPurchase } from "../../core/purchasesUnderWay";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { DialogFactory } from "../../dialogs/DialogFactory";
import { GenericDialogResponse } from "../../model/dialogs";
import type { LikeAndVisitPopup } from "../../model/popups";
import * as addresses from "../../platform/addresses";
import { TestMember } from "../../rules/TestMember";
import { MemberNews } from "./MemberNews";

const EXPLORE = "LoggedIn/Home/Explore";

const service = serviceForTests(null);
let member: TestMember;
/** What the member answers to each toast. */
let toastAnswer: string | null = null;
let stopToasts = () => {};

/**
 * Clearing the mocks before a test forgets their calls but keeps their return values. A test that
 * changes `currentPage` for good must therefore set it back to EXPLORE itself.
 */
const shell = {
  navigate: jest.fn(),
  currentPage: jest.fn(() => EXPLORE),
  changeTheme: jest.fn(),
  showConfetti: jest.fn(),
  updateUser: jest.fn(async () => {}),
};

// Some tests compare dialog texts such as "Delete", so the texts must be there before the first
// one.
beforeAll(() => TranslationHelper.start());

beforeEach(() => {
  jest.clearAllMocks();
  member = new TestMember();
  // Answers a toast as soon as it is shown. The value is read at that moment, so a test can set
  // `toastAnswer` at any time before the fetch.
  stopToasts = EventHandler.addListener("POPUP_SHOW", (popup) =>
    popup?.callback?.(Object.assign(new GenericDialogResponse(), { action: toastAnswer })),
  );
});
afterEach(() => {
  member.leave();
  stopToasts();
  toastAnswer = null;
});

/**
 * Nothing is fetched yet when this returns, so a test can still make requests fail, hold them back
 * or begin a purchase. The answers are given to the dialogs in their order.
 */
async function visit(scenario: string, ...answers: (string | null)[]): Promise<MemberNews> {
  await service.signIn(scenario);
  member.answers = answers;
  return new MemberNews(shell);
}

const titles = () => member.dialogs.map(({ title }) => title?.text);
/**
 * A report that the server refused counts too: the test with a failing report expects two of them
 * for a single dialog.
 */
const timesReported = async () => (await service.paramsOf("settings.markPromoAsRead")).length;

describe("alerts", () => {
  const AGAIN = { trigger: "creditsrespending", confirm: 1 };

  // The last column holds fields that the request must contain, or null if the method must not be
  // called. "secret-messages" has a single answer for two questions, so nothing may be deleted.
  test.each<[string, string | null, string, object | null]>([
    ["respending-boost", "ok", "boost.add", AGAIN],
    ["respending-boost", "cancel", "boost.add", null],
    ["respending-spotlight", "ok", "spotlight.add", { ...AGAIN, announcement: 1 }],
    ["respending-pickme", "ok", "game.pickMe", AGAIN],
    ["respending-firstinsearch", "ok", "Payment.addFirstInSearch", AGAIN],
    ["user-segmentation", "friends", "User.saveSegmentation", { segmentation: "friends" }],
    ["user-segmentation", null, "User.saveSegmentation", null],
    ["secret-messages", "delete", "messages.deleteSecretMessages", null],
    ["live-me-announcement", "ok", "Promo.logAction", { action: "promoclick" }],
    ["live-me-announcement", null, "Promo.logAction", { action: "promoclose" }],
  ])("of %s, answered with %s: %s is sent %j", async (alert, answer, method, sent) => {
    const news = await visit(`alert-${alert}`, answer);
    await news.fetchAlert();
    // The list fixes the number of requests as well: one that contains at least these fields, or
    // none at all. Other fields may be sent along.
    const wanted = sent ? [expect.objectContaining(sent)] : [];
    expect(await service.paramsOf(method)).toEqual(wanted);
    // A refusal counts as shown just like a consent, so the alert is reported once for either.
    expect(await timesReported()).toBe(1);
  });

  test.each<[string, string | null, string | null, object | undefined]>([
    ["alert-respending-messagebomb", "ok", Path.PATH_INBOX_MESSAGEBOMB, undefined],
    ["alert-segment-based-virality", "ok", Path.PATH_FRIENDS, undefined],
    ["alert-segment-based-virality", "cancel", null, undefined],
    ["alert-live-me-announcement", "ok", Path.PATH_LIVE, { path: "", source: 2 }],
    ["alert-update-toast", "press", Path.PATH_WEBVIEW, { webUrl: expect.stringMatching("news") }],
    ["alert-update-toast", "autoClose", null, undefined],
    ["photo-refused", "add", Path.PATH_UPLOAD, expect.objectContaining({ photoType: "PROFILE" })],
  ])("of %s, answered with %s: the member gets to %s", async (scenario, answer, path, params) => {
    // The same answer is laid out for toasts and for dialogs, so the table needn't tell which of
    // the two an alert uses.
    toastAnswer = answer;
    const news = await visit(scenario, answer);
    await news.fetchAlert();
    // Leaves out missing parameters, because a call with one argument differs from one with two.
    // For PATH_FRIENDS the expected calls are [[PATH_FRIENDS]]; for a null path there are none.
    const opened = [path, params].filter((part) => part !== undefined);
    expect(shell.navigate.mock.calls).toEqual(path ? [opened] : []);
    expect(await timesReported()).toBe(1);
  });

  test("about secret messages delete these only after a second question", async () => {
    const news = await visit("alert-secret-messages", "delete", "ok");
    await news.fetchAlert();
    const [offer, question] = member.dialogs;
    expect(question?.title?.text).toBe(offer?.title?.text);
    expect(question?.buttons?.map(({ text }) => text)).toEqual(["Delete", "Cancel"]);
    expect(await service.calls()).toContain("messages.deleteSecretMessages");
  });

  test("are shown only once, even if they are asked for twice at the same time", async () => {
    // One "ok" takes the offer and one closes the thanks. The third would accept an offer that
    // wrongly came again, which would then show as a second "boost.add".
    const news = await visit("alert-respending-boost", "ok", "ok", "ok");
    await Promise.all([news.fetchAlert(), news.fetchAlert()]);
    await news.fetchAlert();
    expect(await service.paramsOf("boost.add")).toHaveLength(1);
  });

  test("with an offer count as shown as soon as the purchase is made, so no other tab sells it again", async () => {
    const news = await visit("alert-respending-boost", "ok", "ok", "ok");
    // Shares the signed-in member and the server with the first one, but is an object of its own,
    // as in a second tab.
    const otherTab = new MemberNews(shell);
    member.beforeAnswer = async () => {
      // The second dialog is either the thanks or the other tab's offer. It
      // is answered only when the server has heard that an alert was shown.
      while (member.dialogs.length > 1 && (await timesReported()) === 0) {
        await new Promise((resolve) => setTimeout(resolve, 20));
      }
    };
    const first = news.fetchAlert();
    // Lets the other tab ask only once the first offer is open, and thus before its purchase has
    // been reported.
    while (member.dialogs.length === 0) {
      await new Promise((resolve) => setTimeout(resolve));
    }
    await Promise.all([first, otherTab.fetchAlert()]);
    expect(await service.paramsOf("boost.add")).toHaveLength(1);
  });

  test("that ask what brings the member here count as shown before the thanks, in which the app may end", async () => {
    const news = await visit("alert-user-segmentation", "chat", "ok");
    // The question itself is answered at once, as there is one dialog then. The thanks are held
    // until a report has arrived; if the report came only after them, the loop would never end and
    // the test would run out of time.
    member.beforeAnswer = async () => {
      while (member.dialogs.length > 1 && (await timesReported()) === 0) {
        await new Promise((resolve) => setTimeout(resolve, 20));
      }
    };
    await news.fetchAlert();
    expect(member.dialogs).toHaveLength(2);
    expect(await timesReported()).toBe(1);
  });

  test("that arrive while another one is shown come after it", async () => {
    const news = await visit("photo-moved");
    member.beforeAnswer = async () => {
      // Switches itself off first, or the second dialog would have the photo judged and the alerts
      // fetched once more.
      member.beforeAnswer = () => {};
      const email = "photo-moved@demo.example";
      await service.control("/judge", { email, verdict: "REJECTED" });
      // The first dialog is still waiting for its answer here, so this call has to return without
      // waiting for that dialog to close.
      await news.fetchAlert();
    };
    await news.fetchAlert();
    expect(titles()).toHaveLength(2);
    expect(await timesReported()).toBe(2);
  });

  test("about a refused photo lead to the upload of a new one of the same kind", async () => {
    const news = await visit("member", "add");
    const email = "member@demo.example";
    // The shell's mock normally does nothing. For one call it now asks for the member anew, so
    // that the avatar check below can see the refusal.
    shell.updateUser.mockImplementationOnce(async () => {
      await UserModule.getSelf(true);
    });
    expect((await UserModule.getSelf())?.avatar).toBeTruthy();
    await service.control("/judge", { email, verdict: "REJECTED" });
    await news.fetchAlert();
    expect((await UserModule.getSelf())?.avatar).toBeFalsy();
    expect(shell.navigate.mock.calls).toEqual([
      [Path.PATH_UPLOAD, expect.objectContaining({ photoType: "PROFILE" })],
    ]);
  });

  test("aren't shown again if the server didn't hear that they were", async () => {
    const news = await visit("alert-respending-messagebomb");
    await service.fail("settings.markPromoAsRead", { kind: "code", code: 700 });
    await news.fetchAlert();
    await news.fetchAlert();
    // The first fetch shows the alert and its report fails. The second one repeats the report
    // without a dialog, which makes one title and two reports.
    expect([titles().length, await timesReported()]).toEqual([1, 2]);
    await news.fetchAlert();
    expect(titles()).toHaveLength(1);
  });

  test("aren't shown again by a late answer from before the server knew", async () => {
    const news = await visit("alert-respending-messagebomb");
    const early = await service.hold("settings.getAlerts");
    const again = news.fetchAlert();
    // The held answer must be made before the next fetch reports the alert; otherwise it wouldn't
    // be an outdated one that still contains it.
    await early.isKept();
    await news.fetchAlert();
    await early.release();
    await again;
    expect(titles()).toHaveLength(1);
  });

  test.each([
    ["respending-boost", "boost.add"],
    ["secret-messages", "user.getOwnRules"],
  ])(
    "of %s tell the member if their choice has failed, and then come again",
    async (alert, method) => {
      const news = await visit(`alert-${alert}`, "ok", "ok");
      await RuleModule.deleteSelf();
      await service.fail(method, { kind: "code", code: 700 });
      await news.fetchAlert();
      expect(member.toasts).toHaveLength(1);
      // A failed choice leaves the alert unreported, which is why the next fetch brings it again.
      // That time the choice succeeds and is reported.
      expect(await timesReported()).toBe(0);
      await news.fetchAlert();
      expect(titles()[1]).toBe(titles()[0]);
      expect(await timesReported()).toBe(1);
    },
  );

  test("wait until a purchase is over", async () => {
    const news = await visit("alert-respending-messagebomb");
    const answer = await service.hold("settings.getAlerts");
    const alert = news.fetchAlert();
    await answer.isKept();
    // The purchase begins while the first answer is on its way, and the second fetch starts during
    // the purchase. Both must wait, and together they may show one dialog.
    const endPurchase = beginPurchase();
    await answer.release();
    const later = news.fetchAlert();
    // Gives a dialog that doesn't wait the time to appear; without the pause the empty list would
    // prove nothing.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(titles()).toEqual([]);
    endPurchase();
    await Promise.all([alert, later]);
    expect(titles()).toHaveLength(1);
  });

  test("about secret messages aren't shown over live video", async () => {
    const news = await visit("alert-secret-messages");
    // Holds for a single reading of the page; the next reading gives EXPLORE again.
    shell.currentPage.mockReturnValueOnce("LoggedIn/Home/Live");
    await news.fetchAlert();
    // The alert is reported although no dialog was shown, so it is used up and not put off.
    expect([titles(), await timesReported()]).toEqual([[], 1]);
  });
});

describe("on arrival", () => {
  // Sorted, so the tables state which statuses are sent but not in which order. The default sort
  // compares as text, which suits numbers of one digit.
  const statuses = async (method: string) =>
    (await service.paramsOf(method)).map(({ status }) => Number(status)).sort();

  // There is one answer for each expected dialog. "partner-feedback" with "close" and "ok" shows
  // two, sends the statuses 1, 2 and 5, and opens an address that ends in "campaign=5&source=5".
  // With null no address may be opened.
  test.each<[string, (string | null)[], string, number[], string | null]>([
    ["partner-feedback", ["ok"], "log.logXSellFeedback", [1, 2, 3], "=CONVERTED&source"],
    ["partner-feedback", ["close", "ok"], "log.logXSellFeedback", [1, 2, 5], "=5&source=5"],
    ["partner-feedback", ["cancel", "close"], "log.logXSellFeedback", [1, 2, 4], null],
    ["partner-invitation", ["yes"], "log.logXSellWOM", [1, 2, 3], null],
    ["partner-invitation", [null], "log.logXSellWOM", [1, 2], null],
    ["sunset", ["ok", "ok"], "log.logSunsetModal", [2, 3], "=11&source=5"],
    ["sunset", ["ok", "cancel"], "log.logSunsetModal", [2, 3], null],
    ["sunset-countdown", ["ok"], "log.logSunsetModal", [], "=14&source=17"],
  ])(
    'the question "%s", answered %j, is reported to %s as %j, and opens %s',
    async (scenario, answers, method, counted, end) => {
      const open = jest.spyOn(addresses, "openAddress").mockResolvedValue();
      jest.spyOn(addresses, "canOpenAddress").mockResolvedValue(true);
      const news = await visit(scenario, ...answers);
      await news.greet(EXPLORE);
      expect(titles()).toHaveLength(answers.length);
      expect(open.mock.calls.flat()).toEqual(end ? [expect.stringMatching(`campaign${end}$`)] : []);
      expect(await statuses(method)).toEqual(counted);
    },
  );

  // The second column lists the expected calls of `changeTheme` with their arguments. The theme
  // changes only after two times "yes".
  test.each([
    [["yes", "yes"], [["THEME_QEL"]]],
    [["yes", null], []],
    [[null], []],
  ])("Qel's offer, answered %j, changes the theme to %j and ends its confetti", async (...row) => {
    const [answers, themes] = row;
    const news = await visit("qel", ...answers);
    const timers = jest.spyOn(globalThis, "setTimeout");
    await news.greet(EXPLORE);
    expect(shell.changeTheme.mock.calls).toEqual(themes);
    expect(shell.showConfetti.mock.calls).toEqual([[true]]);
    // Finds the timer of two seconds, stops the real one and runs its callback by hand, so the
    // test needn't wait for the confetti to end.
    const last = timers.mock.calls.findIndex(([, ms]) => ms === 2000);
    clearTimeout(timers.mock.results[last]?.value);
    timers.mock.calls[last]?.[0]();
    expect(shell.showConfetti).toHaveBeenLastCalledWith(false);
  });

  test("questions wait until a purchase is over", async () => {
    const endPurchase = beginPurchase();
    const news = await visit("sunset-countdown");
    // Not awaited here, since it can't finish before the purchase ends.
    const greeting = news.greet(EXPLORE);
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(titles()).toEqual([]);
    endPurchase();
    await greeting;
    expect(titles()).toHaveLength(1);
  });

  test("a question that fails doesn't keep the next news from the member", async () => {
    // Gives this member a second piece of news, so that something is left to show when the first
    // question throws.
    await service.control("/settings", {
      email: "partner-feedback@demo.example",
      settings: { showSunsetAnnouncement: true },
    });
    jest.spyOn(DialogFactory, "createXsellFeedbackDialog").mockImplementation(() => {
      throw new Error("A text is missing");
    });
    await (await visit("partner-feedback", "ok")).greet(EXPLORE);
    expect(titles()[0]).toContain("will close");
  });

  // The last column has one entry per popup, its `buttonsHeight`. "discover" gets 80 on Explore
  // but 0 on Search; an empty list means that no popup may come.
  test.each([
    ["member", EXPLORE, EXPLORE, [0]],
    ["discover", EXPLORE, EXPLORE, [80]],
    ["discover", EXPLORE, "LoggedIn/Home/Search", [0]],
    ["member", EXPLORE, "LoggedIn/Settings", []],
    ["member", "LoggedIn/Home/Activity/Views", EXPLORE, []],
    ["member", "LoggedIn/SettingsMessages", "LoggedIn/SettingsMessages", []],
  ])(
    "the member %s, who arrives at %s and is on %s, sees popups about likes and visits at %j",
    async (...row) => {
      const [scenario, arrival, page, places] = row;
      const shown: unknown[] = [];
      const end = EventHandler.addListener("POPUP_SHOW", (popup) =>
        shown.push((popup as LikeAndVisitPopup).buttonsHeight),
      );
      const news = await visit(scenario);
      shell.currentPage.mockReturnValue(page);
      await news.greet(arrival);
      // Set back before the check, so that a failing row doesn't leave its page to the tests after
      // it.
      shell.currentPage.mockReturnValue(EXPLORE);
      expect(shown).toEqual(places);
      end();
    },
  );
});

// The member arrives at Explore in both rows; what differs is the page they are on later, when the
// request could be shown.
test.each([
  [EXPLORE, 1],
  ["LoggedIn/Conversation", 0],
])(
  "a member who is on %s when the answer comes is asked %d times to allow notifications",
  async (page, times) => {
    jest.spyOn(PushNotificationController, "shouldShowRequestScreen").mockResolvedValueOnce(true);
    const news = await visit("member");
    shell.currentPage.mockReturnValue(page);
    await news.greet(EXPLORE);
    shell.currentPage.mockReturnValue(EXPLORE);
    expect(shell.navigate).toHaveBeenCalledTimes(times);
  },
);

test("the server is told of a video that the member was watching when the app ended", async () => {
  const news = await visit("member");
  ClipsController.noteBegun(105, 1);
  await news.greet(EXPLORE);
  // The report may arrive after `greet` has ended, so the test asks for it repeatedly. This loop
  // is the check itself: without a report the test runs out of time.
  while ((await service.paramsOf("clip.setClipSeen")).length === 0) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
});
