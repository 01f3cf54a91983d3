/*
 * Runs the presenter against the embedded service with a fake clock, so that fifteen minutes of
 * boost pass at once. Most tests open the page through `openAfter`, move time with `pass`, and
 * wait for the answers with `waitForState`, since moving the clock doesn't by itself finish a
 * call. Held answers let a test put a slow reply after a later event, and covering the page
 * imitates an app that is away.
 */
import { BoostModule } from "../../api/BoostModule";
import { boostSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { TestMember } from "../../rules/TestMember";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { BoostProgressPresenter } from "./BoostProgressPresenter";

const BOOST_SECONDS = 900;
/** How often the embedded service has somebody new see the member. */
const SECONDS_PER_VIEWER = 25;

const service = serviceForTests();
let member: TestMember;

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  // The clock stands until a test moves it on, for the service too.
  jest.useFakeTimers({ doNotFake: ["setImmediate", "nextTick", "queueMicrotask"] });
  member = new TestMember();
});
afterEach(() => {
  member.leave();
  jest.useRealTimers();
});

/**
 * Lets promises that are already due go on without moving the clock; it works because
 * `setImmediate` is left out of the fake timers.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

/** Opens the page of a member whose boost has been running for so long. */
async function openAfter(seconds: number) {
  await BoostModule.buy("test", true);
  await BoostModule.get();
  // Time passes before the page exists, so the presenter meets a boost that is already under way.
  pass(seconds);
  const page = start();
  await waitForState(page.boost, ({ isLoaded }) => isLoaded);
  return page;
}

function start() {
  const navigation = fakeNavigation();
  const boost = new BoostProgressPresenter(navigation);
  const leave = boost.start();
  // Runs timers that are due at once, while the clock stays where it is.
  pass(0);
  return { navigation, boost, leave };
}

const audienceOf = ({ state }: BoostProgressPresenter) => state.audience?.shown ?? [];

test("the time left is right after the app was away, and at the end everybody is there", async () => {
  const { navigation, boost, leave } = await openAfter(100);
  expect(boost.countdown.state.secondsLeft).toBe(BOOST_SECONDS - 100);
  // 100 seconds at one viewer per 25 make 4 people.
  expect(audienceOf(boost)).toHaveLength(100 / SECONDS_PER_VIEWER);
  pass(3);
  expect(boost.countdown.state.secondsLeft).toBe(BOOST_SECONDS - 103);

  // The countdown stops while the page is covered, so it still says 797 after 297 more seconds. On
  // return it is computed from the end of the boost: 100 + 3 + 297 = 400 seconds gone, 500 left,
  // and 16 viewers.
  navigation.cover();
  pass(297);
  expect(boost.countdown.state.secondsLeft).toBe(BOOST_SECONDS - 103);
  navigation.uncover();
  expect(boost.countdown.state.secondsLeft).toBe(BOOST_SECONDS - 400);
  await waitForState(boost, ({ seeingMeCount }) => seeingMeCount === 400 / SECONDS_PER_VIEWER);

  // This goes well past the end. `hasEndedHere` is still true, because the stage was "running"
  // before the page was covered.
  navigation.cover();
  pass(BOOST_SECONDS);
  navigation.uncover();
  expect(boost.state).toMatchObject({ stage: "over", hasEndedHere: true });
  const everybody = BOOST_SECONDS / SECONDS_PER_VIEWER;
  await waitForState(boost, ({ seeingMeCount }) => seeingMeCount === everybody);
  // The number of distinct ids and the length of the list must both be 36; a person shown twice
  // would make them differ.
  expect(new Set(audienceOf(boost).map(({ userId }) => userId)).size).toBe(everybody);
  expect(audienceOf(boost)).toHaveLength(everybody);
  leave();
});

test("the last seconds count, even if an earlier answer is still on its way", async () => {
  // The page opens at 880 seconds. The poll 15 seconds later is held, and the boost ends at 900
  // while that call still blocks another fetch. Once it is released, `fetch` sees that it began
  // before the end and asks again, which brings the 36th viewer.
  const { boost, leave } = await openAfter(BOOST_SECONDS - 20);
  const late = await service.hold("boost.fetch");
  pass(15);
  await late.isKept();
  pass(5);
  expect(boost.state.stage).toBe("over");
  await late.release();
  await waitForState(boost, ({ seeingMeCount }) => seeingMeCount === 36);
  leave();
});

test("the server may end a boost before the phone's clock does", async () => {
  const { boost, leave } = await openAfter(100);
  await service.control("/clock", { advance: BOOST_SECONDS });
  // Long enough for one poll. Its answer says there is no boost while the page still has it
  // running, so the presenter loads the boost again and learns of the end.
  pass(15);
  await waitForState(boost, ({ stage }) => stage === "over");
  leave();
});

test.each([
  ["16 minutes ahead", 16, false],
  ["16 minutes ahead, in a browser that hides the server's time", 16, true],
  ["an hour behind", -60, false],
])(
  "a boost runs until the server ends it on a phone whose clock is %s",
  async (_, ahead, isHidden) => {
    // Without readable headers the phone can't learn the server's time, which is why the countdown
    // is expected to be null further down.
    if (isHidden) {
      jest.spyOn(Headers.prototype, "get").mockReturnValue(null);
    }
    await service.control("/clock", { stopAt: Math.floor(Date.now() / 1000) });
    // Moves the phone's clock but not the service's. 16 minutes are 960 seconds, more than the 900
    // of a boost, so a phone that trusted its own clock would call a new boost over at once.
    const changeClock = () => jest.setSystemTime(Date.now() + ahead * 60_000);
    /** Slowly enough for answers to arrive. */
    const passSlowly = async (seconds: number) => {
      for (let second = 0; second < seconds; second++) {
        pass(1);
        await service.calls();
      }
    };
    changeClock();
    const { boost, leave } = start();
    await waitForState(boost, ({ stage }) => stage === "over");
    member.answers = ["buy", "ok"];
    await boost.openBuyBoostDialog();
    await waitForState(boost, ({ stage }) => stage === "running");
    expect(boost.countdown.state.secondsLeft).toBe(isHidden ? null : BOOST_SECONDS);
    await passSlowly(200);
    expect(boost.state.stage).toBe("running");
    // A second jump in the middle of the boost makes the time left unknown. The stage has to stay
    // "running" all the same, since only a countdown of zero ends it.
    changeClock();
    pass(1);
    expect(boost.state.stage).toBe("running");
    expect(boost.countdown.state.secondsLeft).toBeNull();
    leave();

    const again = start();
    await waitForState(again.boost, ({ stage }) => stage === "running");
    await service.control("/clock", { advance: BOOST_SECONDS });
    // Covers several polls of 15 seconds, through which the page hears of the end although its
    // countdown can't tell it.
    await passSlowly(60);
    expect(again.boost.state.stage).toBe("over");
    again.leave();
  },
);

test("a new boost begins afresh, whatever still comes of the one before", async () => {
  // The boost ends one second later, and the final fetch this sets off is held, to be released
  // into the next boost.
  const { boost, leave } = await openAfter(BOOST_SECONDS - 1);
  const late = await service.hold("boost.fetch");
  pass(1);
  await late.isKept();
  member.answers = ["buy", "ok"];
  await Promise.all([boost.openBuyBoostDialog(), boost.openBuyBoostDialog()]);
  expect(await service.paramsOf("boost.add")).toHaveLength(3);
  expect(boost.state).toMatchObject({ stage: "running", isBuying: false });
  // The new boost's own answer has to be in first; otherwise the old one couldn't be seen to
  // overwrite it.
  await waitForState(boost, ({ audience }) => audience !== null);
  await late.release();
  pass(1);
  await settle();
  expect(boost.countdown.state.secondsLeft).toBe(BOOST_SECONDS - 1);
  // The change from "over" to "running" gave up the old fetch, so its late answer is dropped and
  // the count stays at zero.
  expect(boost.state).toMatchObject({ stage: "running", seeingMeCount: 0 });
  expect(audienceOf(boost)).toEqual([]);
  leave();
});

test("a boost that couldn't be loaded is loaded when the page is shown again", async () => {
  await service.fail("boost.getBoostAssignments", { kind: "drop" });
  const late = await service.hold("boost.fetch");
  const { navigation, boost, leave } = start();
  await waitForState(boost, ({ hasFailed }) => hasFailed);
  await settle();
  // Showing the page again loads the boost a second time, while the held fetch is still under way.
  navigation.cover();
  navigation.uncover();
  await waitForState(boost, ({ stage }) => stage === "over");
  await late.release();
  await waitForState(boost, ({ isLoaded }) => isLoaded);
  // `hasEndedHere` stays false because the stage went from "unknown" straight to "over", without a
  // boost running on this page.
  expect(boost.state).toMatchObject({ hasFailed: false, hasEndedHere: false, seeingMeCount: 0 });
  expect(boostSlice.last).toMatchObject({ isBoost: false });
  leave();
});
