/*
 * Runs the conversation presenter against a test service, and looks at its state, its navigation
 * and what it reports to the page before. A test usually opens a page, tells the service to fail
 * or hold a call by its name, acts on the presenter and then compares the list or the calls
 * received. A held call goes through `hold`, `isKept` and `release`, which fixes the order of
 * events without guessing at times. Pages and listeners put their clean-up into `ends`, which is
 * emptied after each test. Opening the same conversation twice within a test shows what one visit
 * leaves to the next.
 */
import { AuthApiModule } from "../../api/AuthApiModule";
import { ConversationDraft } from "../../api/cache/ConversationDraft";
import { TimeoutCache } from "../../api/cache/TimeoutCache";
import { InboxModule } from "../../api/InboxModule";
import { serviceForTests } from "../../api/TestService";
import {
  ConversationController,
  InboxController,
  SplashController,
  Zorrin,
} from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { Path } from "../../core/Path";
import type { ParamsFor, ProfileResponse } from "../../core/pageParams";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import { ApiModule } from "../../model/ApiModule";
import type { ConversationMessage } from "../../model/conversations";
import type { Settings } from "../../model/memberSettings";
import { Timeout } from "../../model/members";
import { ServerClock } from "../../model/ServerClock";
import { NetworkError } from "../../platform/networkError";
import { writeOnce } from "../common/writeOnce";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { ConversationPresenter } from "./ConversationPresenter";
import { hasFailed } from "./writtenMessages";

/**
 * The account that receives the messages written through `service.control`. It has to be the one
 * signed in, so tests that sign in somebody else give another address.
 */
const EMAIL = "premium@demo.example";
/**
 * Calls are failed, held and counted under these names, so they must match the method names that
 * the client sends.
 */
const SEND = "Messages.send";
const READ = "Messages.markAsRead";
const TYPING = "Messages.setTypingState";
const CONVERSATION = "Messages.getConversation";

// Several tests compare the words of a toast, so the translations have to be there before the
// first of them.
beforeAll(() => TranslationHelper.start());
const service = serviceForTests("premium");
const ends: (() => void)[] = [];
afterEach(() => {
  // `splice(0)` empties the list while handing out its content, so nothing is carried into the
  // next test. A page that a test has ended itself is ended again here, and `end` has to bear
  // that.
  for (const end of ends.splice(0)) {
    end();
  }
  Zorrin.disconnect();
});

/** The id of the conversation in which these words were written. */
async function threadWith(words: string): Promise<number> {
  // Takes the first hit. Without one the result is NaN rather than an error, so a wrong search
  // word shows up later, in the test that uses the id.
  const [thread] = (await InboxModule.searchInbox(words)) ?? [];
  return Number(thread?.threadid);
}
/**
 * A word to search for, not a name: `threadWith` finds the conversation by it.
 */
const OLD_FRIEND = "accordion";

/** The conversation with which an account opens. */
const startThread = async () => Number((await SplashController.getStartPage()).split("=")[1]);

/**
 * Starts a page without waiting for its data. The functions it returns read the presenter's state
 * at each call, so a test can hold on to them while the list changes.
 */
function open(threadId: number) {
  const navigation = fakeNavigation();
  const handleResponse = jest.fn();
  const presenter = new ConversationPresenter({ navigation, threadId, handleResponse });
  // Read before `start`, so it holds just what the constructor could take over from an earlier
  // visit.
  const firstState = presenter.state;
  const end = presenter.start();
  ends.push(end);
  const messages = () => presenter.state.conversation?.messages ?? [];
  return {
    navigation,
    presenter,
    firstState,
    end,
    messages,
    // The cast hides that an empty list gives undefined, so a message has to be there before this
    // is used.
    last: () => messages().at(-1) as ConversationMessage,
    texts: () => messages().map(({ message }) => message),
    // The actions handed to the page before, in the order of the calls; the rest of each response
    // is left out.
    reported: () => handleResponse.mock.calls.map(([{ action }]) => action),
  };
}

/**
 * For conditions that aren't part of the presenter's state. The pause lets other work go on
 * between two looks. There is no limit of its own, so a condition that isn't met ends with the
 * test's time limit.
 */
async function until(isReached: () => boolean): Promise<void> {
  while (!isReached()) {
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

/**
 * Has to be called before the step that raises the toast, since earlier ones aren't heard. It
 * takes one popup and stops listening; a popup without text gives null.
 */
const nextToast = () =>
  new Promise<string | null>((resolve) => {
    const end = EventHandler.addListener("POPUP_SHOW", (popup) => {
      end();
      resolve(popup && "text" in popup ? popup.text : null);
    });
  });

/** Opens a conversation, and waits until everything is loaded that the page needs. */
async function openWhole(threadId: number) {
  const page = open(threadId);
  // Null means that a part is still to come. A `timeout` of false counts as loaded, being the
  // answer for members who aren't blocked.
  await waitForState(page.presenter, ({ conversation, user, settings, timeout }) =>
    [conversation, user, settings, timeout].every((part) => part !== null),
  );
  return page;
}

/**
 * Counts exact matches, so that a message shown twice is told apart from one shown once.
 */
const written = (texts: readonly (string | null)[], text: string) =>
  texts.filter((each) => each === text).length;

test("a message shows at once, and gets its tick when the server has it", async () => {
  const { presenter, last, reported, texts } = await openWhole(await threadWith(OLD_FRIEND));
  const answer = await service.hold(SEND);
  // The promise is awaited further down, after the release, so that the list can be looked at
  // while the answer is held.
  const sending = presenter.sendMessage("Hello there");
  const fresh = last();
  expect(fresh).toMatchObject({ message: "Hello there", isSending: true, isSent: false });
  await answer.isKept();
  // The service may already know the message at this point. The refreshed list must not show it
  // beside the entry that is still being sent.
  await presenter.refresh();
  expect(written(texts(), "Hello there")).toBe(1);
  expect(last().isSent).toBe(false);
  await answer.release();
  await sending;
  // The fake id stays while the real id changes, which shows that the entry was completed rather
  // than replaced by another.
  expect(last()).toMatchObject({ isSent: true, messageFakeId: fresh.messageFakeId });
  expect(last().messageId).not.toBe(fresh.messageId);
  expect(reported()).toEqual(["SENT_MESSAGE"]);
});

test("a conversation is closed to members whom the moderators have blocked meanwhile", async () => {
  const { navigation, presenter } = await openWhole(await threadWith(OLD_FRIEND));
  expect(presenter.state.timeout).toBe(false);
  // The app has told of the block on a page of its own.
  navigation.cover();
  // The block goes into the cache while the page is covered, and no method of the presenter is
  // called with it. The state has to follow by itself.
  await TimeoutCache.timeout.set(Timeout.fromJson({ type: "permanent" }));
  navigation.uncover();
  await waitForState(presenter, ({ timeout }) => Boolean(timeout));
});

test("members hear when a highlight that they wanted to buy has failed", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  const { presenter, last } = await openWhole(await threadWith(OLD_FRIEND));
  await presenter.sendMessage("Look here");
  await service.fail("Messages.highlightMessage", { kind: "lost" });
  // Listens before the highlight is tried, because the toast may be over once that promise has
  // settled.
  const toast = nextToast();
  await presenter.highlightMessage(last());
  expect(await toast).toMatch(/offline/);
  // `not.toBe(true)` also accepts a message that has no such field at all.
  expect(last().isPremium).not.toBe(true);
});

test("messages sent in quick succession keep their order, even if one fails", async () => {
  const { presenter, texts, messages } = await openWhole(await threadWith(OLD_FRIEND));
  // Applies to the next call alone: "one" fails, while "two" and "three" go through.
  await service.fail(SEND, { kind: "lost" });
  // All three are started before the first has its answer, so their order at the service depends
  // on the presenter sending them one after another.
  await Promise.all(["one", "two", "three"].map((text) => presenter.sendMessage(text)));
  expect((await service.paramsOf(SEND)).map(({ message }) => message)).toEqual([
    "one",
    "two",
    "three",
  ]);
  // The failed "one" moves behind the two that have arrived, although it was written and sent
  // first.
  expect(texts().slice(-3)).toEqual(["two", "three", "one"]);
  expect(messages().filter(hasFailed)).toHaveLength(1);
});

// With these kinds the service has taken the message and just the answer goes astray, whereas
// "lost" stands for a call that had no effect. Marking such a message as failed would lead members
// to send it twice.
test.each(["drop", "brokenJson", "noAnswer"] as const)(
  "a message whose answer is lost by %p counts as sent, and isn't sent again",
  async (kind) => {
    const { presenter, texts, messages, reported } = await openWhole(await threadWith(OLD_FRIEND));
    await service.fail(SEND, { kind });
    await presenter.sendMessage("Only once");
    expect(written(texts(), "Only once")).toBe(1);
    expect(messages().some(hasFailed)).toBe(false);
    expect(reported()).toEqual(["SENT_MESSAGE"]);
  },
);

test("a message that couldn't be sent stays in the list until it is sent again, even on the next visit", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  const first = await openWhole(threadId);
  // Neither the answer nor a look at what the service has comes through.
  await service.fail(SEND, { kind: "drop" });
  // Without this failure the presenter could find the message in the conversation and settle the
  // matter at once.
  await service.fail(CONVERSATION, { kind: "lost" });
  await first.presenter.sendMessage("Did this arrive?");
  await service.fail(SEND, { kind: "lost" });
  await first.presenter.sendMessage("And this?");
  first.end();

  const { presenter, messages, texts, firstState } = open(threadId);
  // Taken from the first state, before the new page's own load can settle which of the messages
  // had arrived.
  const failed = firstState.conversation?.messages?.filter(hasFailed) ?? [];
  expect(failed.length).toBeGreaterThan(0);
  // One after another, because each `sendAgain` may change the list in which the next message is
  // looked up.
  for (const message of failed) {
    await presenter.sendAgain(message);
  }
  expect(messages().some(hasFailed)).toBe(false);
  for (const text of ["Did this arrive?", "And this?"]) {
    expect(written(texts(), text)).toBe(1);
  }
  const sent = (await service.paramsOf(SEND)).map(({ message }) => message);
  // The service notes failed calls too. "Did this arrive?" had arrived at the first try and is
  // there once; "And this?" was lost, so its second entry is the one that got through.
  expect(sent).toEqual(["Did this arrive?", "And this?", "And this?"]);
});

// The toast names the cause: no connection in the first case, the general words in the second,
// where the service answers without having done it.
test.each([
  [{ kind: "lost" }, "offline"],
  [{ kind: "notDone" }, "Something went wrong"],
] as const)(
  "members who have left the page hear that their message has failed (%j)",
  async (failure, words) => {
    const { presenter, navigation } = await openWhole(await threadWith(OLD_FRIEND));
    await service.fail(SEND, failure);
    const toast = nextToast();
    // Not awaited, since the page has to be covered before the failure is known.
    presenter.sendMessage("See you there");
    // The member leaves the page while the message is on its way.
    navigation.cover();
    expect(await toast).toContain(words);
  },
);

test("a message that is too long comes back into the field, unless another text is there", async () => {
  const { presenter, last, texts } = await openWhole(await threadWith(OLD_FRIEND));
  // 17 characters a thousand times make 17,000, and 16,999 without the last space. Trimming it
  // here keeps the comparison with the draft exact, whatever is trimmed on the way.
  const text = "So much to tell! ".repeat(1000).trim();
  let toast = nextToast();
  const sending = presenter.sendMessage(text);
  // Fills the field while the long message is on its way. The returning text would overwrite these
  // words, so it stays in the list, marked as failed.
  presenter.keepDraft("By the way");
  await sending;
  expect(await toast).toBe("Something went wrong");
  expect([presenter.draft.message, hasFailed(last())]).toEqual(["By the way", true]);

  // With the field empty again, the next failure moves the text from the list into the draft, and
  // the list no longer has it.
  presenter.keepDraft("");
  // The first promise is used up by its one toast, so the second failure needs a new listener.
  toast = nextToast();
  await presenter.sendAgain(last());
  expect(await toast).toBe("Something went wrong");
  expect(presenter.draft.message).toBe(text);
  expect(texts()).not.toContain(text);
});

test("a refused message is marked, and the bar tells why", async () => {
  const { presenter, last } = await openWhole(await threadWith(OLD_FRIEND));
  await service.fail(SEND, { kind: "code", code: 608 });
  await presenter.sendMessage("Too much");
  expect(hasFailed(last())).toBe(true);
  // The refusal does two things: the message itself is marked, and the conversation gets the flag
  // for the reached limit, from which the bar can tell the reason.
  expect(presenter.state.conversation).toMatchObject({ messageLimitReached: true, otherUnread: 0 });
});

test("the next visit begins with the messages of the last one, and with the text half written", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  const other = await threadWith("Welcome to Vandu");
  const first = await openWhole(threadId);
  await first.presenter.sendMessage("See you");
  first.presenter.keepDraft("And don't for");
  first.end();
  // The visit in between shows that a draft belongs to its conversation: here the field is empty,
  // and the text is back on the return.
  const between = await openWhole(other);
  expect(between.presenter.draft.message).toBe("");
  between.end();

  // `open` rather than `openWhole`: everything below has to be there from the start, before any
  // answer from the service.
  const { firstState, presenter } = open(threadId);
  expect(firstState.conversation?.messages?.at(-1)?.message).toBe("See you");
  expect([firstState.user, firstState.settings, firstState.timeout]).not.toContain(null);
  expect(presenter.draft.message).toBe("And don't for");
});

test("words to a new match don't wait in the field when only their answer was lost", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  // Puts the words into the field beforehand, as the dialog for a new match would have left them.
  new ConversationDraft(threadId).value = { message: "Hello match", source: "matchDialog" };
  await service.fail(SEND, { kind: "drop" });
  // The message has arrived, but looking it up fails as well. `writeOnce` can't tell whether it
  // was sent, and rejects.
  await service.fail(CONVERSATION, { kind: "lost" });
  // The id of a conversation is also the id of its other member, so it serves as `userId` here and
  // as `fromId` elsewhere.
  const words = { userId: threadId, text: "Hello match" };
  const send = async () => (await ConversationController.send(threadId, words.text)) !== null;
  await expect(writeOnce(words, send)).rejects.toThrow();
  const { presenter } = open(threadId);
  // At first the page can't know better and shows the words. They go once the loaded conversation
  // turns out to contain them.
  expect(presenter.draft.message).toBe(words.text);
  await until(() => presenter.draft.message === "");
});

test("the next member on the device sees nothing of a conversation, and nothing is sent in their name", async () => {
  const threadId = await threadWith("Welcome to Vandu");
  const { presenter } = await openWhole(threadId);
  presenter.keepDraft("Dear help desk");
  // Keeps "First" under way, so that "Second" is still waiting for its turn when the account
  // changes.
  const answer = await service.hold(SEND);
  presenter.sendMessage("First");
  presenter.sendMessage("Second");
  // Makes sure that "First" has reached the service under the old account before that one is
  // logged out.
  await answer.isKept();
  await AuthApiModule.logout();
  await service.signIn("member");
  await answer.release();
  const next = open(threadId);
  // What was kept for the next visit belongs to the member who left it, so the same conversation
  // starts empty for somebody else.
  expect(next.firstState.conversation).toBeNull();
  expect(next.presenter.draft.message).toBe("");
  await waitForState(next.presenter, ({ conversation }) => conversation !== null);
  expect(next.texts()).not.toContain("First");
  // The one call is "First". "Second" has to be dropped, since sent now it would go out in the
  // name of the new member.
  expect(await service.paramsOf(SEND)).toHaveLength(1);
});

test("a message that is being sent again isn't sent in the next member's name", async () => {
  const { presenter, last } = await openWhole(await threadWith(OLD_FRIEND));
  await service.fail(SEND, { kind: "lost" });
  await service.fail("Messages.getConversation", { kind: "lost" });
  await presenter.sendMessage("For you only");
  // Sending again first looks at the conversation, in case the message has arrived after all.
  // Holding that look leaves time to change the account between it and the sending.
  const answer = await service.hold("Messages.getConversation");
  const again = presenter.sendAgain(last());
  await answer.isKept();
  await service.signIn("friend");
  await answer.release();
  await again;
  // The single call is the failed first attempt.
  expect(await service.paramsOf(SEND)).toHaveLength(1);
});

test("messages are marked as read when the member sees them, not before", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  // The messages of the other member come in over this connection, without a load.
  await Zorrin.connect();
  const { presenter, navigation, texts, reported } = await openWhole(threadId);
  // Waits until the message is in the list, so that a count of 0 afterwards means unseen rather
  // than not yet arrived.
  const say = async (text: string) => {
    await service.control("/message", { email: EMAIL, fromId: threadId, text });
    await waitForState(presenter, () => texts().includes(text));
  };
  const reads = async () => (await service.paramsOf(READ)).length;
  navigation.cover();
  await say("Are you there?");
  expect(await reads()).toBe(0);
  navigation.uncover();
  // Uncovering the page only starts the marking. The report comes after it, so the call can be
  // counted from then on.
  await until(() => reported().length > 0);
  expect(await reads()).toBe(1);
  expect(reported()).toEqual(["MARK_READ"]);
});

test("messages don't count as read below a failure, or while older ones are still missing", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  // The spy has no replacement, so the real method still runs and the calls are merely counted.
  const read = jest.spyOn(ConversationController, "markAsRead");
  const write = (text: string) =>
    service.control("/message", { email: EMAIL, fromId: threadId, text });
  /** The inbox hears of each message after the conversation. */
  const hear = async (text: string) => {
    // The listener is in place before the message is written. When the inbox has heard, the
    // conversation has too, which gives a firm moment for checking that nothing was marked.
    const heard = new Promise<void>((resolve) => {
      ends.push(Zorrin.addListenerUpdateInbox(() => resolve()));
    });
    await write(text);
    await heard;
  };
  await Zorrin.connect();
  // The first load fails, so the page shows an error in place of the list when the next message
  // comes in.
  await service.fail(CONVERSATION, { kind: "lost" });
  const { presenter, texts } = open(threadId);
  await waitForState(presenter, ({ hasError }) => hasError);
  await hear("Did you fall asleep?");
  expect(read).not.toHaveBeenCalled();
  await presenter.reload();
  expect(texts()).toContain("Did you fall asleep?");
  // The reload has brought the message into view, and with it the first marking.
  expect(read).toHaveBeenCalledTimes(1);

  Zorrin.disconnect();
  // Written without a connection, so it can come in only with a load, and that load is held next.
  await write("The boat leaves at six");
  const answer = await service.hold(CONVERSATION);
  await Zorrin.connect();
  await answer.isKept();
  // This one is heard directly and stands in the list without the one before it. Marking it would
  // count the other as read, too, though nobody has seen it.
  await hear("Where are you?");
  expect(texts()).toContain("Where are you?");
  expect(texts()).not.toContain("The boat leaves at six");
  expect(read).toHaveBeenCalledTimes(1);
  await answer.release();
  await until(() => read.mock.calls.length > 1);
  expect(texts()).toContain("The boat leaves at six");
});

test("messages written while the chat server was out of reach appear once it is back", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  await Zorrin.connect();
  const { presenter, texts } = await openWhole(threadId);
  Zorrin.disconnect();
  await service.control("/message", {
    email: EMAIL,
    fromId: threadId,
    text: "Did you fall asleep?",
  });
  // Has to come before connecting, because the return of the connection starts the load that is to
  // be held.
  const answer = await service.hold(CONVERSATION);
  await Zorrin.connect();
  await answer.isKept();
  // A newer one is heard while the missed one is still on its way.
  await service.control("/message", { email: EMAIL, fromId: threadId, text: "Good night!" });
  await waitForState(presenter, () => texts().includes("Good night!"));
  await answer.release();
  await waitForState(presenter, () => texts().includes("Did you fall asleep?"));
  // The missed message arrives later but is older, so it has to be put in before the one that was
  // heard.
  expect(texts().slice(-2)).toEqual(["Did you fall asleep?", "Good night!"]);
});

test("a message isn't missed when its page has failed and an older one comes late", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  // Gives access to the function that the page hands over for the return of the connection.
  const keepConnected = jest.spyOn(Zorrin, "keepConnected");
  // The held answer is made before the message below is written, so it doesn't contain it even
  // when released later.
  const answer = await service.hold(CONVERSATION);
  const { presenter, texts } = open(threadId);
  await answer.isKept();
  await service.control("/message", {
    email: EMAIL,
    fromId: threadId,
    text: "Did you fall asleep?",
  });
  // The newer load, which would have brought the message, fails. What the page gets is the older
  // answer.
  await service.fail(CONVERSATION, { kind: "lost" });
  await presenter.refresh();
  await answer.release();
  await waitForState(presenter, () => texts().length > 0);
  // A late answer may lack newer messages, so showing it must not count as having read the
  // conversation.
  expect(await service.paramsOf(READ)).toEqual([]);
  expect(texts()).not.toContain("Did you fall asleep?");
  // This test doesn't connect. Calling the handed-over function plays the part of a connection
  // that has come back.
  const [catchUp] = keepConnected.mock.lastCall ?? [];
  catchUp?.();
  await waitForState(presenter, () => texts().includes("Did you fall asleep?"));
});

/** More than one page holds. */
const NEWS = Array.from({ length: 30 }, (_, at) => `News ${at + 1}`);

async function writeNews(threadId: number): Promise<void> {
  // One at a time, so that the service stores them in the order of their numbers.
  for (const text of NEWS) {
    await service.control("/message", { email: EMAIL, fromId: threadId, text });
  }
}

// Each case brings a page to the point where 30 messages were written behind its back, more than
// the 25 of one page, and returns it. The common part then loads everything and looks for gaps.
test.each<[string, (threadId: number) => Promise<ReturnType<typeof open>>]>([
  [
    "an older page",
    async (threadId) => {
      const page = await openWhole(threadId);
      const answer = await service.hold(CONVERSATION);
      // The older page is requested below the list of before. By the time it arrives, the refresh
      // has put the newest 25 messages there, and joining the two would hide those in between.
      const older = page.presenter.loadMore();
      await answer.isKept();
      await writeNews(threadId);
      await page.presenter.refresh();
      await answer.release();
      await older;
      return page;
    },
  ],
  [
    "the answer to a message",
    async (threadId) => {
      const page = await openWhole(threadId);
      const answer = await service.hold(SEND);
      // The answer comes when the list has already moved on by 30 messages, and must not be joined
      // to the old one.
      const sending = page.presenter.sendMessage("Hello there");
      await answer.isKept();
      await writeNews(threadId);
      await page.presenter.refresh();
      await answer.release();
      await sending;
      return page;
    },
  ],
  [
    "what the last visit has stored",
    async (threadId) => {
      // Fills the store as an earlier visit would have done; the messages written next are newer
      // than what it holds.
      await ConversationController.getConversation(threadId, undefined, true);
      await writeNews(threadId);
      const answer = await service.hold(CONVERSATION);
      // Comes to its end although the load is held, because the stored conversation already counts
      // as loaded.
      const page = await openWhole(threadId);
      await answer.release();
      await waitForState(page.presenter, () => page.last().message === NEWS.at(-1));
      return page;
    },
  ],
  [
    "a message that is heard after a gap in the line",
    async (threadId) => {
      await Zorrin.connect();
      const page = await openWhole(threadId);
      Zorrin.disconnect();
      await writeNews(threadId);
      // Makes the catching up after the gap fail, so that the message heard next has 30 unknown
      // ones before it.
      await service.fail(CONVERSATION, { kind: "lost" });
      await Zorrin.connect();
      await service.control("/message", { email: EMAIL, fromId: threadId, text: "Are you there?" });
      await waitForState(page.presenter, () => page.last().message === "Are you there?");
      await page.presenter.refresh();
      return page;
    },
  ],
])(
  "%s leaves no gap in the list, however many messages were written meanwhile",
  async (_what, run) => {
    const { presenter, messages, texts } = await run(await threadWith(OLD_FRIEND));
    // After each case the list is back to a single page of the newest messages, rather than two
    // pieces with a hole between them.
    expect(messages()).toHaveLength(25);
    while (presenter.state.hasMoreMessages) {
      await presenter.loadMore();
    }
    // Ids are strings. As numbers they sort properly, whereas as text "10" would come before "9".
    const ids = messages().map(({ messageId }) => Number(messageId));
    expect(ids.length).toBeGreaterThan(90);
    // The set drops doubles and the sort puts the oldest first, so equality proves both at once:
    // no message twice, and all in order.
    expect(ids).toEqual([...new Set(ids)].sort((one, other) => one - other));
    // The ids can't show that a message is absent, so the texts of all 30 are looked for as well.
    expect(texts()).toEqual(expect.arrayContaining(NEWS));
  },
);

test("a member who reads further up keeps their place, however much is written meanwhile", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  await Zorrin.connect();
  const { presenter, messages, last } = await openWhole(threadId);
  const [oldest] = messages();
  await writeNews(threadId);
  await waitForState(presenter, () => last().message === NEWS.at(-1));
  await presenter.refresh();
  // `toBe` asks for the same object. A list cut to its newest 25 would begin with one of the news,
  // and the reader would lose their place.
  expect(messages()[0]).toBe(oldest);
});

test("a first load that fails late doesn't cover messages that have come since", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  let fail = (_error: Error) => {};
  const lateFailure = new Promise<never>((_resolve, reject) => {
    fail = reject;
  });
  // Just the first load gets the late failure; the refreshes go to the real method.
  jest.spyOn(ConversationController, "getConversation").mockReturnValueOnce(lateFailure);
  const { presenter } = open(threadId);
  await presenter.refresh();
  expect(presenter.state.conversation).not.toBeNull();
  fail(new Error("The time is over"));
  // Gives the rejection time to reach the presenter before the error is looked at.
  await presenter.refresh();
  expect(presenter.state.hasError).toBe(false);
});

test("a page doesn't wait for older messages that an earlier page has requested", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  const first = await openWhole(threadId);
  await first.presenter.loadMore();
  await first.presenter.loadMore();
  // Holds one call, the older page for the first visit. The requests of the second visit pass.
  const answer = await service.hold(CONVERSATION);
  first.presenter.loadMore();
  await answer.isKept();
  first.end();
  const { presenter, messages } = open(threadId);
  const shown = messages().length;
  // The earlier request stays held until the end, so a page that shared it would wait here for
  // good.
  await presenter.loadMore();
  expect(messages().length).toBeGreaterThan(shown);
  await answer.release();
});

test("a failure to load older messages shows only to members who wait for them", async () => {
  const { presenter, messages } = await openWhole(await threadWith(OLD_FRIEND));
  const shown = messages().length;
  const calls = await service.calls();
  const failure = { kind: "code", code: 500 } as const;
  await service.fail(CONVERSATION, failure);
  // False means that nobody is waiting for the messages, as when the list merely moves.
  await presenter.loadMore(false);
  // Each movement of the list asks for them.
  await presenter.loadMore(false);
  expect(presenter.state.hasError).toBe(false);
  // Two requests of that kind make one call: with 10 calls before, there are 11 now, not 12. The
  // failed load isn't tried again at each movement.
  expect(await service.calls()).toHaveLength(calls.length + 1);

  // A member who waits does start a new try, and it succeeds, as the failure was meant for one
  // call.
  await presenter.loadMore(true);
  expect(messages().length).toBeGreaterThan(shown);
  await service.fail(CONVERSATION, failure);
  await presenter.loadMore(true);
  expect(presenter.state.hasError).toBe(true);
});

test("the other member hears that the typing has stopped, however late they hear that it began", async () => {
  const { presenter } = await openWhole(await threadWith(OLD_FRIEND));
  const told = async () => (await service.paramsOf(TYPING)).map(({ typing }) => String(typing));
  const answer = await service.hold(TYPING);
  // Four changes while the first call is held: true goes out at once, and of the other three just
  // the last one counts, so the service hears two values.
  presenter.tellTyping(true);
  presenter.tellTyping(false);
  // Nor does the server hear of each time that the member has begun and stopped meanwhile.
  presenter.tellTyping(true);
  presenter.tellTyping(false);
  await answer.isKept();
  // A second call would have arrived by then.
  await presenter.refresh();
  // `early` takes whatever came beside the first call. A second one now could overtake it and
  // leave the other member with a typing sign that doesn't go out.
  const [begin, ...early] = await told();
  expect(early).toEqual([]);
  await answer.release();
  // The empty loop doesn't block, because each count is itself a call to the service that is
  // awaited.
  while ((await told()).length < 2) {}
  await presenter.refresh();
  // After another round trip nothing has been added to the two calls, so the changes in between
  // were left out.
  const [, end, ...late] = await told();
  expect(end).not.toBe(begin);
  expect(late).toEqual([]);
});

test("older messages are marked as read, too, when more have been written since than fit on a page", async () => {
  // The demo's members read by themselves: this needs one who doesn't.
  const account = await service.control("/account", { email: "busy@test.example" });
  const { userid } = account as { userid: number };
  // Numbers the messages from 1 at each call, so "1" and "2" occur in both batches.
  const write = async (times: number) => {
    for (let count = 1; count <= times; count++) {
      await ConversationController.send(userid, `${count}`, { isHelpdesk: false, source: null });
    }
  };
  await write(2);
  await service.control("/message", { email: EMAIL, fromId: userid, text: "Later!" });
  // With 2 messages before the answer and 30 after it there are 33, and a page of 25 shows "6" to
  // "30" of the second batch.
  await write(30);
  const { presenter, messages } = await openWhole(userid);
  const read = () => messages().flatMap(({ isRead, message }) => (isRead ? [message] : []));
  expect(read()).toEqual([]);
  await presenter.loadMore();
  // The older page brings the answer and what stands around it. The two messages before the answer
  // are read; "1" to "5" of the second batch come after it and aren't.
  expect(read()).toEqual(["1", "2"]);
});

test("a star goes out again if the server refuses it, and stays if only the answer is lost", async () => {
  const { presenter, reported } = await openWhole(await threadWith(OLD_FRIEND));
  const isFavourite = () => presenter.state.conversation?.isFavorite;
  await service.fail("Messages.toggleFavorite", { kind: "lost" });
  const refused = presenter.onToggleFavorite();
  // Looked at before the answer, since the star changes with the press and is taken back if the
  // call fails.
  expect(isFavourite()).toBe(true);
  await refused;
  expect(isFavourite()).toBe(false);
  // The service has done it, but its answer can't be used. The star stays and is reported, whereas
  // the lost call before left no report.
  await service.fail("Messages.toggleFavorite", { kind: "errorPage" });
  await presenter.onToggleFavorite();
  expect([isFavourite(), reported()]).toEqual([true, ["FAVORED_USER"]]);
  await presenter.onToggleFavorite();
  expect([isFavourite(), reported()]).toEqual([false, ["FAVORED_USER", "UNFAVORED_USER"]]);
});

test("the page stays open when a block has failed", async () => {
  const { presenter, navigation, reported } = await openWhole(await threadWith(OLD_FRIEND));
  await service.fail("user.block", { kind: "lost" });
  const toast = nextToast();
  presenter.onPressMoreOption("block");
  // The second press falls into the block that is still under way and must not cause a call of its
  // own.
  presenter.onPressMoreOption("block");
  expect(await toast).toBe("Oops, something went wrong");
  expect([navigation.goBack.mock.calls.length, reported()]).toEqual([0, []]);

  // Lets the failed block finish first. Otherwise the next press could be ignored like the second
  // one.
  await new Promise((resolve) => setImmediate(resolve));
  presenter.onPressMoreOption("block");
  await until(() => navigation.goBack.mock.calls.length > 0);
  expect(reported()).toEqual(["DELETE_CONVERSATION"]);
  // Three presses, two calls: the failed one for the double press, and the one that succeeded.
  expect(await service.paramsOf("user.block")).toHaveLength(2);
});

test("a conversation closes when its other member is blocked on their profile", async () => {
  const { presenter, navigation, reported } = await openWhole(await threadWith(OLD_FRIEND));
  presenter.onPressHeaderUserInfo();
  // The profile page gets this function with its parameters, so the test can answer in its place.
  const { handleResponse } = navigation.navigate.mock.lastCall?.[1] ?? {};
  const respond = handleResponse as (response: { action: ProfileResponse["action"] }) => void;
  // A like is no reason to leave the conversation; the block below closes it once and reports it
  // as deleted.
  respond({ action: "LIKE" });
  expect([navigation.goBack.mock.calls.length, reported()]).toEqual([0, []]);
  respond({ action: "BLOCK" });
  expect([navigation.goBack.mock.calls.length, reported()]).toEqual([1, ["DELETE_CONVERSATION"]]);
});

test("the next member isn't told that the last one's conversation couldn't be archived", async () => {
  const { presenter } = await openWhole(await threadWith(OLD_FRIEND));
  const toasts = jest.fn();
  ends.push(EventHandler.addListener("POPUP_SHOW", toasts));
  // Kept before the spy is set, so that other requests still go through. Asking `ApiModule` inside
  // the replacement would call the replacement again, without end.
  const { DoRequest } = ApiModule;
  jest.spyOn(ApiModule, "DoRequest").mockImplementation(async (request) => {
    if (request.method === "Messages.archiveMultiple") {
      // The account changes while the archiving is under way, so its failure arrives when somebody
      // else is signed in.
      await service.signIn("friend");
      throw new NetworkError("No answer");
    }
    return DoRequest(request);
  });
  const changed = jest.fn();
  ends.push(EventHandler.addListener("CONVERSATION_CHANGE", changed));
  presenter.onPressMoreOption("archive");
  // The promise in the event still rejects after the change of account; it is the toast alone that
  // is held back.
  await expect(changed.mock.lastCall[0].work).rejects.toThrow();
  // One more turn of the event loop, in which a toast would have appeared.
  await new Promise(setImmediate);
  expect(toasts).not.toHaveBeenCalled();
});

test("members hear that a conversation couldn't be archived, even after its page has closed", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  const { presenter, navigation, reported } = await openWhole(threadId);
  await service.fail("Messages.archiveMultiple", { kind: "lost" });
  const toast = nextToast();
  const changed = jest.fn();
  ends.push(EventHandler.addListener("CONVERSATION_CHANGE", changed));
  presenter.onPressMoreOption("archive");
  // Checked right after the press: the page closes and reports without waiting for the service, so
  // a failure has to be told by a toast.
  expect([navigation.goBack.mock.calls.length, reported()]).toEqual([1, ["ARCHIVE_CONVERSATION"]]);
  // `work` tells the inbox to put the conversation back into its list.
  await expect(changed.mock.lastCall[0].work).rejects.toThrow();
  expect(await toast).toBe("Oops, something went wrong");
});

/**
 * A member with whom the account "first-contact" has no messages yet, so that the first one can be
 * written during the test.
 */
const STRANGER = 1002;

test("members who answer a stranger keep the text field, even if the call has failed", async () => {
  await service.signIn("first-contact");
  // `startThread` asks for the start page of whoever is signed in, so signing in has to come
  // first.
  const { presenter } = await openWhole(await startThread());
  const wall = () => presenter.state.conversation?.contactWall;
  // An ordinary refresh leaves the wall where it is; it takes the member's reply to remove it.
  await presenter.refresh();
  expect(wall()).not.toBeNull();
  await service.fail("Messages.contactWallReply", { kind: "lost" });
  await presenter.onPressContactWallReply();
  // The reply was lost, so the service may still report the wall. The page has to keep the text
  // field all the same.
  await presenter.refresh();
  expect(wall()).toBeNull();
});

test("a stranger's next message doesn't take the field from a member who is typing", async () => {
  await service.signIn("first-contact");
  await Zorrin.connect();
  const threadId = await startThread();
  const page = await openWhole(threadId);
  const wall = ({ presenter }: typeof page) => presenter.state.conversation?.contactWall;
  const next = { email: "first-contact@demo.example", fromId: threadId, text: "Are you there?" };
  await service.control("/message", next);
  // On the open page the wall gives way once the new message has come, and the refresh after it
  // must not put it back.
  await until(() => !wall(page));
  await page.presenter.refresh();
  expect(wall(page)).toBeNull();
  page.end();
  // The field is kept for this visit alone: a new page begins with the wall again.
  await waitForState(open(threadId).presenter, ({ conversation }) => !!conversation?.contactWall);
});

test("a stranger's first message doesn't take the field from a member who is typing", async () => {
  const email = "first-contact@demo.example";
  // Changes the account before it signs in, so that the stranger's message brings a wall with it.
  await service.control("/change", { email, hasContactWall: true });
  await service.signIn("first-contact");
  const { presenter } = await openWhole(STRANGER);
  // Three letters in the draft are enough to count as typing, though the conversation is still
  // empty.
  presenter.keepDraft("Hel");
  await service.control("/message", { email, fromId: STRANGER, text: "Hi!" });
  await presenter.refresh();
  expect(presenter.state.conversation?.messages).toHaveLength(1);
  // Null and undefined both mean that there is no wall.
  expect(presenter.state.conversation?.contactWall).toBeFalsy();
});

test("a stranger is refused with the prepared text, which the member may change first", async () => {
  // Opens the start conversation of an account and adds `answer`, which refuses the stranger with
  // that account's settings, and `told`, which lists the reports.
  const openWall = async (scenario: string) => {
    await service.signIn(scenario);
    const page = await openWhole(await startThread());
    // The settings can be taken as given, because `openWhole` waits for them.
    const { notInterestedEnabled, notInterestedMessage } = page.presenter.state
      .settings as Settings;
    const answer = () =>
      page.presenter.onPressContactWallNotInterested(notInterestedEnabled, notInterestedMessage);
    // Marking as read comes at a moment of its own and would blur the comparison.
    const told = () => page.reported().filter((action) => action !== "MARK_READ");
    return { ...page, answer, told, words: notInterestedMessage };
  };
  const drafted = await openWall("chat-drafted-no");
  // The first refusal doesn't get through, so the wall has to stay for a second try.
  await service.fail("Messages.contactWallNotInterested", { kind: "lost" });
  const toast = nextToast();
  await drafted.answer();
  expect(await toast).toMatch(/offline/);
  expect(drafted.presenter.state.conversation?.contactWall).not.toBeNull();
  await drafted.answer();
  expect(drafted.presenter.state.conversation?.contactWall).toBeNull();
  // This account wants to see the text first: it goes into the field with its source, while
  // nothing is sent and the page stays open.
  expect(drafted.presenter.draft).toEqual({ message: drafted.words, source: "notinterestedreal" });
  expect([drafted.told(), await service.paramsOf(SEND)]).toEqual([[], []]);

  const instant = await openWall("chat-prepared-no");
  await instant.answer();
  expect(instant.navigation.goBack).toHaveBeenCalledTimes(1);
  // The page is already closed when the message goes out, so the second report has to be waited
  // for.
  await until(() => instant.told().length === 2);
  expect(instant.told()).toEqual(["DELETE_CONVERSATION", "SENT_MESSAGE"]);
  const [sent] = await service.paramsOf(SEND);
  expect(sent).toMatchObject({ message: instant.words, source: "notinterestedinstant" });
});

test("on the other member's birthday a conversation opens with the gifts", async () => {
  await service.signIn("chat-birthday");
  const { presenter } = await openWhole(await startThread());
  await waitForState(presenter, ({ barSendType }) => barSendType === "gifts");
});

test("an empty conversation closes for members who need a photo to write and add none", async () => {
  await service.signIn("chat-no-photo");
  // Stands for a member who is asked for a photo and adds none. It has to be in place before the
  // page opens.
  const ask = jest.spyOn(InboxController, "canOpenConversation").mockResolvedValue(false);
  const { navigation, presenter } = await openWhole(await startThread());
  await until(() => navigation.goBack.mock.calls.length > 0);
  // Another load of the same empty conversation must not ask a second time.
  await presenter.refresh();
  expect(ask).toHaveBeenCalledTimes(1);
});

test("members who had to wait for an answer can write again as soon as it comes", async () => {
  await service.signIn("chat-awaits-answer");
  const threadId = await startThread();
  await Zorrin.connect();
  const { presenter } = await openWhole(threadId);
  expect(presenter.state.conversation?.messageLimitReached).toBe(true);
  // The answer has to go to the account that is signed in, not to the one with which the tests
  // begin.
  const email = "chat-awaits-answer@demo.example";
  await service.control("/message", { email, fromId: threadId, text: "Sorry, I was away" });
  await waitForState(presenter, ({ conversation }) => conversation?.messageLimitReached === false);
});

test("without premium, an answer marks the messages before it as read at the next load", async () => {
  await service.signIn("member");
  const threadId = await threadWith(OLD_FRIEND);
  await Zorrin.connect();
  const { presenter, messages, texts } = await openWhole(threadId);
  await presenter.sendMessage("Are you up?");
  expect(messages().at(-1)?.isRead).toBeFalsy();
  const email = "member@demo.example";
  await service.control("/message", { email, fromId: threadId, text: "Always" });
  await waitForState(presenter, () => texts().includes("Always"));
  // Looks for the message by its text at each call. If it isn't in the list, the index is -1 and
  // the result is false.
  const isRead = () => messages()[texts().indexOf("Are you up?")]?.isRead === true;
  // The answer alone, heard over the connection, doesn't change the earlier message; that takes a
  // load.
  expect(isRead()).toBe(false);
  presenter.reload();
  await waitForState(presenter, isRead);
});

test("many answers at once are read from the server in one go", async () => {
  await service.signIn("chat-awaits-answer");
  const threadId = await startThread();
  await Zorrin.connect();
  const { presenter, texts } = await openWhole(threadId);
  const reads = async () => (await service.paramsOf(CONVERSATION)).length;
  const before = await reads();
  const answer = await service.hold(CONVERSATION);
  const email = "chat-awaits-answer@demo.example";
  for (const text of ["Sorry", "I was", "away"]) {
    await service.control("/message", { email, fromId: threadId, text });
  }
  await answer.isKept();
  await waitForState(presenter, () => texts().includes("away"));
  // More reads would have arrived by then.
  await InboxModule.searchInbox("away");
  // Counted before the release, since the end of the first read may lead to another one. Three
  // messages have caused a single read by then.
  const early = (await reads()) - before;
  await answer.release();
  await waitForState(presenter, ({ conversation }) => conversation?.messageLimitReached === false);
  expect(early).toBe(1);
});

test("a phone whose clock is ahead doesn't ask for a held message every second", async () => {
  await service.signIn("held-message");
  const { presenter } = await openWhole(await startThread());
  expect(presenter.state.conversation?.delayedMessageData?.locked).toBe(true);
  const reads = async () => (await service.paramsOf(CONVERSATION)).length;
  const before = await reads();
  presenter.onExpired();
  await presenter.refresh();
  presenter.onExpired();
  presenter.onExpired();
  // Three expiries and a refresh add two reads: from 5 the count goes to 7, not to 9. The last two
  // expiries ask for nothing, as the service has just said that the message is still held.
  expect(await reads()).toBe(before + 2);
});

test("an unsent message has the server's date, however wrong the phone's clock is", async () => {
  const { presenter, last } = open(await threadWith(OLD_FRIEND));
  // Waits for the conversation before the clocks are changed, so that the loading runs on the true
  // time.
  await waitForState(presenter, ({ conversation }) => Boolean(conversation));
  const serverTime = Date.now();
  // Puts the phone 86,400,000 milliseconds ahead, which is one day, while the server's clock
  // stays.
  jest.spyOn(Date, "now").mockReturnValue(serverTime + 86_400_000);
  jest.spyOn(ServerClock, "now").mockReturnValue(serverTime);
  await service.fail(SEND, { kind: "lost" });
  await presenter.sendMessage("Hello?");
  // The date is text in whole seconds: 1,700,000,000,500 milliseconds become "1700000000". Taken
  // from the phone, it would be 86,400 higher.
  expect(last()).toMatchObject({ message: "Hello?", date: String(Math.floor(serverTime / 1000)) });
});

test("a like delivers a held message also when its answer is lost, but not when it is refused", async () => {
  await service.signIn("held-message");
  const { presenter } = await openWhole(await startThread());
  const isHeld = () => presenter.state.conversation?.delayedMessageData?.locked;
  await service.fail("Messages.voteToUnlockConversation", { kind: "notDone" });
  await expect(presenter.likeToDeliver()).rejects.toThrow();
  expect(isHeld()).toBe(true);
  // Here the like has been carried out and its answer lost, so the presenter has to find out and
  // return true.
  await service.fail("Messages.voteToUnlockConversation", { kind: "drop" });
  expect(await presenter.likeToDeliver()).toBe(true);
  // Once delivered, the message may have no such data any more, and undefined is as good as false.
  expect(isHeld()).not.toBe(true);
});

test("deleted messages don't show again, not even for a moment", async () => {
  const threadId = await threadWith(OLD_FRIEND);
  const { end } = await openWhole(threadId);
  end();
  await InboxModule.deleteThreads([threadId]);
  const { firstState, presenter, messages } = open(threadId);
  // Deleting has to clear what the last visit left behind as well, or the old messages would show
  // until the load is done.
  expect(firstState.conversation).toBeNull();
  await waitForState(presenter, ({ conversation }) => conversation !== null);
  expect(messages()).toEqual([]);
});

test("a photo that can be seen only once opens only once", async () => {
  await service.signIn("chat-seen-once");
  const { presenter, navigation, messages } = await openWhole(await startThread());
  // Looked up anew at each opening, because a refresh may put another object in its place.
  const photo = () => messages().find(({ message }) => message === "Look quickly!");
  const open = () => presenter.openMedia(photo() as ConversationMessage);
  open();
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
  const [path, given] = navigation.navigate.mock.lastCall ?? [];
  expect([path, given]).toEqual([
    Path.PATH_INBOX_MEDIAPLAY,
    expect.objectContaining({ mediaType: "photo", isOwner: false }),
  ]);
  const { onMediaUpdate } = given as ParamsFor<typeof Path.PATH_INBOX_MEDIAPLAY>;
  // Plays the part of the media page, which tells the conversation that the photo has been seen
  // and its limit reached.
  onMediaUpdate?.({ playCount: 1, reachedPlayLimit: true });
  open();
  // The server may not have heard of it yet.
  await presenter.refresh();
  // The refreshed list may still describe the photo as unseen. What the page has learned itself
  // must outlast it.
  open();
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
  // The message stays in the list as an expiring photo; it just doesn't open any more.
  expect(photo()?.options).toMatchObject({ type: "photo", attachment: { expiring: true } });
});
