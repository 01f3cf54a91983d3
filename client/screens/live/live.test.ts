/*
 * Tests the live tab against a test service: the presenter, the partner and the helpers for page
 * addresses. Spies watch the calls to the host's module, host events are emitted by hand, and what
 * reached the server is read back from the service. Much of this work goes on after the call that
 * began it, so many checks are repeated until they hold.
 */
import { settingsSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { LiveMeController } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { BuildSettings } from "../../platform/constants";
import { emitHostEvent, LiveMeModule } from "../../platform/host";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { livePartner } from "./LivePartner";
import { LivePresenter } from "./LivePresenter";
import { loadedAnew, staysInside } from "./livePages";

const DAY_SECONDS = 86_400;

const service = serviceForTests("live-qel");

let member: TestMember;
/**
 * What to undo after a test, run in the order of adding: first the member, then the partner, then
 * the presenters and listeners that the test has added.
 */
let ends: (() => void)[] = [];
beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
  ends = [() => member.leave(), livePartner().start()];
});
afterEach(() => {
  for (const end of ends) {
    end();
  }
});

/**
 * Repeats the check every 20 ms until it neither throws nor rejects, then gives its result. It has
 * no limit of its own: a check that never holds ends with the test runner's timeout.
 */
const eventually = async (check: () => unknown) => {
  for (;;) {
    try {
      return await check();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 20));
    }
  }
};
/**
 * Only the reports on live video. Each one travels as JSON text within the call's parameters.
 */
const logged = async () =>
  (await service.paramsOf("stats.log"))
    .map(({ params }) => JSON.parse(String(params)))
    .filter(({ topic }) => topic === "liveme");

/**
 * The way is given after the start, which is early enough for its path: the presenter opens that
 * at least 1200 ms later.
 */
function open(way: Parameters<LivePresenter["come"]>[0] = {}) {
  const navigation = fakeNavigation();
  const live = new LivePresenter(navigation);
  ends.push(live.start());
  live.come(way);
  return { navigation, live };
}

// Each row has the way, the number for the partner's home page and the group in the report.
// Without a source, a path makes it 3, and no path makes it 1. REFERRERS has no entry for 5, so
// without its referrer the last row would report "live".
test.each([
  [{}, 1, "live"],
  [{ source: 2, path: "" }, 2, "announcement"],
  [{ path: "inbox" }, 3, "pushnotification"],
  [{ source: 5, referrer: "mail" }, 5, "mail"],
])("the partner learns what brought the member: %j", async (way, source, group) => {
  const show = jest.spyOn(LiveMeModule, "showSdkHomePage");
  open(way);
  await eventually(async () => expect(await logged()).toMatchObject([{ group }]));
  expect(show.mock.calls).toEqual([[source]]);
});

test("the page loads again while another one covers it, and a link opens the partner's own page", async () => {
  const navigate = jest.spyOn(LiveMeModule, "navigateTo");
  const inbox = jest.spyOn(LiveMeModule, "openMessageList");
  // The link writes Base64 with other characters than the partner gets: "-" stands for "+", "_"
  // for "/" and "." for "=".
  const { navigation, live } = open({ path: "a-_." });
  await waitForState(live, ({ page }) => page !== null);
  const { page } = live.state;
  await eventually(() => expect(navigate).toHaveBeenCalledWith("a+/="));
  // Clearing the path lets the same link count as a change when it comes again.
  expect(navigation.setParams).toHaveBeenCalledWith({ path: null });
  // The path before is null by now, so this one differs and opens at once, without the first
  // delay.
  live.come({ path: "inbox" });
  expect(inbox).toHaveBeenCalledTimes(1);
  navigation.cover();
  // The counter starts at 0 and grows with each leaving. The "&" shows that the address from the
  // settings already has a query.
  expect(live.state.page).toBe(`${page}&r=0`);
  navigation.uncover();
  navigation.cover();
  expect(live.state.page).toBe(`${page}&r=1`);
  // The member came back within five minutes of the first report, so there is no second one.
  expect(await logged()).toHaveLength(1);
});

test("the partner asks for the consent once at a time, and is told the answer", async () => {
  const tell = jest.spyOn(LiveMeModule, "setConsentPermission");
  const changes: unknown[] = [];
  ends.push(EventHandler.addListener("LIVEME_CONSENT_CHANGE", (value) => changes.push(value)));
  emitHostEvent("SHOW_CONSENT_DIALOG");
  // Comes before the first dialog is answered, and must not open another.
  emitHostEvent("SHOW_CONSENT_DIALOG");
  await eventually(async () =>
    expect((await logged()).map(({ action }) => action)).toEqual(["view", "cancel"]),
  );
  expect(member.dialogs).toHaveLength(1);
  expect(tell).toHaveBeenLastCalledWith("LIVEME_CONSENT_DENIED");

  member.answers = ["ok"];
  emitHostEvent("SHOW_CONSENT_DIALOG");
  // Two more reports join the two of the refusal.
  await eventually(async () => expect(await logged()).toHaveLength(4));
  expect(tell).toHaveBeenLastCalledWith("LIVEME_CONSENT_GRANTED");
  expect(changes.at(-1)).toBe(1);
  await eventually(() => expect(settingsSlice.last?.hasLiveStreamingConsent).toBe(true));
});

test("a member is told if their consent couldn't be saved, and then the partner doesn't get it", async () => {
  const tell = jest.spyOn(LiveMeModule, "setConsentPermission");
  await service.fail("liveme.giveConsent", { kind: "lost" });
  member.answers = ["ok"];
  emitHostEvent("SHOW_CONSENT_DIALOG");
  // The toast comes first, so that by the next check the failure has been dealt with and a grant
  // sent too early would show.
  await eventually(() => expect(member.toasts).toHaveLength(1));
  expect(tell).not.toHaveBeenCalledWith("LIVEME_CONSENT_GRANTED");
});

test("a member whom the partner has blocked is told so, can appeal, and gets in after the block", async () => {
  const appeal = jest.spyOn(LiveMeModule, "onAppealDecisionPress");
  await service.signIn("live-blocked");
  const { live, navigation } = open();
  await waitForState(live, ({ blockedStatus }) => blockedStatus?.show === true);
  live.appeal();
  // The id, the type and the reason come from the blocked status. The pattern only asks that the
  // id isn't empty.
  expect(appeal.mock.calls).toEqual([[expect.stringMatching(/./), 1, "Our code of conduct"]]);

  // A day later the block is over. Coming back to the tab asks again, because the status known so
  // far still says blocked.
  await service.control("/clock", { advance: DAY_SECONDS });
  navigation.cover();
  navigation.uncover();
  await waitForState(live, ({ blockedStatus }) => blockedStatus?.show === false);
});

test("of two changes by the partner the later one holds, whichever answer comes first", async () => {
  await service.signIn("live-blocked");
  const { live } = open();
  await waitForState(live, ({ blockedStatus }) => blockedStatus?.show === true);
  const late = await service.hold("liveme.isBlockedForLive");
  emitHostEvent("LIVEME_BLOCKED");
  // The clock may move only after this, or the first answer would no longer say that the member is
  // blocked.
  await late.isKept();
  await service.control("/clock", { advance: DAY_SECONDS });
  emitHostEvent("LIVEME_UNBLOCKED");
  await waitForState(live, ({ blockedStatus }) => blockedStatus?.show === false);
  await late.release();
  // Another call after the release gives the old answer time to arrive before the check.
  await LiveMeController.getToken().catch(() => {});
  expect(live.state.blockedStatus?.show).toBe(false);
});

test("a member whom the partner refuses gets new keys, but only once for each visit to the tab", async () => {
  const refuse = async () => {
    emitHostEvent("LIVEME_LOGIN_FAILED");
    // This call arrives after those that the event has caused.
    await LiveMeController.getToken().catch(() => {});
  };
  // Keys are also fetched without forceRefresh, and those calls don't count here.
  const renewals = async () =>
    (await service.paramsOf("liveme.getToken")).filter(({ forceRefresh }) => forceRefresh).length;
  await refuse();
  await refuse();
  expect(await renewals()).toBe(1);
  open();
  // The report follows allowNewKeys in onSeen, so once it is there the next refusal may renew the
  // keys again.
  await eventually(async () => expect(await logged()).toHaveLength(1));
  await refuse();
  await refuse();
  expect(await renewals()).toBe(2);
});

test("what members do on the partner's pages is counted, and a broken report ignored", async () => {
  emitHostEvent("LIVEME_DATA_TRACK_SEND_GIFT", "{broken");
  // Follows the broken report, and so also shows that the listener has outlived it.
  emitHostEvent("LIVEME_DATA_TRACK_SEND_GIFT", '{"giftId": "7", "giftPrice": "50"}');
  await eventually(async () => {
    // Before any report has come, gift is undefined; the check then fails and is repeated.
    const [gift] = (await service.paramsOf("stats.log")).slice(-1);
    expect(gift).toMatchObject({ action: "livegift" });
  });
});

test("only links within the page's own site stay in the app", () => {
  const page = "https://live.qel.example/now";
  Object.assign(BuildSettings, { webOrigin: "https://vandu.example" });
  const inside = (address: string) => staysInside(address, page);
  // A subdomain of the app's own site stays inside, and so does "about:blank", which has no host.
  expect(
    ["https://vandu.example/a", "https://m.vandu.example", page, "about:blank"].every(inside),
  ).toBe(true);
  // The first host only begins with the app's own, the second ends with it but has no dot before
  // it, and the third is the page itself with "xsell" added.
  expect(
    ["https://vandu.example.other.net/", "https://evilvandu.example", `${page}?xsell`].some(inside),
  ).toBe(false);
  expect(loadedAnew(page, 0)).toBe(`${page}?r=0`);
});
