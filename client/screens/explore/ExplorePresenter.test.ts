/*
 * Runs an `ExplorePresenter` against a test service and checks both its state and the calls that
 * the service hears. `open` signs in and starts the page. No cards are drawn, so the tests report
 * what a card would: that it was swiped, has left, or shows its story. The service can lose, hold
 * or count calls, which fixes the order of events, while `member` answers dialogs and remembers
 * them. The page is left after each test, before the member is.
 */
import { ConversationModule } from "../../api/ConversationModule";
import { ConversationDraft } from "../../api/cache/ConversationDraft";
import { ExploreModule } from "../../api/ExploreModule";
import { decide, decisions } from "../../api/members/decisions";
import { PersonModule } from "../../api/PersonModule";
import { RuleModule } from "../../api/RuleModule";
import { SearchFilterModule } from "../../api/SearchFilterModule";
import { SettingsModule } from "../../api/SettingsModule";
import { setConnected } from "../../api/store/flags";
import { settingsSlice } from "../../api/store/slices";
import { serviceForTests } from "../../api/TestService";
import { ExploreController, SocialProfileController } from "../../controllers";
import { openOutside } from "../../core/openOutside";
import type { PhotoBoxResponse } from "../../core/pageParams";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ApiModule } from "../../model/ApiModule";
import { RuleData } from "../../model/rules";
import { SearchFilter } from "../../model/searches";
import type { Story } from "../../model/stories";
import { openLayer } from "../../platform/openLayers";
import type { RuleResult } from "../../rules/RuleEngine";
import { TestMember } from "../../rules/TestMember";
import { type FakeNavigation, fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { dealAhead } from "./dealStories";
import { ExploreCardConstants } from "./ExploreCardConstants";
import { ExplorePresenter } from "./ExplorePresenter";
import { isTimeRunning } from "./pauses";
import { type StackCard, topOf } from "./StoryStack";
import { wordsTo } from "./wordsTo";

// Jest lifts these calls above the imports, so the presenter already loads the replacements. The
// one for `followOwnPace` returns a function, as its caller gets one back.
jest.mock("../../platform/keyboard", () => ({ dismissKeyboard: () => {} }));
jest.mock("../../core/openOutside");
jest.mock("../../ui/kit", () => ({ fetchAhead: () => {} }));
jest.mock("../../platform/ownPace", () => ({ followOwnPace: () => () => {} }));

const { MESSAGE_TYPE_PHOTOCOMMENT, MESSAGE_TYPE_STREAMCOMMENT, MESSAGE_TYPE_STREAMMESSAGE } =
  ExploreCardConstants;
const { likePerson, dislikePerson, blockPerson } = SocialProfileController;

const service = serviceForTests(null);
let member: TestMember;
/**
 * Does nothing until a page is open, so that `afterEach` can call it even if a test fails before
 * that.
 */
let leave = () => {};

beforeAll(() => TranslationHelper.start());
beforeEach(() => {
  member = new TestMember();
});
afterEach(() => {
  leave();
  member.leave();
});

/** The page with the first stories. No card is drawn, so each is gone as soon as it leaves. */
async function open(scenario = "member") {
  await service.signIn(scenario);
  const navigation = fakeNavigation();
  const explore = new ExplorePresenter(navigation, null);
  leave = explore.start();
  // Cards and hints arrive independently. Without waiting for `seenHints`, the loop below could
  // find no hint yet, and one would come up in the middle of a test.
  await waitForState(explore, ({ stack, seenHints }) => stack.cards !== null && seenHints !== null);
  // Another hint may follow the one that was closed, hence a loop.
  while (explore.state.hint) {
    await explore.closeHint();
  }
  return { navigation, explore };
}

/**
 * Throws on an empty stack, so that a test stops at the cause and not later at a missing story.
 */
const top = ({ state }: ExplorePresenter): StackCard => {
  const card = topOf(state.stack);
  if (!card) {
    throw new Error("The stack is empty");
  }
  return card;
};
const story = (explore: ExplorePresenter): Story => top(explore).story;

/**
 * The key is read first: after `onCardSwiped` another card is on top, and both calls have to name
 * the one that was thrown. The second call tells that the card is out of sight.
 */
function swipe(explore: ExplorePresenter, direction: "left" | "right"): void {
  const { key } = top(explore);
  explore.onCardSwiped(key, false, direction);
  explore.onCardConfirmEnded(key);
}

const sent = async (method: string) => (await service.paramsOf(method)).length;
/**
 * Also gives things that must not happen a little time to happen: there is no state to wait for
 * when a test expects that no call goes out.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 30));
/**
 * Has no limit of its own. If the condition is never met, the time limit of Jest ends the test.
 */
async function until(isReached: () => boolean | Promise<boolean>): Promise<void> {
  while (!(await isReached())) {
    await settle();
  }
}
/** Waits until the service has heard so many calls. */
const arrivalOf = (method: string, count = 1) => until(async () => (await sent(method)) >= count);
const arrivalOfDialog = () => until(() => member.dialogs.length > 0);

test("a member meets each person once, until there is nobody left", async () => {
  const { explore } = await open("vip");
  const met = new Set<number | null>();
  while (topOf(explore.state.stack)) {
    met.add(story(explore).userId);
    swipe(explore, "left");
    // An empty stack isn't the end while more stories are on their way. The outer loop looks again
    // once loading is over, and stops only if nobody has come.
    if (!topOf(explore.state.stack)) {
      await waitForState(explore, ({ isLoading }) => !isLoading);
    }
  }
  expect(met.size).toBeGreaterThan(40);
  // A person who came twice would add a second skip, but no new entry to the set, and the two
  // numbers would differ.
  expect(await sent("Explore.skip")).toBe(met.size);
});

describe("stories that were requested before the page opened", () => {
  // Returns how often stories were asked for: 1 means that the page used the request made ahead, 2
  // that it had to ask for itself. It doesn't use `open`, which would sign in again after that
  // request.
  const dealtTimes = async () => {
    const explore = new ExplorePresenter(fakeNavigation(), null);
    leave = explore.start();
    await waitForState(explore, ({ stack }) => stack.cards !== null);
    expect(story(explore).userId).toBeTruthy();
    return sent("Explore.getStories");
  };

  test.each(["member", "discover"])(
    "are used, whichever game the member plays (%s): the server knows it before the app does",
    async (scenario) => {
      await service.signIn(scenario);
      dealAhead(null);
      expect(await dealtTimes()).toBe(1);
    },
  );

  test("are requested again if they were lost", async () => {
    await service.signIn();
    await service.fail("Explore.getStories", { kind: "lost" });
    dealAhead(null);
    expect(await dealtTimes()).toBe(2);
  });

  test("are replaced if the member has changed the search filter", async () => {
    await service.signIn();
    dealAhead(null);
    // The clone leaves the filter that `get` has returned as it was, so that saving the new one is
    // a real change.
    const filter = (await SearchFilterModule.get())?.clone() ?? new SearchFilter();
    await SearchFilterModule.set(Object.assign(filter, { minAge: 40 }));
    expect(await dealtTimes()).toBe(2);
  });
});

describe("a like", () => {
  test("is sent once, even if the member presses and swipes again at the same moment", async () => {
    const { explore } = await open();
    const card = top(explore);
    // With these functions the card counts as drawn, and isn't gone as soon as it leaves. The
    // second press, the swipe and the skip then meet a card that is still on its way out.
    explore.keepSwipeCard(card.key, { swipeLeft: jest.fn(), swipeRight: jest.fn() });
    const answers = Promise.all([explore.onPressLike(card.story), explore.onPressLike(card.story)]);
    explore.onCardSwiped(card.key, false, "left");
    explore.onPressSkip(card.story);
    // The next card is on top although no answer has been awaited yet: a vote moves the stack on
    // at once.
    expect(top(explore)).not.toBe(card);
    // A double tap meets the next person, whom nobody has seen yet.
    expect(await explore.onPressLike(story(explore))).toBe(false);
    expect(await answers).toEqual([true, false]);
    expect([await sent("Explore.like"), await sent("Explore.skip")]).toEqual([1, 0]);
  });

  // Three failures, three results. An error page still ends in `true`. A lost call puts the story
  // back at the end of the cards, under a new key. A refusal gives `false`, and the story stays
  // away.
  test("that didn't arrive brings the person back as a new card, but one that was refused doesn't", async () => {
    const { explore } = await open();
    await service.fail("Explore.like", { kind: "errorPage" });
    expect(await explore.onPressLike(story(explore))).toBe(true);
    // The later checks count from here, whatever dialogs the first like has brought.
    const { length } = member.dialogs;
    const lost = story(explore);
    await service.fail("Explore.like", { kind: "lost" });
    const { key } = top(explore);
    explore.onCardSwiped(key, false, "right");
    explore.onCardConfirmEnded(key);
    await waitForState(explore, ({ stack }) => stack.cards?.at(-1)?.story === lost);
    expect(explore.state.stack.cards?.at(-1)?.key).not.toBe(key);

    const likeInVain = async (code: number) => {
      const refused = story(explore);
      await service.fail("Explore.like", { kind: "code", code });
      expect(await explore.onPressLike(refused)).toBe(false);
      expect(explore.state.stack.cards?.map((card) => card.story)).not.toContain(refused);
    };
    // The other member has left.
    await likeInVain(410);
    // Code 410 passes without a word, whereas code 203, together with the rule `like.limit`, adds
    // exactly one dialog.
    expect(member.dialogs).toHaveLength(length);
    await service.control("/settings", {
      email: "member@demo.example",
      rules: { "profile.like": "like.limit" },
    });
    await likeInVain(203);
    expect(member.dialogs).toHaveLength(length + 1);
  });

  test("that is refused because none are left is explained once, however many cards were thrown", async () => {
    const { explore } = await open("no-likes");
    // `story` is read anew for each press, and the press before has already moved the stack on. So
    // three different people are liked before the first refusal is back.
    const likes = [1, 2, 3].map(() => explore.onPressLike(story(explore)));
    expect(await Promise.all(likes)).toEqual([false, false, false]);
    expect(member.dialogs).toHaveLength(1);
  });

  test.each([
    // The message got lost: the dialog comes again with it.
    ["lost", 2],
    // Only the answer got lost: nothing is sent twice.
    ["drop", 1],
  ] as const)(
    "that makes a match asks for a first message, which arrives once even if the first try fails (%s)",
    async (kind, times) => {
      const { explore } = await open("premium");
      const userId = story(explore).userId ?? 0;
      await service.fail("Messages.send", { kind });
      // Two answers are ready because the dialog opens a second time after "lost". After "drop"
      // the second one isn't used.
      member.answers = ["message", "message"];
      member.words = "Hello";
      expect(await explore.onPressLike(story(explore))).toBe(true);
      expect(member.dialogs).toHaveLength(times);
      // The repeated dialog has to bring the text back and to say why. With "drop" there is no
      // second dialog, so `slice(1)` is empty and nothing is compared here.
      for (const { input, message } of member.dialogs.slice(1)) {
        expect([input?.data, message?.text]).toEqual([
          "Hello",
          "You’re offline. Please check your internet connection.",
        ]);
      }
      // A try that got lost is among the calls as well, so their number says little. Whether the
      // message arrived once is read from the conversation further down.
      expect(await service.paramsOf("Messages.send")).toContainEqual(
        expect.objectContaining({ receiver: userId, message: "Hello", source: "matchDialog" }),
      );
      expect(explore.state.notice).toEqual({ kind: "messageSent" });
      const talk = await ConversationModule.getConversation(userId, undefined, true);
      expect(talk?.messages?.filter(({ message }) => message === "Hello")).toHaveLength(1);
      // Other pages hear of the match, too: they don't know who likes the member.
      expect(decisions().over(userId, [])).toContain("match");
    },
  );

  test("that makes a match leads to the paywall if no messages are left, and sends the message after a purchase", async () => {
    const { explore } = await open("no-messages");
    member.answers = ["message", "message"];
    member.words = "Hello";
    // The first visit to the paywall ends without a purchase, and the dialog comes again with the
    // words. At the second, the limit rises from 0 to 10 before `true` is returned, so the message
    // that is sent next gets through.
    member.atPaywall = async () => {
      const isPaid = member.paywalls.length > 1;
      const messageLimit = isPaid ? 10 : 0;
      await service.control("/change", { email: "no-messages@demo.example", messageLimit });
      return isPaid;
    };
    await explore.onPressLike(story(explore));
    expect(member.dialogs[1]?.input?.data).toBe("Hello");
    expect([member.dialogs.length, member.toasts.length]).toEqual([2, 0]);
    expect(explore.state.notice).toEqual({ kind: "messageSent" });
  });

  test("that makes a match keeps a half-written message for the conversation, in case the app ends", async () => {
    const { explore } = await open("premium");
    const { userId } = story(explore);
    // Hands over the words while the dialog is still open, as typing does, and no message is sent.
    // The test then reads the draft through a new `ConversationDraft`, not through the presenter.
    member.beforeAnswer = () => member.dialogs[0]?.input?.onWrite?.("Hel");
    await explore.onPressLike(story(explore));
    expect(new ConversationDraft(userId ?? 0).value).toEqual({
      message: "Hel",
      source: "matchDialog",
    });
  });

  // Each entry begins something that stands in the way of a dialog, and returns the function that
  // ends it.
  test.each<[string, (explore: ExplorePresenter, navigation: FakeNavigation) => () => void]>([
    [
      "another page is in front",
      (_, navigation) => {
        navigation.cover();
        return () => navigation.uncover();
      },
    ],
    ["another dialog is open", () => openLayer()],
    [
      "the member writes to the next person",
      (explore) => {
        const { identifier } = story(explore);
        explore.onPhotoIndexChanged(identifier, 0, true);
        return () => explore.onPhotoIndexChanged(identifier, 0, false);
      },
    ],
    [
      "the member drags the next person",
      (explore) => {
        const { key } = top(explore);
        explore.onCardStartDragging(key);
        return () => explore.onCardResetEnded(key);
      },
    ],
  ])("that makes a match is announced only later if %s", async (_when, begin) => {
    const { navigation, explore } = await open("premium");
    // The answer is held so that the obstacle begins after the like, but before the match is
    // known. On release nothing may open; the dialog has to come when the obstacle ends, without
    // another act of the member.
    const late = await service.hold("Explore.like");
    swipe(explore, "right");
    const end = begin(explore, navigation);
    await late.release();
    await settle();
    expect(member.dialogs).toHaveLength(0);
    end();
    await arrivalOfDialog();
  });

  test("unlocks the list of visitors if it is the last one needed, and the member is told once", async () => {
    const { explore } = await open("visitors-locked");
    await Promise.all(Array.from({ length: 5 }, () => explore.onPressLike(story(explore))));
    await waitForState(explore, ({ notice }) => notice?.kind === "visitorsUnlocked");
    // Counted after the notice, when the list is open: one more like must not ask for the triggers
    // again.
    const asked = await sent("Payment.getGameUnlockTriggers");
    await explore.onPressLike(story(explore));
    expect(await sent("Payment.getGameUnlockTriggers")).toBe(asked);
  });
});

describe("the stories", () => {
  const userIds = ({ state }: ExplorePresenter) =>
    state.stack.cards?.map((card) => card.story.userId);

  test("fit the newest filter, even if the answer for an older one comes late", async () => {
    const { explore } = await open();
    const filter = (await SearchFilterModule.get())?.clone() ?? new SearchFilter();
    // Uses up the stories in reserve, so that the presenter asks for more. The answer to that
    // request is held, and is out of date by the time it is released.
    while (explore.state.stack.waiting.length > 5) {
      swipe(explore, "left");
    }
    const late = await service.hold("Explore.getStories");
    swipe(explore, "left");
    await late.isKept();
    const saving = SearchFilterModule.set(Object.assign(filter, { minAge: 40 }));
    // Checked while the filter is still being saved: the old cards go at once, not when the new
    // ones arrive.
    expect(explore.state.stack.cards).toBeNull();
    await late.release();
    await saving;
    await waitForState(explore, ({ stack }) => stack.cards !== null);
    const calls = await service.calls();
    // The late answer alone would also fill the stack. The order of the calls shows that stories
    // were asked for once more after the filter had been saved.
    expect(calls.lastIndexOf("Explore.getStories")).toBeGreaterThan(
      calls.indexOf("search.saveFilter"),
    );
    // Texts are compared character by character, which works for ages of two digits at the start
    // of the subtitle: "39" comes before "40", and "41" after it.
    expect(
      explore.state.stack.cards?.every(({ story: { subTitle } }) => String(subTitle) >= "40"),
    ).toBe(true);
  });

  test("are asked for anew after ten seconds of silence rather than a minute once the member has nobody", async () => {
    const requests = jest.spyOn(ApiModule, "DoRequest");
    const { explore } = await open("few-stories");
    const silent = await service.hold("Explore.getStories");
    const timers = jest.spyOn(globalThis, "setTimeout");
    while (topOf(explore.state.stack)) {
      swipe(explore, "left");
    }
    await silent.isKept();
    // Runs the callback of the ten-second timer by hand, so that the test needn't wait that long.
    timers.mock.calls.find(([, ms]) => ms === 10_000)?.[0]();
    await waitForState(explore, ({ isLoading }) => !isLoading);
    const limits = requests.mock.calls.flatMap(([{ method }, limitMs]) =>
      method === "Explore.getStories" ? [limitMs] : [],
    );
    // The page opens without cards, so the first request gets the short limit. The next one goes
    // out while there are still people to see and leaves the limit to the default; the third
    // follows when the stack is empty.
    expect(limits).toEqual([10_000, undefined, 10_000]);
    await silent.release();
  });

  test("are the same when the member comes back, unless they have changed the filter meanwhile", async () => {
    const { navigation, explore } = await open();
    const before = explore.state.stack;
    navigation.cover();
    navigation.uncover();
    expect(explore.state.stack).toBe(before);
    navigation.cover();
    const asked = await sent("Explore.getStories");
    const filter = (await SearchFilterModule.get())?.clone() ?? new SearchFilter();
    await SearchFilterModule.set(Object.assign(filter, { minAge: 40 }));
    // While the page is covered, the changed filter alone must not cause a request. New stories
    // are asked for when the member is back.
    await settle();
    expect(await sent("Explore.getStories")).toBe(asked);
    navigation.uncover();
    await waitForState(explore, ({ stack }) => stack.cards !== null);
  });

  test("bring back nobody whom the member has, or has skipped, before the service knows it", async () => {
    const { explore } = await open("few-stories");
    const third = userIds(explore)?.[2];
    // One skip reaches the service late, and the next one happens while it deals.
    const { skipPerson } = ExploreController;
    let send = () => {};
    // Holds back one skip until `send` is called. `skipPerson` was taken from the controller
    // before this spy, so the call inside goes to the real function and not back to the spy.
    jest.spyOn(ExploreController, "skipPerson").mockImplementationOnce(async (...skip) => {
      await new Promise<void>((resolve) => {
        send = resolve;
      });
      return skipPerson(...skip);
    });
    const dealt = await service.hold("Explore.getStories");
    swipe(explore, "left");
    await dealt.isKept();
    swipe(explore, "left");
    await arrivalOf("Explore.skip");
    await dealt.release();
    await waitForState(explore, ({ isLoading }) => !isLoading);
    // When the service dealt, it had not heard of the first skip, and the second came too late for
    // that answer. Both people have to be filtered out here, and the third, who is still on the
    // stack, must not appear twice.
    expect(userIds(explore)).toEqual([third]);
    send();
  });

  test("aren't asked for again when the answer to the last vote comes late: the page would flicker", async () => {
    const { explore } = await open("few-stories");
    const skip = jest.spyOn(ExploreController, "skipPerson");
    swipe(explore, "left");
    swipe(explore, "left");
    await waitForState(explore, ({ isLoading }) => !isLoading);
    const answer = await service.hold("Explore.skip");
    const { key } = top(explore);
    explore.onCardSwiped(key, false, "left");
    await answer.isKept();
    explore.onCardConfirmEnded(key);
    await waitForState(explore, ({ isLoading }) => !isLoading);
    const asked = await sent("Explore.getStories");
    await answer.release();
    // The spy still calls the real function and keeps its promise. Waiting for it makes sure that
    // the late answer has been handled before the requests are counted again.
    await skip.mock.results.at(-1)?.value;
    await settle();
    expect([explore.state.isLoading, await sent("Explore.getStories")]).toEqual([false, asked]);
  });

  test("come again if the time of the last ones has run out while others were asked for", async () => {
    const { explore } = await open("few-stories");
    const dealt = await service.hold("Explore.getStories");
    swipe(explore, "left");
    const last = userIds(explore);
    // The time of a story runs only once it has been activated, so each one is activated before
    // its time is ended.
    while (topOf(explore.state.stack)) {
      explore.onStoryActivated(story(explore));
      explore.onTimerElapsed();
    }
    await dealt.isKept();
    await dealt.release();
    await waitForState(explore, ({ isLoading }) => !isLoading);
    // Time that runs out is no decision of the member. These people may therefore come back with
    // the answer that was on its way, unlike those who were swiped away.
    expect(userIds(explore)).toEqual(last);
  });

  test("are requested again when a member who has seen them all comes back the next day", async () => {
    const { navigation, explore } = await open("few-stories");
    while (topOf(explore.state.stack)) {
      swipe(explore, "left");
    }
    await waitForState(explore, ({ isLoading }) => !isLoading);
    // The three skips have to reach the service before its clock is moved; otherwise they would
    // count for the new day.
    await arrivalOf("Explore.skip", 3);
    const asked = await sent("Explore.getStories");
    navigation.cover();
    navigation.uncover();
    expect(explore.state.isLoading).toBe(false);
    navigation.cover();
    // Both clocks move by the same span: 90,000,000 milliseconds are 90,000 seconds, or 25 hours,
    // which is more than a day.
    await service.control("/clock", { advance: 90_000 });
    const now = jest.spyOn(Date, "now").mockReturnValue(Date.now() + 90_000_000);
    navigation.uncover();
    // The clock is put back right after `uncover`, so the presenter has to notice the new day
    // during that call.
    now.mockRestore();
    await waitForState(explore, ({ stack }) => topOf(stack) !== null);
    expect(await sent("Explore.getStories")).toBe(asked + 1);
  });

  test("can be requested again after a failure, and those that are already there stay", async () => {
    await service.fail("Explore.getStories", { kind: "lost" });
    await service.signIn();
    // Starts the page by hand: `open` waits for cards, and the first request brings none.
    const navigation = fakeNavigation();
    const explore = new ExplorePresenter(navigation, null);
    leave = explore.start();
    await waitForState(explore, ({ hasFailed }) => hasFailed);
    expect(isTimeRunning(explore.state.pauses)).toBe(false);
    // Coming back to the page is enough for a new try after the first failure; `retry` isn't
    // needed.
    navigation.cover();
    navigation.uncover();
    await waitForState(explore, ({ stack }) => stack.cards !== null);
    while (explore.state.stack.waiting.length > 6) {
      swipe(explore, "left");
    }
    await service.fail("Explore.getStories", { kind: "lost" });
    swipe(explore, "left");
    await waitForState(explore, ({ hasFailed }) => hasFailed);
    const ids = userIds(explore);
    explore.retry();
    await waitForState(explore, ({ stack }) => stack.waiting.length > 5);
    // The failure left the cards in place, and `retry` adds to the reserve behind them: the same
    // people stand there in the same order.
    expect([explore.state.hasFailed, userIds(explore)]).toEqual([false, ids]);
  });

  test("come as soon as the settings can be read", async () => {
    await service.fail("settings.get", { kind: "lost" }, 2);
    await service.signIn();
    const explore = new ExplorePresenter(fakeNavigation(), null);
    leave = explore.start();
    // Both rounds meet one of the two failures that were set up. The second `retry` is the first
    // to find readable settings.
    for (const _try of [1, 2]) {
      await waitForState(explore, ({ hasFailed }) => hasFailed);
      await settle();
      explore.retry();
    }
    await waitForState(explore, ({ stack }) => stack.cards !== null);
    expect(explore.state.hasFailed).toBe(false);
  });

  test("begin with the smart match of a link, even if it can't be loaded at first", async () => {
    const { explore } = await open();
    // Takes somebody from the reserve, who isn't among the cards yet, so that finding them on top
    // later is the work of the link.
    const userId = explore.state.stack.waiting[0]?.userId;
    const wanted = { kind: "smartMatch", identifier: `smart-${userId}` } as const;
    await service.fail("Explore.getStories", { kind: "drop" }, 2);
    for (const _time of [1, 2]) {
      explore.ask(wanted);
      // The old failure has to be gone as soon as the link is asked for again. If it stayed, the
      // wait below would end at once in the second round, before the new request had failed.
      expect(explore.state.hasFailed).toBe(false);
      await waitForState(explore, ({ hasFailed }) => hasFailed);
    }
    // Gets no argument: the presenter has to remember by itself which story was wanted.
    explore.retry();
    await waitForState(explore, ({ stack }) => topOf(stack)?.story.virirEriva !== null);
    expect(story(explore).userId).toBe(userId);
    expect(explore.state.pauses.card).toEqual(["smartMatch"]);
    expect(await explore.onPressLike(story(explore))).toBe(true);
    expect(member.dialogs).toHaveLength(1);
  });
});

describe("a live stream", () => {
  const openStream = async () => {
    const { explore } = await open();
    const [live] = (await ExploreModule.getLiveStories(1)) ?? [];
    const identifier = live?.identifier ?? "";
    explore.ask({ kind: "liveStream", identifier });
    await waitForState(explore, ({ stack }) => topOf(stack)?.story.identifier === identifier);
    return { explore, stream: story(explore) };
  };

  test("opens by its link, and stays after a like and a super-like until it ends", async () => {
    const { explore, stream } = await openStream();
    expect(await explore.onPressLike(stream)).toBe(true);
    expect(await explore.superLike(stream)).toBe(true);
    // Neither vote takes the stream away, and its time stands still for as long as it runs.
    expect([story(explore), explore.state.pauses.card]).toEqual([stream, ["stream"]]);
    explore.onStreamEnded(stream);
    expect(isTimeRunning(explore.state.pauses)).toBe(true);
  });

  test("makes way for the next story after a comment to the streamer, but not after a message in its room", async () => {
    const { explore, stream } = await openStream();
    // Fails because the member hasn't entered the room yet. The same message gets through once
    // `startViewingLiveStream` has been called.
    expect(await explore.sendMessage(MESSAGE_TYPE_STREAMMESSAGE, stream, "Hi")).toBe(false);
    await ExploreController.startViewingLiveStream(stream.identifier ?? "");
    expect(await explore.sendMessage(MESSAGE_TYPE_STREAMMESSAGE, stream, "Hi")).toBe(true);
    expect(explore.state.notice).toBeNull();
    expect(await explore.sendMessage(MESSAGE_TYPE_STREAMCOMMENT, stream, "Thanks")).toBe(true);
    // The stack moves on only when the notice is gone. As none is drawn here, the test has to
    // report that itself.
    explore.onNoticeGone();
    expect(story(explore)).not.toBe(stream);
  });
});

describe("the time of a story", () => {
  test("ends with a skip that is marked as automatic, but never while a dialog is open", async () => {
    const { explore } = await open();
    const first = story(explore);
    expect(isTimeRunning(explore.state.pauses)).toBe(false);
    explore.onStoryActivated(first);
    expect(isTimeRunning(explore.state.pauses)).toBe(true);
    const close = openLayer();
    // The timer of a card may still fire during a pause. The presenter has to ignore it, and the
    // skip comes with the next call, when the dialog is closed.
    explore.onTimerElapsed();
    expect(story(explore)).toBe(first);
    close();
    explore.onTimerElapsed();
    expect(story(explore)).not.toBe(first);
    await arrivalOf("Explore.skip");
    expect(await service.paramsOf("Explore.skip")).toMatchObject([
      { identifier: first.identifier, auto: 1 },
    ]);
  });

  test("stands still without a connection: the next people would pass without a photo", async () => {
    const { explore } = await open();
    const first = story(explore);
    explore.onStoryActivated(first);
    setConnected(false);
    explore.onTimerElapsed();
    expect(story(explore)).toBe(first);
    setConnected(true);
    // The time goes on by itself with the connection; the story isn't activated a second time.
    expect(isTimeRunning(explore.state.pauses)).toBe(true);
  });

  test("doesn't end under a finger that has just landed", async () => {
    const { explore } = await open();
    const { key } = top(explore);
    explore.onStoryActivated(story(explore));
    explore.onCardTouch();
    explore.onTimerElapsed();
    expect([top(explore).key, isTimeRunning(explore.state.pauses)]).toEqual([key, false]);
    // The pause after a touch ends on its own, though the test never reports a finger that is
    // lifted.
    await waitForState(explore, ({ pauses }) => isTimeRunning(pauses));
    explore.onTimerElapsed();
    expect(top(explore).key).not.toBe(key);
  });

  test("reports people as seen only once the member has touched a card", async () => {
    const { navigation, explore } = await open();
    // Leaving the page and coming back is no touch: the story that is activated next must not be
    // reported.
    navigation.cover();
    navigation.uncover();
    explore.onStoryActivated(story(explore));
    await settle();
    expect(await sent("Explore.markSeen")).toBe(0);
    explore.onCardTouch();
    explore.onStoryActivated(story(explore));
    await arrivalOf("Explore.markSeen");
    // Leaves time for a second report, so that the count of 1 also rules out one for the earlier
    // activation.
    await settle();
    expect(await sent("Explore.markSeen")).toBe(1);
  });
});

describe("a super-like", () => {
  test("that is free is sent without a question, and the next one is offered for its price at once", async () => {
    const { explore } = await open();
    await waitForState(explore, ({ superLikeData }) => superLikeData !== null);
    const { key } = top(explore);
    const sending = await service.hold("superLike.superLike");
    const answer = explore.superLike(story(explore));
    await sending.isKept();
    // Has to be set up while the super-like is still held: its success makes the presenter ask for
    // the new data, and that answer must not arrive before the second super-like.
    const hold = await service.hold("superLike.getData");
    await sending.release();
    expect(await answer).toBe(true);
    expect(top(explore).key).not.toBe(key);
    expect(member.dialogs).toEqual([]);
    await hold.isKept();
    // The price is known: nobody waits for the server to be asked, nor is a like lost meanwhile.
    const questions = await sent("superLike.getData");
    // False, because the member doesn't accept the price in the dialog. What matters is that the
    // dialog opens although the newest data is still on its way.
    expect(await explore.superLike(story(explore))).toBe(false);
    expect(member.dialogs).toHaveLength(1);
    expect(await sent("superLike.getData")).toBe(questions);
    await hold.release();
  });

  test("is offered for its price when the free one was used on another page", async () => {
    const { explore } = await open();
    // Makes sure that the presenter believes in the free super-like before it is taken away on the
    // service alone. The last check then shows that nothing was sent on that old knowledge.
    await waitForState(explore, ({ superLikeData }) => superLikeData?.hasFree === true);
    await service.control("/change", { email: "member@demo.example", freeSuperLikes: 0 });
    expect(await explore.superLike(story(explore))).toBe(false);
    const [question] = member.dialogs;
    expect(question?.buttons?.[0]?.bellowButtonText?.text).toBe("Costs 100 Credits");
    expect(await sent("superLike.superLike")).toBe(0);
  });

  test("that was free isn't sold to the member afterwards if only its answer was lost", async () => {
    const { explore, navigation } = await open();
    await waitForState(explore, ({ superLikeData }) => superLikeData?.hasFree === true);
    await service.fail("superLike.superLike", { kind: "drop" });
    // The conversation could show whether the super-like arrived. With that answer lost too, the
    // first call has to end in `false`.
    await service.fail("Messages.getConversation", { kind: "drop" });
    expect(await explore.superLike(story(explore))).toBe(false);
    navigation.cover();
    navigation.uncover();
    await waitForState(explore, ({ superLikeData }) => superLikeData?.hasFree === false);
    // The service already has the super-like for this person, so the second try succeeds and no
    // price is asked, even though the free one is used up.
    expect(await explore.superLike(story(explore))).toBe(true);
    expect(member.dialogs).toEqual([]);
  });

  test("that fails leaves the card in its place, and the time goes on", async () => {
    const { explore } = await open();
    await waitForState(explore, ({ superLikeData }) => superLikeData !== null);
    explore.onStoryActivated(story(explore));
    await service.fail("superLike.superLike", { kind: "lost" });
    const { key } = top(explore);
    const answer = explore.superLike(story(explore));
    // A second super-like while the first is on its way is turned down at once, and doesn't change
    // how the first one ends.
    expect(await explore.superLike(story(explore))).toBe(false);
    expect(await answer).toBe(false);
    // The card has kept its key, so it wasn't taken off and put back, and the notice is gone
    // together with the attempt.
    expect([top(explore).key, explore.state.notice]).toEqual([key, null]);
    expect(isTimeRunning(explore.state.pauses)).toBe(true);
  });
});

test("a comment belongs to the photo in sight, and then the card leaves without a vote", async () => {
  const { explore } = await open();
  // Looks for a story with at least two photos, as the comment goes to the second one. Otherwise a
  // comment that always took the first photo would pass.
  while ((story(explore).photos?.length ?? 0) < 2) {
    swipe(explore, "left");
  }
  const card = top(explore);
  const send = () => explore.sendMessage(MESSAGE_TYPE_PHOTOCOMMENT, card.story, "Nice");
  explore.onPhotoIndexChanged(card.story.identifier, 1, true);
  // The member is told of each comment that fails.
  for (const kind of ["lost", "notDone"] as const) {
    await service.fail("Explore.photoComment", { kind });
    expect(await send()).toBe(false);
  }
  expect(member.toasts).toHaveLength(2);
  expect(await Promise.all([send(), send()])).toEqual([true, false]);
  const photoId = Number(card.story.photos?.[1]?.photoId);
  // Three calls: the two that failed and the one that got through. The second press of the double
  // one never reached the service.
  expect(await service.paramsOf("Explore.photoComment")).toMatchObject(Array(3).fill({ photoId }));
  // The member has stopped writing, but the card stays for as long as the notice of the sent
  // comment is shown.
  explore.onPhotoIndexChanged(card.story.identifier, 1, false);
  expect(top(explore)).toBe(card);
  // The member has begun another comment.
  explore.onDraftChanged(card.story, true);
  // The notice goes while there is a new draft, and that keeps the card. It leaves only after a
  // comment was sent, the notice is gone and nothing more is being written.
  explore.onNoticeGone();
  expect(top(explore)).toBe(card);
  explore.onDraftChanged(card.story, false);
  expect(await send()).toBe(true);
  explore.onPhotoIndexChanged(card.story.identifier, 1, false);
  explore.onNoticeGone();
  expect(top(explore)).not.toBe(card);
  expect(await sent("Explore.like")).toBe(0);
});

test("a comment that fails after its card was thrown away comes back with its story, once", async () => {
  const { explore } = await open();
  const lost = story(explore);
  await service.fail("Explore.photoComment", { kind: "lost" });
  // Both calls fail, and either failure alone would bring the story back. Together they must still
  // make a single new card, and the words have to be in it.
  await service.fail("Explore.like", { kind: "lost" });
  const answer = explore.sendMessage(MESSAGE_TYPE_PHOTOCOMMENT, lost, "Hello");
  swipe(explore, "right");
  expect(await answer).toBe(false);
  await arrivalOf("Explore.like");
  await settle();
  const again = explore.state.stack.cards?.filter((card) => card.story === lost);
  expect([again?.length, wordsTo(lost).text]).toEqual([1, "Hello"]);
});

test("a comment that arrives after the member has left isn't offered again", async () => {
  const { explore } = await open();
  const shown = story(explore);
  // Puts the words where the card keeps them while the member writes. They have to be cleared
  // after the comment has arrived, even though the page is closed by then.
  wordsTo(shown).text = "Hello";
  const late = await service.hold("Explore.photoComment");
  explore.sendMessage(MESSAGE_TYPE_PHOTOCOMMENT, shown, "Hello");
  await late.isKept();
  leave();
  await late.release();
  await until(() => wordsTo(shown).text === "");
});

test("a comment can be sent while another one is on its way, and isn't sent again if its answer is lost", async () => {
  const { explore } = await open();
  const late = await service.hold("Explore.photoComment");
  const write = (to: Story) => explore.sendMessage(MESSAGE_TYPE_PHOTOCOMMENT, to, "Hello");
  const first = write(story(explore));
  await late.isKept();
  swipe(explore, "left");
  await service.fail("Explore.photoComment", { kind: "drop" });
  expect(await write(story(explore))).toBe(true);
  // The second comment is done, but the first is still under way. The pause may end only with the
  // last of them.
  expect(explore.state.pauses.page).toContain("sending");
  await late.release();
  expect(await first).toBe(true);
  expect(explore.state.pauses.page).not.toContain("sending");
  // The lost answer of the second comment led to no repetition: one call for each comment.
  expect(await sent("Explore.photoComment")).toBe(2);
});

test("the member reports the person whom they see, even if that card is just leaving", async () => {
  const { navigation, explore } = await open();
  const { key, story: seen } = top(explore);
  // Makes the card count as drawn, so that it is still in sight after its time has ended, while
  // the next one is already on top of the stack.
  explore.keepSwipeCard(key, { swipeLeft: jest.fn(), swipeRight: jest.fn() });
  explore.onStoryActivated(seen);
  explore.onTimerElapsed();
  expect(top(explore).key).not.toBe(key);
  explore.navigateReportUser();
  expect(navigation.navigate.mock.lastCall?.[1]).toMatchObject({ userId: seen.userId });
});

test("a like, a no or a block on a profile removes the card, without a second vote in explore", async () => {
  const { navigation, explore } = await open();
  for (const vote of [likePerson, dislikePerson, blockPerson]) {
    const { key } = top(explore);
    const next = explore.state.stack.cards?.[1];
    await explore.visit(story(explore));
    const { userId } = navigation.navigate.mock.lastCall?.[1] ?? {};
    expect(userId).toBe(story(explore).userId);
    navigation.cover();
    await vote(Number(userId));
    navigation.uncover();
    expect(top(explore).key).not.toBe(key);
    // The next card has to be the same object as before. A new one with the same story would be
    // drawn anew when the member comes back.
    expect(top(explore)).toBe(next);
  }
  // The profile has already sent the vote in its own way; a like or dislike from explore would be
  // a second one.
  expect([await sent("Explore.like"), await sent("Explore.dislike")]).toEqual([0, 0]);
});

test("the card of a person who was liked on their profile waits for the answer, and isn't skipped meanwhile", async () => {
  const { navigation, explore } = await open();
  const liked = top(explore);
  navigation.cover();
  const late = await service.hold("user.vote");
  // `decide` makes the like known before its answer is there. That is why explore can hold the
  // card and refuse to skip it when its time ends.
  const voting = decide(liked.story.userId ?? 0, "LIKE", () => likePerson(liked.story.userId ?? 0));
  await late.isKept();
  navigation.uncover();
  explore.onStoryActivated(liked.story);
  explore.onTimerElapsed();
  expect(top(explore)).toBe(liked);
  await late.release();
  await voting;
  expect(top(explore)).not.toBe(liked);
  expect(await sent("Explore.skip")).toBe(0);
});

test("people whom the member has hidden on another page don't come up in explore", async () => {
  const { navigation, explore } = await open();
  const { cards, waiting } = explore.state.stack;
  // One person is taken from the cards below the top and one from the reserve, as both lists have
  // to be cleared.
  const left = [cards?.[1]?.story, waiting[0]].map((each) => each?.userId ?? 0);
  const { key } = top(explore);
  navigation.cover();
  for (const userId of left) {
    await PersonModule.hide(userId);
  }
  navigation.uncover();
  expect(top(explore).key).toBe(key);
  const { stack } = explore.state;
  const coming = [...(stack.cards ?? []).map((card) => card.story), ...stack.waiting];
  // `cards` and `waiting` are still the lists from before. Exactly two fewer means that nobody
  // else was lost and that no others filled the gap.
  expect(coming).toHaveLength((cards?.length ?? 0) + waiting.length - left.length);
  expect(coming.filter(({ userId }) => left.includes(userId ?? 0))).toEqual([]);
});

test("a person who is blocked while the stories are loading isn't among them", async () => {
  const { getStories } = ExploreController;
  let blocked = 0;
  // Blocks the first person after the service has dealt, but before the presenter gets the list.
  // So the answer itself still contains them, and the presenter has to leave them out.
  jest.spyOn(ExploreController, "getStories").mockImplementationOnce(async (...asked) => {
    const stories = await getStories(...asked);
    blocked = stories[0]?.userId ?? 0;
    await PersonModule.block(blocked);
    return stories;
  });
  const { explore } = await open();
  // Without a real id the next check would pass for nothing, since 0 is nobody among the cards.
  expect(blocked).toBeGreaterThan(0);
  expect(explore.state.stack.cards?.map((card) => card.story.userId)).not.toContain(blocked);
});

test("if the member opens two profiles in a row, only the last one is shown", async () => {
  const { navigation, explore } = await open();
  // Without stored rules the first visit has to ask the service, where it is held. The second
  // visit begins meanwhile, and must be the only one that opens a page.
  await RuleModule.deleteSelfAndAllPersons();
  const first = await service.hold("user.getRules");
  const visits = [explore.visit(story(explore))];
  await first.isKept();
  swipe(explore, "left");
  visits.push(explore.visit(story(explore)));
  await first.release();
  await Promise.all(visits);
  expect(navigation.navigate.mock.calls.map(([, params]) => params?.userId)).toEqual([
    story(explore).userId,
  ]);
});

// The answer of a rule isn't just true or false: an object with data allows the visit as well, and
// `false` forbids it.
test.each<[string, RuleResult, number]>([
  ["opens when the rule that allows it comes with data", new RuleData(), 1],
  ["stays closed when the member may not see it", false, 0],
])("a profile %s", async (_what, answer, opened) => {
  const { navigation, explore } = await open();
  jest.spyOn(ExploreController, "canVisitPerson").mockResolvedValueOnce(answer);
  await explore.visit(story(explore));
  expect(navigation.navigate).toHaveBeenCalledTimes(opened);
});

test("adverts come after three skips, and their views and presses are reported", async () => {
  const { navigation, explore } = await open("sister-apps");
  for (let skips = 0; skips < 3; skips++) {
    swipe(explore, "left");
  }
  expect(story(explore).name).toBe("yvra");
  explore.onStoryActivated(story(explore));
  explore.onXSellSkip(story(explore));
  explore.onStoryActivated(story(explore));
  explore.onXSellContinue(0, story(explore));
  // The card on top is an advert, so there is nobody to report. The last check of the test shows
  // that no page has opened.
  explore.navigateReportUser();
  await arrivalOf("stats.log", 4);
  const events = (await service.paramsOf("stats.log")).map(({ params }) =>
    JSON.parse(String(params)),
  );
  const by = { group: "migration", context: "explore" };
  // The calls run at the same time, and may arrive in any order.
  expect(new Set(events)).toEqual(
    new Set([
      { topic: "yvra-xsell", action: "view", ...by },
      { topic: "yvra-xsell", action: "skip", ...by, value: 0 },
      { topic: "ornu-xsell", action: "view", ...by, value: 1 },
      { topic: "ornu-xsell", action: "accept", ...by, value: 0 },
    ]),
  );
  expect(openOutside).toHaveBeenCalledWith(expect.stringContaining("partner=2"));
  expect(navigation.navigate).not.toHaveBeenCalled();
});

test("in the older game, a super-like on the photos of somebody who likes the member is a match", async () => {
  const { navigation, explore } = await open("discover");
  const { key } = top(explore);
  explore.openPhotobox(story(explore));
  const { userId, handleResponse } = navigation.navigate.mock.lastCall?.[1] ?? {};
  navigation.cover();
  await SocialProfileController.superLikePerson(Number(userId));
  navigation.uncover();
  // Does what the page with the photos would do on its way back: it hands its result to the
  // function that explore gave it. The super-like was already sent there, and the like that
  // explore sends now reveals the match.
  (handleResponse as (response: PhotoBoxResponse) => void)({ action: "SUPERLIKE" });
  await arrivalOfDialog();
  expect(await sent("Explore.like")).toBe(1);
  expect(top(explore).key).not.toBe(key);
});

test("a change to the older game brings new cards, and there a swipe to the left is a no", async () => {
  const { explore } = await open();
  await service.control("/settings", {
    email: "member@demo.example",
    settings: { hasExplore: false, hasExploreV2: false },
  });
  await SettingsModule.update();
  await waitForState(explore, ({ stack }) => stack.cards !== null);
  // The swipe and the button take different ways into the presenter. In this game both have to end
  // as a dislike, and neither as a skip.
  swipe(explore, "left");
  explore.onPressSkip(story(explore));
  await arrivalOf("Explore.dislike", 2);
  expect([await sent("Explore.dislike"), await sent("Explore.skip")]).toEqual([2, 0]);
  expect(await service.paramsOf("Explore.getStories")).toMatchObject([
    { discoverAlgo: false },
    { discoverAlgo: true },
  ]);
  expect(explore.state.hint).toBeNull();
  expect(settingsSlice.last?.hasExplore).toBe(false);
});
