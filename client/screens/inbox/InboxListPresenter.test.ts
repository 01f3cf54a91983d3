/*
 * Tests the list of conversations against a service for tests: messages that come in live, pages
 * read while the order changes, answers that are late or lost, and rows that change or go. Tests
 * open a list, let somebody write through the service, wait until the state shows it, and compare
 * the ids with what the service lists. Where the order of events matters, an answer is held,
 * awaited with isKept and let go with release. Lists are ended and the live connection is closed
 * after each test.
 */
import { RuleCache } from "../../api/cache/RuleCache";
import { PersonModule } from "../../api/PersonModule";
import { RuleModule } from "../../api/RuleModule";
import { serviceForTests } from "../../api/TestService";
import { InboxController, Zorrin } from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import { Path } from "../../core/Path";
import type { ConversationResponse } from "../../core/pageParams";
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import type { ConversationMessage } from "../../model/conversations";
import { type GenericDialogRequest, GenericDialogResponse } from "../../model/dialogs";
import type { InboxFilter, InboxThread } from "../../model/inboxes";
import { fakeNavigation } from "../fakeNavigation";
import { waitForState } from "../waitForState";
import { InboxListPresenter } from "./InboxListPresenter";
import { InboxPromo } from "./promos/InboxPromo";

const EMAIL = "member@demo.example";
const READ = "messages.getInbox";
const PERSON = "user.getprofile";
/**
 * Rows that one reading brings. The tests reckon with it to pick conversations on a page that
 * isn't read yet.
 */
const PAGE = 25;

beforeAll(() => TranslationHelper.start());
const service = serviceForTests();
const ends: (() => void)[] = [];
afterEach(() => {
  // Taking the entries out while running them keeps a later test from ending the same list again.
  for (const end of ends.splice(0)) {
    end();
  }
  Zorrin.disconnect();
});

const idOf = ({ threadid }: InboxThread) => threadid ?? 0;

/**
 * Starts a list without connecting or waiting, so that a test can see what shows before the server
 * answers. Both ids and row read the state afresh at each call; keep the result of ids() to
 * compare with it later.
 */
function start() {
  const navigation = fakeNavigation();
  const list = new InboxListPresenter(navigation, new InboxPromo(navigation, () => {}));
  ends.push(list.start());
  const ids = () => list.state.rows.map(idOf);
  const row = (id: number) => list.state.rows.find(({ threadid }) => threadid === id);
  return { navigation, list, ids, row };
}

/**
 * Connects first, so that messages written after this reach the list live, and resolves once rows
 * can be shown.
 */
async function open(filter: InboxFilter = "ALL") {
  await Zorrin.connect();
  const page = start();
  page.list.select(filter);
  await waitForState(page.list, ({ isLoaded }) => isLoaded);
  return page;
}

/**
 * Lets fromId write to the member with this email. A test that signs in as somebody else has to
 * pass that member's email, or the message goes to the wrong inbox.
 */
const write = (fromId: number, text: string, email = EMAIL) =>
  service.control("/message", { email, fromId, text });

/**
 * Listens from the call on, so it has to be called before the action whose popup is awaited. It
 * takes one popup, then stops; one without a text gives null.
 */
const nextToast = () =>
  new Promise<string | null>((resolve) => {
    const end = EventHandler.addListener("POPUP_SHOW", (popup) => {
      end();
      resolve(popup && "text" in popup ? popup.text : null);
    });
  });

/** What the service lists now, the latest first; it sends a hundred at once. */
async function newest(count: number, filter: InboxFilter = "ALL"): Promise<number[]> {
  const ids: number[] = [];
  for (let hasMore = true; hasMore && ids.length < count; ) {
    // The ids read so far go along, so that each turn continues after them: for a count of 400 and
    // full answers, the calls carry 0, 100, 200 and 300 ids.
    const inbox = await InboxController.getInbox(filter, 100, ids, true);
    ids.push(...(inbox?.threads ?? []).map(idOf));
    hasMore = inbox?.hasMoreConversations === true;
  }
  return ids.slice(0, count);
}

test("a new message brings its row to the top, even from far below", async () => {
  const { list, ids, row } = await open();
  expect(ids()).toHaveLength(PAGE);
  const all = await newest(100);
  // The last row of the page and one beyond it: the first only has to move, the second has to be
  // brought in along with its writer.
  const [listed, unlisted] = [ids().at(-1) as number, all.at(-1) as number];
  expect(ids()).not.toContain(unlisted);
  for (const id of [listed, unlisted]) {
    await write(id, `From ${id}`);
    await waitForState(list, () => ids()[0] === id);
    expect(row(id)).toMatchObject({ message: `From ${id}`, unread: true });
    expect(row(id)?.otheruser?.firstName).toBeTruthy();
  }
  // An invitation to chat is nothing to read.
  const [second] = ids().slice(1);
  const notice = { text: "Feels like chatting", notice: 36 };
  await service.control("/message", { email: EMAIL, fromId: second, ...notice });
  // Written after the notice and awaited, so that the notice has had its chance to change the list
  // before the order is compared.
  await write(unlisted, "Last");
  await waitForState(list, () => row(unlisted)?.message === "Last");
  expect(ids().slice(0, 2)).toEqual([unlisted, second]);
  await list.more();
  // Only the set counts here: with the next page, each conversation is there once. Sorting as text
  // does no harm, since both sides are sorted alike.
  expect([...ids()].sort()).toEqual([...all].sort());
});

test("a new message shows, even if its writer can't be loaded", async () => {
  const { list, ids, row } = await open();
  const unlisted = (await newest(100)).at(-1) as number;
  expect(ids()).not.toContain(unlisted);
  await service.fail(PERSON, { kind: "lost" });
  await write(unlisted, "Hello?");
  await waitForState(list, () => row(unlisted)?.message === "Hello?");
  // Without this, the test would also pass if nobody had asked for the writer and nothing had
  // failed.
  expect(await service.calls()).toContain(PERSON);
});

test("a row shows the latest message, even if it comes before the writer of an earlier one is known", async () => {
  const { list, row } = await open();
  const unlisted = (await newest(100)).at(-1) as number;
  const person = await service.hold(PERSON);
  await write(unlisted, "First");
  await person.isKept();
  // While the connection is down, the second message can't come in live. It has to come with the
  // inbox that is read after connecting again, and the minute between the two makes it clearly the
  // later one.
  Zorrin.disconnect();
  await service.control("/clock", { advance: 60 });
  await write(unlisted, "Second");
  const inbox = await service.hold(READ);
  await Zorrin.connect();
  await inbox.isKept();
  // The writer is let go first, which shows the earlier message; the inbox that follows has to
  // replace it.
  await person.release();
  await waitForState(list, () => row(unlisted)?.message === "First");
  await inbox.release();
  await waitForState(list, () => row(unlisted)?.message === "Second");
});

test("no conversation is lost or doubled while new messages reorder the list", async () => {
  await service.signIn("crowd");
  const { list, ids, row } = await open();
  const all = await newest(400);
  const writers = new Set<number>();
  for (let turn = 1; turn < 8; turn++) {
    // Not awaited yet, because the messages have to arrive while the page is being read. In the
    // first turn that page covers places 25 to 49, and place 28 is among the writers.
    const reading = list.more();
    // From far below, from the page that is on its way, and from what is there.
    for (const id of [all.at(-turn), all[PAGE * turn + 3], ids()[10 * turn]] as number[]) {
      writers.add(id);
      await write(id, "News", "crowd@demo.example");
    }
    await reading;
  }
  await waitForState(list, () => [...writers].every((id) => row(id)?.message === "News"));
  const listed = ids();
  // A smaller set would mean a doubled row; the comparison with as many ids from the service then
  // shows a missing one.
  expect(new Set(listed).size).toBe(listed.length);
  expect(new Set(listed)).toEqual(new Set(await newest(listed.length)));
});

test("no conversation is missing after more have written meanwhile than fit on a page", async () => {
  await service.signIn("crowd");
  const { list, navigation, ids, row } = await open();
  await list.more();
  Zorrin.disconnect();
  navigation.cover();
  // These are 35 writers from the far end of the latest 200, ten more than one page holds. Reading
  // a single page on return would leave a gap between them and the rows that were there before.
  const writers = (await newest(200)).slice(-PAGE - 10);
  for (const id of writers) {
    await write(id, "Good morning", "crowd@demo.example");
  }
  navigation.uncover();
  // The last writer is the latest of all. Once their row shows, the others must have come in with
  // the same change, since the ids are compared without further waiting.
  await waitForState(list, () => row(writers.at(-1) as number)?.message === "Good morning");
  expect(new Set(ids())).toEqual(new Set(await newest(ids().length)));
});

test.each([
  ["the latest message", false],
  ["the latest message of a row that had to stay further down", true],
])("%s is there at once when the app starts again", async (_, isAway) => {
  const { list, ids, row } = await open();
  if (isAway) {
    await list.more();
    list.onAway(true);
  }
  const last = ids().at(-1) as number;
  await write(last, "Are you there?");
  await waitForState(list, () => row(last)?.message === "Are you there?");
  // For a member who is away from the top, the row gets its message but keeps its place at the
  // end; otherwise it moves to the top.
  expect(ids().indexOf(last)).toBe(isAway ? ids().length - 1 : 0);
  // The cache can be filled later than the state changes, so it is looked up every 20 ms. A second
  // list started too early would find nothing to show.
  while (!(await InboxController.getInboxFromCache("ALL"))) {
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  // As long as the server's answer is held, the rows of the second list can only come from the
  // cache.
  const answer = await service.hold(READ);
  const next = start();
  await waitForState(next.list, ({ isLoaded }) => isLoaded);
  expect(next.list.state.rows[0]).toMatchObject({ threadid: last, message: "Are you there?" });
  const before = next.list.state.rows;
  await answer.isKept();
  await answer.release();
  // The list counted as loaded before the answer, so isLoaded can't tell when it is in; hasMore
  // can.
  await waitForState(next.list, ({ hasMore }) => hasMore);
  expect(next.ids()).toEqual(before.map(idOf));
  // Rows in which nothing is new are not drawn again.
  expect(next.list.state.rows.filter((row, place) => row !== before[place]).length).toBeLessThan(2);
});

test.each([
  ["archive", "Messages.archiveMultiple", "Conversation archived"],
  ["delete", "Messages.deleteMultiple", "Conversation deleted"],
] as const)("the server has to agree before a row is gone: %s", async (way, method, done) => {
  const { list, ids } = await open();
  const [first, second] = list.state.rows as [InboxThread, InboxThread];
  const before = ids();
  await service.fail(method, { kind: "lost" });
  const complaint = nextToast();
  const refused = list.clear(second, way);
  // The row is out of sight while the request runs, and comes back to its old place when the
  // request fails.
  expect(ids()).not.toContain(idOf(second));
  await refused;
  expect(await complaint).toMatch(/offline|internet/i);
  expect(ids()).toEqual(before);
  // Also when the member has scrolled down, where rows keep their places.
  list.onAway(true);
  // An answer that arrives but reports that nothing was done has to bring the row back just as a
  // lost one does.
  await service.fail(method, { kind: "notDone" });
  await list.clear(list.state.rows[20] as InboxThread, way);
  expect(ids()).toEqual(before);
  list.onAway(false);

  const thanks = nextToast();
  // The server has done it, and only the answer is lost.
  await service.fail(method, { kind: "drop" });
  await list.clear(first, way);
  expect(await thanks).toBe(done);
  // Reads the list again, to show that the row is gone at the server and not merely hidden here.
  await list.retry();
  expect(ids()).not.toContain(idOf(first));
});

const message = { message: "See you" } as ConversationMessage;
const sent: ConversationResponse = { action: "SENT_MESSAGE", message };

// Null means that the row leaves the list because it no longer fits the filter: once answered, it
// has no place under UNANSWERED, and once read, none under UNREAD. Under ALL the same changes only
// alter the row.
test.each<[ConversationResponse, InboxFilter, object | null]>([
  [sent, "ALL", { unread: false, message: "See you" }],
  [sent, "UNANSWERED", null],
  [{ action: "FAVORED_USER", hasFavoredUser: true }, "ALL", { isFavorite: true }],
  [{ action: "UNFAVORED_USER", hasFavoredUser: false }, "ALL", { isFavorite: false }],
  [{ action: "UNFAVORED_USER", hasFavoredUser: false }, "FAVOURITES", null],
  [{ action: "MARK_READ" }, "ALL", { unread: false }],
  [{ action: "MARK_READ" }, "UNREAD", null],
  [{ action: "ARCHIVE_CONVERSATION" }, "ALL", null],
  [{ action: "ARCHIVE_CONVERSATION" }, "ARCHIVED", { unread: false }],
  [{ action: "DELETE_CONVERSATION" }, "ARCHIVED", null],
])(
  "the change %j is shown under the filter %s, wherever the conversation was opened",
  async (response, filter, expected) => {
    const { ids, row } = await open(filter);
    const threadId = ids()[0] as number;
    EventHandler.emit("CONVERSATION_CHANGE", { threadId, response });
    if (expected) {
      expect(row(threadId)).toMatchObject(expected);
    } else {
      expect(ids()).not.toContain(threadId);
    }
    // The event reports what was done elsewhere. The list only has to show it, and must not ask
    // the server for it a second time.
    expect(await service.calls()).not.toContain("Messages.deleteMultiple");
  },
);

test("an archived conversation stays away, unless the server refuses", async () => {
  const { list, ids } = await open();
  const before = ids();
  const threadId = before[1] as number;
  let refuse = () => {};
  // Stands for the request that is still running. The row stays hidden until it settles, and a
  // rejection brings it back.
  const work = new Promise((_, reject) => {
    refuse = () => reject(new Error("Refused"));
  });
  const response = { action: "ARCHIVE_CONVERSATION" } as const;
  EventHandler.emit("CONVERSATION_CHANGE", { threadId, response, work });
  // The server still lists the conversation, so this reading would bring the row back if the list
  // forgot about the open request.
  await list.update();
  expect(ids()).not.toContain(threadId);
  refuse();
  await waitForState(list, () => ids().includes(threadId));
  expect(ids()).toEqual(before);
});

test("a conversation that has gone on another device leaves the list", async () => {
  await service.signIn("crowd");
  const { list, navigation, ids, row } = await open();
  await list.more();
  const before = ids();
  const [, gone = 0] = before;
  navigation.cover();
  // A conversation goes when its other member blocks this one.
  const theirs = { isBlocked: true };
  await service.control("/relation", { email: "crowd@demo.example", memberId: gone, theirs });
  navigation.uncover();
  await waitForState(list, () => !row(gone));
  // All other rows of both pages stay, in their order: bringing the list up to date must not cut
  // it back to its first page.
  expect(ids()).toEqual(before.filter((id) => id !== gone));
});

test("members who are blocked on their profile leave the list", async () => {
  const { ids } = await open();
  const threadId = ids()[3] as number;
  await PersonModule.block(threadId);
  // Checked without waiting: the row has to be gone by the time the block is done.
  expect(ids()).not.toContain(threadId);
});

test("a late answer for another filter doesn't change the list", async () => {
  const { list, ids } = await open();
  const matches = await newest(PAGE, "MATCHES");
  const answer = await service.hold(READ);
  list.select("ONLINE");
  // Only the reading for ONLINE is kept back. The one for MATCHES passes it, so the older answer
  // arrives last.
  await answer.isKept();
  list.select("MATCHES");
  expect(list.state).toMatchObject({ rows: [], isLoaded: false });
  await waitForState(list, ({ isLoaded }) => isLoaded);
  await answer.release();
  // Besides checking that the matches are the same as before, this reading gives the late answer
  // time to arrive before the rows are compared.
  expect(await newest(PAGE, "MATCHES")).toEqual(matches);
  expect(new Set(ids())).toEqual(new Set(matches));
});

test("a list that can't be brought up to date says so, and shows again at once on another try", async () => {
  const { list, navigation, ids } = await open();
  const before = ids();
  await service.fail(READ, { kind: "drop" });
  // Leaving the page and coming back makes the list read again, and that reading is the one that
  // fails.
  navigation.cover();
  navigation.uncover();
  await waitForState(list, ({ hasFailed }) => hasFailed);
  const answer = await service.hold(READ);
  list.retry();
  expect(list.state).toMatchObject({ hasFailed: false, isLoaded: true });
  expect(ids()).toEqual(before);
  await answer.isKept();
  await answer.release();
  await waitForState(list, () => ids() !== before);
});

test("a conversation opens when the member may, and counts as read from then on", async () => {
  const { list, navigation, row } = await open("UNREAD");
  const [thread] = list.state.rows as [InboxThread];
  await list.open(thread);
  const threadId = thread.threadid;
  expect(navigation.navigate).toHaveBeenCalledWith(expect.stringContaining("conversation"), {
    threadId,
    otherUser: thread.otheruser,
  });
  // The row stays under UNREAD although it is read now. Had it gone, this would be undefined and
  // not false.
  expect(row(idOf(thread))?.unread).toBe(false);

  // On a slow line the member may have gone to another page, and hasn't read it then.
  const next = list.state.rows.find(({ unread }) => unread) as InboxThread;
  const late = list.open(next);
  navigation.cover();
  await late;
  expect(row(idOf(next))?.unread).toBe(true);
});

test("a row that is pressed opens at once, however slow the line is", async () => {
  const { list, navigation } = await open();
  // Opening can do without the service only when the rules are at hand, so the test waits for them
  // before it counts calls.
  while (!(await RuleCache.own.get())) {
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  // The file of all rules is there since the sign-in.
  await RuleModule.getRuleFile();
  expect(await service.callsOf(() => list.open(list.state.rows[0] as InboxThread))).toEqual([]);
  expect(navigation.navigate).toHaveBeenCalled();
});

test("members without a photo are asked for one before any conversation, even with the help desk", async () => {
  await service.signIn("new");
  const { list, navigation } = await open();
  const asked: unknown[] = [];
  // Answers a dialog at once with an empty response, so that opening doesn't wait for a member who
  // isn't there.
  const dismiss = (dialog: GenericDialogRequest | null) => {
    asked.push(dialog?.title?.text);
    dialog?.callback?.(new GenericDialogResponse());
  };
  ends.push(EventHandler.addListener("DIALOG_SHOW", dismiss));
  await list.open(list.state.rows[0] as InboxThread);
  expect(asked).toEqual(["Show yourself!"]);
  expect(navigation.navigate).not.toHaveBeenCalled();
});

test("a row that is pressed several times opens one conversation, or asks one question", async () => {
  const { list, navigation } = await open();
  const [first, second] = list.state.rows as [InboxThread, InboxThread];
  const ask = jest.spyOn(InboxController, "canOpenConversation").mockResolvedValue(false);
  await Promise.all([list.open(first), list.open(first)]);
  // Two presses at the same moment share one question. A press after the answer asks anew, which
  // makes it two.
  expect(ask).toHaveBeenCalledTimes(1);
  await list.open(first);
  expect(ask).toHaveBeenCalledTimes(2);
  expect(navigation.navigate).not.toHaveBeenCalled();

  ask.mockResolvedValue(true);
  // Both presses are allowed, but the later one wins: only the second conversation opens.
  await Promise.all([list.open(first), list.open(second)]);
  const { threadid: threadId, otheruser } = second;
  expect(navigation.navigate.mock.calls).toEqual([
    [Path.PATH_CONVERSATION, { threadId, otherUser: otheruser }],
  ]);
  ask.mockRestore();
});
