/*
 * Plays starts of the app against a service for tests: the checks of a new build, the call for the
 * configuration, the search for the first page, the start screen on top of them, and the move of
 * an older app's tokens. Nobody is signed in at first, so tests that need a member sign one in
 * themselves. They then hold or fail single calls, and compare the page found, the calls made and
 * what is left in the caches. The two tables at the end check the plain choices, without any call.
 */
import { AuthCache } from "../../api/cache/AuthCache";
import { ConfigCache } from "../../api/cache/ConfigCache";
import { paymentNote } from "../../api/cache/MemberNote";
import { PersonCache } from "../../api/cache/PersonCache";
import { PushNotificationModule } from "../../api/PushNotificationModule";
import { Session } from "../../api/Session";
import { ReduxStore } from "../../api/store/ReduxStore";
import { settingsSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { SettingsController } from "../../controllers/SettingsController";
import { SplashController } from "../../controllers/SplashController";
import { StatsLogger } from "../../controllers/StatsLogger";
import { EventHandler } from "../../core/EventHandler";
import { Path } from "../../core/Path";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ApplicationDeepLinking } from "../../model/applicationEvents";
import { Config } from "../../model/configuration";
import type { GenericDialogRequest, GenericDialogResponse } from "../../model/dialogs";
import { Person } from "../../model/members";
import { SingleSignOnData } from "../../model/signIns";
import { ApplicationConstants } from "../../platform/constants";
import * as files from "../../platform/files";
import { CachingModule } from "../../platform/host";
import * as secrets from "../../platform/secrets";
import { dealAhead } from "../../screens/explore/dealStories";
import { fakeNavigation } from "../../screens/fakeNavigation";
import { SplashPresenter } from "./SplashPresenter";
import { choosePage, findFirstPage, mayUpdate, mustUpdate } from "./startRoad";

const email = (name: string) => `${name}@demo.example`;
const LOGIN = { path: "vandu://login", params: {} };
const DISCOVER = { path: "vandu://discover", params: {} };

const service = serviceForTests(null);
beforeAll(() => TranslationHelper.start());

const isLoggedIn = () => ReduxStore.getState().CACHE_IS_LOGGED_IN;

/** A link that signs a member in. */
async function linkFor(name: string, page: string) {
  const keys = (await service.control("/link", { email: email(name) })) as Record<string, string>;
  return ApplicationDeepLinking.fromJson({ url: `${page}?${new URLSearchParams(keys)}` });
}

/** Answers the next dialog with the button of this key, or with none. */
function answerDialog(action: string | null): jest.Mock {
  // Has to be called before the start that shows the dialog. The listener removes itself first, so
  // a second dialog would stay without an answer. The mock returned tells whether the dialog was
  // shown.
  const shown = jest.fn();
  const end = EventHandler.addListener("DIALOG_SHOW", (request: GenericDialogRequest | null) => {
    end();
    shown();
    request?.callback?.({ action } as GenericDialogResponse);
  });
  return shown;
}

describe("a new build", () => {
  const VERSION = "stats.log";

  // Without a stored version, the next start counts as the first one of this build.
  beforeEach(() => ConfigCache.latestRunAppVersion.delete());

  /** Waits for the report to the server, too, for which the app itself doesn't wait. */
  const start = () => {
    // The spy is there for its results: the promises of the reports, which `doVersionChecks`
    // doesn't hand out. `callsOf` would otherwise end before a report has failed or arrived.
    const report = jest.spyOn(StatsLogger, "logOldGeneric");
    return service.callsOf(async () => {
      await SplashController.doVersionChecks();
      await Promise.allSettled(report.mock.results.map(({ value }) => value));
    });
  };

  test("is reported until the server has heard of it, but clears the caches only once", async () => {
    await service.fail(VERSION, { kind: "drop" });
    expect(await start()).toEqual([VERSION]);
    // Written after the first start, so it is gone if the second one clears the caches again. That
    // second start still has a report to make, as the first was dropped.
    await PersonCache.of(42).set(new Person());
    expect(await start()).toEqual([VERSION]);
    expect(await PersonCache.of(42).get()).not.toBeNull();
    expect(await ConfigCache.latestRunAppVersion.get()).toBe(ApplicationConstants.buildVersion);
    expect(await start()).toEqual([]);
  });

  test("uses the account that the host has left only at its first start", async () => {
    const { singleSignOn } = AuthCache;
    await singleSignOn.set(SingleSignOnData.fromJson({ lk: "a", rk: "b" }));
    await start();
    expect(await singleSignOn.get()).toMatchObject({ lk: "a" });
    // A stored version that differs from this build makes the next start an update rather than a
    // first start, and only then are the host's keys dropped.
    await ConfigCache.latestRunAppVersion.set("0.9");
    await start();
    expect(await singleSignOn.get()).toBeNull();
  });

  test("reads no cache of the build before, but still knows what was just paid", async () => {
    await service.signIn();
    await ConfigCache.latestRunAppVersion.set("0.9");
    await PersonCache.of(42).set(new Person());
    paymentNote("boost").set(7);
    await start();
    expect(await PersonCache.of(42).get()).toBeNull();
    expect(paymentNote("boost").get()).toBe(7);
  });
});

test("the root and the start screen share one call for the configuration, with three tries", async () => {
  await ConfigCache.config.delete();
  await ConfigCache.language.set("en");
  // Two failures and one success make three calls. If the root and the start screen each made
  // their own, both would need a success, which makes four.
  await service.fail("auth.getConfig", { kind: "drop" }, 2);
  const calls = await service.callsOf(() =>
    Promise.all([SplashController.loadConfig(), SplashController.preload()]),
  );
  expect(calls.filter((method) => method === "auth.getConfig")).toHaveLength(3);
});

test.each([
  ["auth.getConfig", () => SplashController.loadConfig()],
  ["settings.get", () => findFirstPage(null)],
  ["Explore.getStories", () => dealAhead(null)],
  ["Auth.logout", () => SettingsController.logout()],
])("a call to %s fails within ten seconds if the server is silent", async (method, run) => {
  await service.signIn();
  await ConfigCache.config.delete();
  await ConfigCache.language.set("en");
  const answer = await service.hold(method);
  // Taken before the spy is set, so that the mock can start real timers without calling itself.
  const { setTimeout: wait } = globalThis;
  const waits: number[] = [];
  jest.spyOn(globalThis, "setTimeout").mockImplementation(((end: () => void, ms = 0) => {
    waits.push(ms);
    return wait(end, ms);
  }) as typeof setTimeout);
  const outcome = run();
  await answer.isKept();
  // Looks at the delays that were asked for, not at time that has passed, so the test needn't sit
  // through a timeout. Releasing the answer then lets the call end normally.
  expect(Math.max(...waits)).toBeLessThanOrEqual(10_000);
  await answer.release();
  await outcome;
});

test("the first page doesn't wait for what only later pages need", async () => {
  await service.signIn();
  // Both answers are still held when the page is found. Waiting for `isKept` afterwards shows that
  // the calls were made all the same.
  const answers = [await service.hold("user.getRuleFile"), await service.hold("search.getFilter")];
  expect(await findFirstPage(null)).toEqual(DISCOVER);
  for (const answer of answers) {
    await answer.isKept();
    await answer.release();
  }
});

test.each([
  ["lets this build go on", {}, 1],
  ["forces an update", { forceupdate: "1" }, 0],
])(
  "the app reads the member while it waits for the configuration, which then %s",
  async (_, told, times) => {
    await service.signIn();
    // Replaced at once, since a promise runs its executor immediately. The empty function only
    // gives the variable a value before that.
    let configure = (_config: Config) => {};
    const config = new Promise<Config>((resolve) => {
      configure = resolve;
    });
    jest.spyOn(SplashController, "preload").mockReturnValue(config);
    const answer = await service.hold("user.self");
    const navigation = fakeNavigation();
    const page = new SplashPresenter(navigation, null);
    const end = page.start();
    await answer.isKept();
    await answer.release();
    // The member has been read, yet no page may open: `launch` is still waiting for the
    // configuration.
    expect(navigation.navigate).not.toHaveBeenCalled();
    configure(Config.fromJson(told));
    // `start` has already begun a launch. This call gives the test something to wait for, and the
    // count below shows that no second page opens because of it.
    await page.launch();
    expect(navigation.navigate).toHaveBeenCalledTimes(times);
    for (const [path] of navigation.navigate.mock.calls) {
      expect(path).toBe(Path.PATH_GAME);
    }
    end();
  },
);

test("a visitor gets to the log-in, whatever a link asks for", async () => {
  expect(await findFirstPage(null)).toEqual(LOGIN);
  const link = ApplicationDeepLinking.fromJson({ url: "vandu://search" });
  expect(await findFirstPage(link)).toEqual(LOGIN);
});

test("a member gets to the page that the link or the server names", async () => {
  await service.signIn();
  expect(await findFirstPage(null)).toEqual(DISCOVER);
  const link = ApplicationDeepLinking.fromJson({ url: "vandu://notificationcenter/activity" });
  // The link's own page is one of those that show who is interested in the member, so `choosePage`
  // replaces it with the likes.
  expect(await findFirstPage(link)).toEqual({ path: "vandu://discover/likesyou", params: {} });
});

test("a member gets to the page of their link even if their settings can't be read", async () => {
  await service.signIn();
  // Nothing in `askForFirstPage` catches an error from loading the settings, so the start would
  // fail here if that load rejected.
  await service.fail("settings.get", { kind: "lost" }, 2);
  const page = "vandu://conversation?threadid=105";
  const link = ApplicationDeepLinking.fromJson({ url: page });
  expect((await findFirstPage(link)).path).toBe(page);
});

test("the settings are read again if the first answer was lost, so the member sees the right tabs", async () => {
  await service.signIn();
  // The first read fails while the start page is asked for. That leaves `settingsSlice.last` null,
  // which makes `loadMissingSettings` read once more.
  await service.fail("settings.get", { kind: "drop" });
  await findFirstPage(null);
  expect(settingsSlice.last).toMatchObject({ hasLiveStreaming: false });
});

test("a member with an incomplete profile has to complete it first", async () => {
  await service.signIn("unfinished");
  const link = ApplicationDeepLinking.fromJson({ url: "vandu://search" });
  expect((await findFirstPage(link)).path).toContain("completeprofile");
});

test("a session that the server has ended leads to the log-in", async () => {
  await service.signIn();
  // The phone still has its token, so the start takes the member for signed in until the first
  // call is turned down. The second look at the token, after that call, is what leads to the
  // log-in.
  await service.control("/session", { email: email("member"), end: "all" });
  expect(await findFirstPage(null)).toEqual(LOGIN);
  expect(isLoggedIn()).toBe(false);
});

test("the member stays signed in if the server fails, and can try again", async () => {
  await service.signIn();
  // One failure wouldn't do: the early load swallows its error, and `tellWhoIsHere` asks a second
  // time. Only when that fails too does the start give up, and the token stays for the next try.
  await service.fail("user.self", { kind: "drop" }, 2);
  await expect(findFirstPage(null)).rejects.toThrow();
  expect(await findFirstPage(null)).toEqual(DISCOVER);
});

test("a silent server is asked only once who is signed in", async () => {
  await service.signIn();
  await service.fail("user.self", { kind: "noAnswer" });
  let now = Date.now();
  // Each look at the clock moves it on by ten seconds. The two looks in `askForFirstPage` are thus
  // at least 10,000 ms apart, more than the 8,000 within which it may ask again, so
  // `tellWhoIsHere` throws without a call of its own.
  jest.spyOn(Date, "now").mockImplementation(() => {
    now += 10_000;
    return now;
  });
  const calls = await service.callsOf(() => expect(findFirstPage(null)).rejects.toThrow());
  expect(calls.filter((method) => method === "user.self")).toHaveLength(1);
});

test("a link signs a visitor in", async () => {
  // The pattern allows `auid` alone: the keys that signed the visitor in must not stay in the
  // path.
  expect(await findFirstPage(await linkFor("premium", "vandu://search"))).toEqual({
    path: expect.stringMatching(/^vandu:\/\/search\?auid=\d+$/),
    params: {},
  });
  expect(isLoggedIn()).toBe(true);
});

test("a link with the keys of another account signs the member out only if they agree", async () => {
  const own = (await service.signIn())?.user?.userid;
  await PushNotificationModule.setToken("push address");
  const link = await linkFor("premium", "vandu://search");
  // First case: the member closes the dialog without a choice. The link's page still opens, but in
  // their own account.
  const asked = answerDialog(null);
  expect((await findFirstPage(link)).path).toContain("vandu://search");
  expect(asked).toHaveBeenCalled();
  expect(await AuthCache.rememberToken.get()).toMatchObject({ userId: own });

  answerDialog("ok");
  // Second case: the member agrees, but the phone can't be released from its push messages. They
  // then stay in their own account and are told so once.
  await service.fail("pushnotifications.release", { kind: "drop" });
  const told = jest.fn();
  const end = EventHandler.addListener("POPUP_SHOW", told);
  expect((await findFirstPage(link)).path).toContain("vandu://search");
  end();
  expect(told).toHaveBeenCalledTimes(1);
  expect(await AuthCache.rememberToken.get()).toMatchObject({ userId: own });

  answerDialog("ok");
  // Third case: the member agrees and the release works, but the server refuses the keys. By then
  // the old session is over, so only the log-in is left.
  const refused = ApplicationDeepLinking.fromJson({ url: "vandu://search?lk=no&rk=no&auid=1" });
  const calls = await service.callsOf(async () =>
    expect(await findFirstPage(refused)).toEqual(LOGIN),
  );
  // The calls before these may still come from the last start, which registers the phone.
  const out = ["pushnotifications.release", "Auth.logout", "auth.loginByAutoLoginToken"];
  expect(calls.slice(-out.length)).toEqual(out);
});

test("the start moves old tokens to a protected place, even if nobody needs them yet", async () => {
  const file = "vanduPersistant/CACHE_REMEMBER_TOKEN";
  await files.makeFolder("vanduPersistant");
  await files.writeText(file, JSON.stringify({ data: { userId: 7, token: "old" }, ttl: -1 }));
  // Loads the modules afresh, as a real start does. The caches imported above may already hold a
  // value in memory, and then wouldn't read the file.
  await jest.isolateModulesAsync(async () => {
    await (await import("./moveOldTokens")).moveOldTokens();
  });
  expect(await files.readText(file)).toBeNull();
  expect(await secrets.readSecret("CACHE_REMEMBER_TOKEN")).toContain("old");
});

describe("members of the older app", () => {
  // Stands for what the host has stored, by key.
  let kept: Map<string, string>;

  beforeEach(async () => {
    await service.signIn();
    // Copied before the session ends, while the caches still have the tokens. The mocks come after
    // that end, so it can't remove anything from `kept`.
    kept = new Map([
      ["CACHE_REMEMBER_TOKEN", JSON.stringify(await AuthCache.rememberToken.get())],
      ["CACHE_LOGIN_TOKEN", JSON.stringify(await AuthCache.loginToken.get())],
    ]);
    await Session.end();
    jest.spyOn(CachingModule, "get").mockImplementation(async (key) => kept.get(key) ?? null);
    jest.spyOn(CachingModule, "delete").mockImplementation(async (key) => kept.delete(key));
  });

  test("stay signed in, even if the phone first fails to store their tokens", async () => {
    const refusal = jest.spyOn(secrets, "writeSecret").mockRejectedValue(new Error("Full"));
    expect(await findFirstPage(null)).toEqual(DISCOVER);
    // A token that couldn't be stored must stay with the host, or the next start would have
    // nothing to move. There is no entry for the last email, so two is all there was.
    expect(kept.size).toBe(2);

    refusal.mockRestore();
    expect(await findFirstPage(null)).toEqual(DISCOVER);
    expect(kept.size).toBe(0);
  });

  test("stay signed out after a sign-out", async () => {
    // As the tokens can't be stored, `moveOldTokens` leaves them with the host and listens for the
    // sign-out to delete them. If they were still there, the second start would sign the member in
    // again.
    jest.spyOn(secrets, "writeSecret").mockRejectedValue(new Error("Full"));
    await findFirstPage(null);
    await Session.end();
    expect(await findFirstPage(null)).toEqual(LOGIN);
  });
});

// "0" forces the update because any text that isn't empty does. The rows with `latestbuild` rest
// on the build being number 1 in tests: 1 < 1 offers nothing, 1 < 2 offers the update.
test.each([
  [{}, false, false],
  [{ forceupdate: "" }, false, false],
  [{ forceupdate: "0" }, true, false],
  [{ latestbuild: 1 }, false, false],
  [{ latestbuild: 2 }, false, true],
])("the configuration %j decides whether an update is forced or offered", (config, must, may) => {
  expect([mustUpdate(Config.fromJson(config)), mayUpdate(Config.fromJson(config))]).toEqual([
    must,
    may,
  ]);
});

// A link wins over the server's page unless it names a page for visitors or the profile is
// incomplete. The server's own page isn't checked in that way, so its sign-up step stands.
// `livemeconfirm` is the one page outside the members' area that a link may open.
test.each([
  [null, "vandu://inbox", "vandu://inbox"],
  ["vandu://search", "vandu://inbox", "vandu://search"],
  ["vandu://login", "vandu://inbox", "vandu://inbox"],
  ["vandu://signup?blocked=1", "vandu://inbox", "vandu://inbox"],
  ["vandu://signup/stepone", "vandu://inbox", "vandu://inbox"],
  ["vandu://agemistake", "vandu://inbox", "vandu://inbox"],
  ["vandu://splash", "vandu://inbox", "vandu://inbox"],
  ["vandu://livemeconfirm", "vandu://inbox", "vandu://livemeconfirm"],
  [null, "vandu://signup/stepone", "vandu://signup/stepone"],
  ["vandu://search", "vandu://completeprofile", "vandu://completeprofile"],
  ["vandu://visitors", "vandu://inbox", "vandu://discover/likesyou"],
])("the link %s and the server's page %s lead to %s", (link, server, page) => {
  expect(choosePage(link, server)).toBe(page);
});
