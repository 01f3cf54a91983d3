/*
 * Checks the pure functions that bring a live message into the inbox: which filters a new thread
 * falls under, which notices show, and what a message changes in a thread that is listed already.
 * No service is needed, as messages and threads are built here and handed in directly.
 */
import { ZorrinNewMessage } from "../../model/conversations";
import { InboxFilter, InboxThread } from "../../model/inboxes";
import { Person } from "../../model/members";
import { isVisible, shouldAddToInbox, threadOf, withMessage } from "./liveThreads";

const ME = 1;
const THEM = 2;

/**
 * Gives a plain message from the other person unless told otherwise. The given fields come last
 * and win, so a case names only what matters to it.
 */
const messageWith = (fields: Partial<ZorrinNewMessage> = {}) =>
  Object.assign(new ZorrinNewMessage(), {
    threadId: THEM,
    fromId: THEM,
    date: "200",
    message: "Hi",
    type: "MESSAGE",
    ...fields,
  });
const notice = (notificationType: number, fields: Partial<ZorrinNewMessage> = {}) =>
  messageWith({ type: "NOTIFICATION", notificationType, ...fields });

test.each<[Partial<Person>, number, readonly InboxFilter[]]>([
  [{}, THEM, ["ALL", "UNREAD", "UNANSWERED", "OTHER"]],
  [
    { isOnline: true, ismatch: true },
    THEM,
    ["ALL", "ONLINE", "UNREAD", "MATCHES", "UNANSWERED", "OTHER"],
  ],
  [{}, ME, ["ALL", "OTHER"]],
])("a new thread with %j, written by %i, belongs under %j", (facts, fromId, expected) => {
  // A message from THEM makes the thread unread, which brings in both UNREAD and UNANSWERED; one
  // from ME brings in neither. FAVOURITES is missing throughout because a message says nothing of
  // it.
  const thread = threadOf(messageWith({ fromId }), ME, Object.assign(new Person(), facts));
  const filters = Object.values(InboxFilter.getValues()).filter((filter) =>
    shouldAddToInbox(thread, filter),
  );
  expect(filters).toEqual(expected);
});

test.each<[string, ZorrinNewMessage, boolean | null, boolean]>([
  ["a message shows in the inbox", messageWith(), true, true],
  ["an invitation to chat doesn't show in the inbox", notice(36), null, false],
  ["a match shows in the inbox", notice(5), null, true],
  [
    "a match that has run out doesn't show in the inbox",
    notice(5, { options: { expired: true } }),
    null,
    false,
  ],
  [
    "a match that the member has made doesn't show in the inbox",
    notice(5, { fromId: ME }),
    null,
    false,
  ],
  ["a request for a photo shows in the inbox", notice(3), false, true],
  ["an answered request for a photo doesn't show in the inbox", notice(3), true, false],
  ["an answered request for private photos doesn't show in the inbox", notice(1), true, false],
  ["a gift shows in the inbox", notice(17), true, true],
])("%s", (_, message, replied, expected) => {
  // A message doesn't tell whether a request was answered, so threadOf leaves that out and it is
  // set here by hand.
  const thread = Object.assign(threadOf(message, ME, null), { replied });
  expect(isVisible(thread, message, ME)).toBe(expected);
});

test("a new message changes only what it tells of its thread, and a late older one changes nothing", () => {
  const thread = Object.assign(new InboxThread(), {
    threadid: THEM,
    date: "100",
    message: "Before",
    isFavorite: true,
    premium: true,
    isPending: true,
  });
  // The null in premium means "not told" and is dropped, so the thread's own true survives.
  const news = withMessage(thread, messageWith({ premium: null }), ME);
  const told = { date: "200", message: "Hi", unread: true, isPending: false };
  expect(news).toMatchObject({ ...told, isFavorite: true, premium: true });
  // Only a message from the other person ends the pending state; the member's own leaves it as it
  // was.
  const own = withMessage(thread, messageWith({ fromId: ME }), ME);
  expect(own).toMatchObject({ unread: false, isPending: true });
  // 150 is older than 200, so the very same object must come back, not an equal copy.
  expect(withMessage(news, messageWith({ date: "150", message: "Late" }), ME)).toBe(news);
});
