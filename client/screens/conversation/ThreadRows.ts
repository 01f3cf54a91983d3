import type { ConversationMessage } from "../../model/conversations";
import { NoticeType } from "../../model/NoticeType";
import { isOwn, type Messages } from "./messageList";
import { hasFailed } from "./writtenMessages";

/** A run is a group of messages by one member. One that comes later than this begins a new run. */
const RUN_SECONDS = 600;

/** Requests for photos are listed only for the member who is asked. */
const REQUESTS: readonly (number | null)[] = [
  NoticeType.ASKS_FOR_PRIVATE_PHOTOS,
  NoticeType.ASKS_FOR_PICTURE,
];

/** Some notices aren't rows: others draw them in place of the list, or nobody does. */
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

/** How many messages two lists share at their start, and how many at their end. */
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
 * The rows of the list, newest first. Each is a copy of its message that knows its place in a run,
 * and stays the same record until something changes in it: a new message draws only its own row
 * anew, and the one before it.
 */
export class ThreadRows {
  private messages: Messages = [];
  private listed: Messages = [];
  /** The row of each message in `listed`, also oldest first. */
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
    // The neighbours of the new rows may begin or end another run now.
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
type Trigger = "priority" | "read" | null;

/**
 * Offers to highlight a first message that nobody has answered ("priority"), or tells whether the
 * last one was read ("read"). `rows` begins with the newest.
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
