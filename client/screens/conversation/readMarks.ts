import type { ConversationMessage } from "../../model/conversations";
import { isOwn, type Messages, numberOf, placeOf } from "./messageList";
import { hasFailed } from "./writtenMessages";

const isMarked = (message: ConversationMessage) => isOwn(message) && message.isRead === true;

/**
 * The number up to which the other member has read. Without premium the server doesn't say it: then
 * whoever has answered has read what was there before.
 */
export function readTo(page: Messages, isPremium: boolean, otherUnread: number): number {
  const seen = isPremium
    ? page.filter(isOwn).at(-1 - otherUnread)
    : page.findLast((message) => !isOwn(message));
  return seen ? numberOf(seen) : 0;
}

/**
 * Marks the member's own messages, as far back as they aren't yet. The others stay the same records, so
 * that no row is drawn anew.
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

/** What the member has sent since the last message that was read, or is sending. */
export function countUnread(messages: Messages): number {
  const lastRead = messages.findLastIndex(isMarked);
  return messages.slice(lastRead + 1).filter((message) => isOwn(message) && !hasFailed(message))
    .length;
}
