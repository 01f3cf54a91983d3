/*
 * Checks the presenter against a test service with a clock that the tests move by hand. One test
 * covers purchases that fail or are pressed twice, the other how often `onOver` is called around
 * the end of the countdown. `open` starts a presenter on a fake navigation, and each test calls
 * the `end` it returns.
 */
import { FirstInSearchModule } from "../../../api/FirstInSearchModule";
import { serviceForTests } from "../../../api/TestService";
import { EventHandler } from "../../../core/EventHandler";
import { TranslationHelper } from "../../../core/texts/TranslationHelper";
import { FirstInSearchCardData } from "../../../model/firstInSearch";
import { ServerClock } from "../../../model/ServerClock";
import { TestMember } from "../../../rules/TestMember";
import { fakeNavigation } from "../../fakeNavigation";
import { FirstInSearchPresenter } from "./FirstInSearchPresenter";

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

const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

function open() {
  const navigation = fakeNavigation();
  const renew = jest.fn();
  const presenter = new FirstInSearchPresenter(navigation, renew);
  const end = presenter.start();
  // Runs the timers that are due at once, without moving the clock on.
  pass(0);
  return { navigation, presenter, renew, end };
}

test("two quick presses buy once, and a purchase that fails can be tried again", async () => {
  const { presenter, end } = open();
  const renew = jest.fn();
  const deafen = EventHandler.addListener("FIRST_IN_SEARCH_BOUGHT", renew);
  const buying = "Payment.addFirstInSearch";
  await service.fail(buying, { kind: "code", code: 500 });
  await presenter.buy();
  expect(renew).not.toHaveBeenCalled();
  expect(presenter.state.isBuying).toBe(false);

  member.answers = ["ok", "ok"];
  await Promise.all([presenter.buy(), presenter.buy()]);
  expect(renew).toHaveBeenCalledTimes(1);
  // Two requests in all: the one that failed and a single one for the two presses together.
  expect(await service.paramsOf(buying)).toHaveLength(2);
  deafen();
  end();
});

test("the card is renewed when the time is over, and not each second if the server still waits", async () => {
  const { navigation, presenter, renew, end } = open();
  // The app has to know the server's time, which comes with its first answer.
  await FirstInSearchModule.getFirstInSearchCard();
  // `timeEnd` is in whole seconds, and rounding down loses up to one. An end at `now + 10` is thus
  // more than nine and at most ten seconds away: nine seconds pass without a call, eleven bring
  // it.
  const now = Math.floor((ServerClock.now() ?? 0) / 1000);
  const lasting = (timeEnd: number) =>
    Object.assign(new FirstInSearchCardData(), { isFirstInSearch: true, timeEnd });

  presenter.follow(lasting(now + 10));
  pass(9);
  expect(renew).not.toHaveBeenCalled();
  pass(2);
  expect(renew).toHaveBeenCalledTimes(1);

  // The same end once more, as from a server that hasn't noticed yet. Some 30 seconds after the
  // first call, coming back to the page stays silent; after 60 more it calls again.
  presenter.follow(lasting(now + 10));
  pass(30);
  navigation.cover();
  navigation.uncover();
  expect(renew).toHaveBeenCalledTimes(1);
  pass(60);
  navigation.cover();
  navigation.uncover();
  expect(renew).toHaveBeenCalledTimes(2);

  // For members with a daily first place the next day begins.
  presenter.follow(lasting(now + 200));
  // About 101 seconds have passed by now, so some 99 of the 200 are left.
  expect(presenter.countdown.state.secondsLeft).toBeGreaterThan(90);
  pass(110);
  expect(renew).toHaveBeenCalledTimes(3);
  end();
});
