import type { ConversationMessage } from "../../model/conversations";
import { isOwn, type Messages, numberOf, placeOf } from "./messageList";
import { hasFailed } from "./writtenMessages";

const isMarked = (message: ConversationMessage) => isOwn(message) && message.isRead === true;

/**
 * The number of the last message that the other member has read. Without premium the server doesn't
 * tell it: then their own last message shows that they have read all before it.
 */
export function readTo(page: Messages, isPremium: boolean, otherUnread: number): number {
  const seen = isPremium
    ? page.filter(isOwn).at(-1 - otherUnread)
    : page.findLast((message) => !isOwn(message));
  return seen ? numberOf(seen) : 0;
}

/**
 * Marks the member's own messages up to a number as read. Messages that don't change stay the same
 * records, so that their rows aren't drawn anew.
 */
export function markRead(messages: Messages, to: number): Messages {
  const end = placeOf(messages, to + 1);
  const start = messages.slice(0, end).findLastIndex(isMarked) + 1;
  const news = messages.slice(start, end);
  if (!news.some(isOwn)) {
    return messages;
  }
  const marked = news.map((message) =>
    isOwn(message) ? Object.assign(message.clone(), { isRead: true }) : message,
  );
  return [...messages.slice(0, start), ...marked, ...messages.slice(end)];
}

/** How many messages the member has sent, or is sending, since the last one that was read. */
export function countUnread(messages: Messages): number {
  const lastRead = messages.findLastIndex(isMarked);
  return messages.slice(lastRead + 1).filter((message) => isOwn(message) && !hasFailed(message))
    .length;
}
