import type { ConversationMessage } from "../../model/conversations";
import { NoticeType } from "../../model/NoticeType";
import { isOwn, type Messages } from "./messageList";
import { hasFailed } from "./writtenMessages";

/** Messages further apart stand in runs of their own. */
const RUN_SECONDS = 600;

/** The member has asked for photos: the question is the other member's. */
const REQUESTS: readonly (number | null)[] = [
  NoticeType.ASKS_FOR_PRIVATE_PHOTOS,
  NoticeType.ASKS_FOR_PICTURE,
];

/** Some notices are left to the pages around the list. */
function isListed(message: ConversationMessage): boolean {
  const { type, notificationType, options } = message;
  if (type !== "NOTIFICATION") {
    return true;
  }
  return !(
    notificationType === NoticeType.INVITATION ||
    (notificationType === NoticeType.MATCH && (isOwn(message) || options?.expired === true)) ||
    (REQUESTS.includes(notificationType) && isOwn(message))
  );
}

/** Whether two messages that follow each other belong to one run. */
function isOneRun(one: ConversationMessage | undefined, next: ConversationMessage | undefined) {
  return (
    one !== undefined &&
    next !== undefined &&
    isOwn(one) === isOwn(next) &&
    one.type === next.type &&
    one.isPremium === next.isPremium &&
    Number(next.date) - Number(one.date) <= RUN_SECONDS
  );
}

/** How many stand at both ends of two lists alike. */
function commonEnds(one: Messages, other: Messages): { start: number; end: number } {
  const most = Math.min(one.length, other.length);
  let [start, end] = [0, 0];
  while (start < most && one[start] === other[start]) {
    start++;
  }
  while (end < most - start && one.at(-1 - end) === other.at(-1 - end)) {
    end++;
  }
  return { start, end };
}

/**
 * The rows of the list, newest first, each a copy of its message that knows its place in a run. A row
 * stays the same record until something changes in it: a new message costs its own row.
 */
export class ThreadRows {
  private messages: Messages = [];
  private listed: Messages = [];
  /** Oldest first, as `listed`. */
  private rows: Messages = [];
  private newestFirst: Messages = [];
  private readonly rowOf = new WeakMap<ConversationMessage, ConversationMessage>();

  of(messages: Messages): Messages {
    const { start, end } = commonEnds(this.messages, messages);
    const listedIn = (all: Messages, from: number, to: number) =>
      all.slice(from, to).filter(isListed);
    const gone = listedIn(this.messages, start, this.messages.length - end).length;
    const news = listedIn(messages, start, messages.length - end);
    const after = listedIn(messages, messages.length - end, messages.length).length;
    this.messages = messages;
    if (gone + news.length > 0) {
      this.replace(this.listed.length - after - gone, gone, news);
    }
    return this.newestFirst;
  }

  private replace(place: number, gone: number, news: Messages): void {
    const { listed: known, rows } = this;
    const listed = [...known.slice(0, place), ...news, ...known.slice(place + gone)];
    // The rows around them may begin or end another run now.
    const from = Math.max(0, place - 1);
    const to = Math.min(listed.length, place + news.length + 1);
    const changed = listed
      .slice(from, to)
      .map((message, at) => this.arrange(message, listed[from + at - 1], listed[from + at + 1]));
    this.listed = listed;
    this.rows = [
      ...rows.slice(0, from),
      ...changed,
      ...rows.slice(to - listed.length + rows.length),
    ];
    this.newestFirst = [...this.rows].reverse();
  }

  private arrange(
    message: ConversationMessage,
    previous: ConversationMessage | undefined,
    next: ConversationMessage | undefined,
  ): ConversationMessage {
    const known = this.rowOf.get(message);
    const isFirstInGroup = !isOneRun(previous, message);
    const isLastInGroup = !isOneRun(message, next);
    if (known?.isFirstInGroup === isFirstInGroup && known.isLastInGroup === isLastInGroup) {
      return known;
    }
    const row = Object.assign(message.clone(), {
      isFirstInGroup,
      isLastInGroup,
      isSent: message.isSent !== false,
      isRead: message.isRead === true,
    });
    this.rowOf.set(message, row);
    return row;
  }
}

/** What stands below the newest message of a thread, besides the sign that somebody types. */
export type Trigger = "priority" | "read" | null;

/**
 * Offers to highlight a message that nobody has answered, or tells whether the last one was read.
 * `rows` begins with the newest.
 */
export function triggerBelow(rows: readonly ConversationMessage[], isHelpdesk: boolean): Trigger {
  const [newest] = rows;
  if (isHelpdesk || !newest || !isOwn(newest)) {
    return null;
  }
  const isAnswered = rows.some((message) => !isOwn(message));
  if (!isAnswered && newest.isPremium === false && newest.isPending === false) {
    // Nobody pays for a message that may never arrive.
    return newest.isSent ? "priority" : null;
  }
  return newest.isPending || hasFailed(newest) ? null : "read";
}
