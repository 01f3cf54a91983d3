import { isOwn, type Messages, numberOf } from "./messageList";
import { hasFailed } from "./writtenMessages";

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

/** Marks the member's own messages. The others stay the same records, so that no row is drawn anew. */
export function markRead(messages: Messages, to: number): Messages {
  const isNews = (message: Messages[number]) =>
    isOwn(message) && !message.isRead && numberOf(message) <= to;
  return messages.some(isNews)
    ? messages.map((message) =>
        isNews(message) ? Object.assign(message.clone(), { isRead: true }) : message,
      )
    : messages;
}

/** What the member has sent since the last message that was read, or is sending. */
export function countUnread(messages: Messages): number {
  const lastRead = messages.findLastIndex((message) => isOwn(message) && message.isRead);
  return messages.slice(lastRead + 1).filter((message) => isOwn(message) && !hasFailed(message))
    .length;
}
