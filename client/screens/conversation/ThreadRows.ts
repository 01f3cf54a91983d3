import type { ConversationMessage } from "../../model/conversations";
import { isOwn, type Messages } from "./messageList";

/** Messages further apart stand in runs of their own. */
const RUN_SECONDS = 600;

/** Notices that the list leaves to the pages around it, by their `notificationType`. */
const INVITATION = 36;
const MATCH = 5;
/** The member has asked for photos: the question is the other member's. */
const REQUESTS: readonly (number | null)[] = [1, 3];

function isListed(message: ConversationMessage): boolean {
  const { type, notificationType, options } = message;
  if (type !== "NOTIFICATION") {
    return true;
  }
  return !(
    notificationType === INVITATION ||
    (notificationType === MATCH && (isOwn(message) || options?.expired === true)) ||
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
  private listed: Messages = [];
  /** Oldest first, as `listed`. */
  private rows: Messages = [];

  of(messages: Messages): readonly ConversationMessage[] {
    const { listed: known, rows: knownRows } = this;
    const listed = messages.filter(isListed);
    const { start, end } = commonEnds(known, listed);
    const moved = listed.length - known.length;
    this.rows = listed.map((message, at) => {
      const before = at < start ? at : at >= listed.length - end ? at - moved : -1;
      const row = knownRows[before];
      const isSettled =
        listed[at - 1] === known[before - 1] && listed[at + 1] === known[before + 1];
      return row && isSettled ? row : this.rowOf(message, listed[at - 1], listed[at + 1], row);
    });
    this.listed = listed;
    return [...this.rows].reverse();
  }

  private rowOf(
    message: ConversationMessage,
    previous: ConversationMessage | undefined,
    next: ConversationMessage | undefined,
    known: ConversationMessage | undefined,
  ): ConversationMessage {
    const isFirstInGroup = !isOneRun(previous, message);
    const isLastInGroup = !isOneRun(message, next);
    if (known?.isFirstInGroup === isFirstInGroup && known.isLastInGroup === isLastInGroup) {
      return known;
    }
    return Object.assign(message.clone(), {
      isFirstInGroup,
      isLastInGroup,
      isSent: message.isSent !== false,
      isRead: message.isRead === true,
    });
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
  return newest.isPending ? null : "read";
}
