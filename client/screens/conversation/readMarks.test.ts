/*
 * Checks which own messages get a read mark, with and without premium, and how many count as
 * unread afterwards.
 */
import { message, mine } from "./messageFixture";
import { numberOf } from "./messageList";
import { countUnread, markRead, readTo } from "./readMarks";
import { newMessage } from "./writtenMessages";

const TALK = [mine(1), mine(2), message(3), mine(4), message(5), mine(6), mine(7)];

// The own messages are 1, 2, 4, 6 and 7. With two unread, the third from the end is the last one
// read: number 4. With nine unread there is none, which gives 0 and marks nothing. Without premium
// the other member's message 5 sets the limit.
test.each([
  ["premium, all read", true, 0, [1, 2, 4, 6, 7]],
  ["premium, two unread", true, 2, [1, 2, 4]],
  ["premium, none read", true, 5, []],
  ["premium, more unread than the page holds", true, 9, []],
  ["no premium: what came before the last answer", false, 0, [1, 2, 4]],
])("the messages that were read are marked: %s", (_case, isPremium, otherUnread, read) => {
  const marked = markRead(TALK, readTo(TALK, isPremium, otherUnread));
  expect(marked.filter(({ isRead }) => isRead).map(numberOf)).toEqual(read);
  expect(marked.every((each, at) => each.isRead || each === TALK[at])).toBe(true);
  // Marking again changes nothing, so the very same list has to come back.
  expect(markRead(marked, readTo(TALK, isPremium, otherUnread))).toBe(marked);
});

test("a message that is being sent counts as unread, a failed one doesn't", () => {
  const sending = newMessage(2, "Hello", 1_800_000_000_000);
  const failed = Object.assign(sending.clone(), { isSending: false });
  const read = markRead(TALK, 6);
  // Message 7 comes after the last mark and counts together with the one being sent.
  expect(countUnread([...read, failed, sending])).toBe(2);
  expect(countUnread([...markRead(TALK, 7), failed])).toBe(0);
});
