import { decodeNamedEntities } from "../../core/texts/markup";
import { ConversationMessage } from "../../model/conversations";
import { addMessages, isOwn, type Messages, numberOf, overlay, placeOf } from "./messageList";

/** A message that was written here and that the server isn't known to have. */
export interface WrittenMessage {
  /** As it is shown: on its way while `isSending`, otherwise not sent unless `isSent`. */
  readonly message: ConversationMessage;
  /** Tells the server which prepared text it was, if any. */
  readonly source: string | null;
  /**
   * The number of the newest message that was known when this one went out: the server gives it a
   * higher one. Null when the server can't have it.
   */
  readonly after: number | null;
  /** The numbers of stored messages that have the same words, but are known to be others. */
  readonly others: readonly number[];
  /** The server's answer is on its way. */
  readonly isAwaited: boolean;
}

/** What the server has of a conversation, and what it may still get. */
export interface Talk {
  readonly stored: Messages;
  readonly written: readonly WrittenMessage[];
}

/**
 * `id` is the time in milliseconds. As `messageFakeId` it stays when the server's copy takes over,
 * and keeps the row in the list.
 */
export function newMessage(threadId: number, text: string, id: number): ConversationMessage {
  return Object.assign(new ConversationMessage(), {
    date: String(Math.floor(id / 1000)),
    message: text,
    messageId: String(id),
    messageFakeId: String(id),
    // Any sender but the other member counts as the member: see `isOwn`.
    fromId: 0,
    toId: threadId,
    threadId,
    type: "MESSAGE",
    notificationType: 0,
    isPremium: false,
    isPending: false,
    isSending: true,
    isSent: false,
    isRead: false,
  });
}

/** A failed message is marked in the list, where it can be sent again. */
export const hasFailed = ({ isSending, isSent }: ConversationMessage): boolean =>
  isSent === false && !isSending;

/** The server sends some characters back as entities, and drops blanks around the text. */
const wordsOf = ({ message }: ConversationMessage) => decodeNamedEntities(message ?? "").trim();

/**
 * Finds the server's copies of messages that were written here, by their words. It is for those
 * whose answer is still on its way, or has got lost.
 */
function findDelivered({ stored, written }: Talk): Map<WrittenMessage, ConversationMessage> {
  const delivered = new Map<WrittenMessage, ConversationMessage>();
  const sent = written.flatMap((each) =>
    each.after === null ? [] : [{ each, after: each.after }],
  );
  if (sent.length === 0) {
    return delivered;
  }
  const first = Math.min(...sent.map(({ after }) => after)) + 1;
  const free = stored
    .slice(placeOf(stored, first))
    .filter((each) => isOwn(each) && !each.notificationType);
  // Of two with the same text, the one that is still on its way, or else the one sent last, is more
  // likely to have just arrived.
  sent.sort(
    (one, other) =>
      Number(other.each.isAwaited) - Number(one.each.isAwaited) || other.after - one.after,
  );
  for (const { each, after } of sent) {
    const mayBe = (number: number) => number > after && !each.others.includes(number);
    const place = free.findIndex(
      (message) => mayBe(numberOf(message)) && wordsOf(message) === wordsOf(each.message),
    );
    const [message] = place < 0 ? [] : free.splice(place, 1);
    if (message) {
      delivered.set(each, message);
    }
  }
  return delivered;
}

const isOf = ({ messageFakeId }: ConversationMessage) => {
  return ({ message }: WrittenMessage) => message.messageFakeId === messageFakeId;
};

export const findWritten = ({ written }: Talk, message: ConversationMessage) =>
  written.find(isOf(message));

/** Changes a written message, if it still waits to be sent. */
export function rewrite(
  talk: Talk,
  message: ConversationMessage,
  look: Partial<ConversationMessage>,
  progress: Partial<Pick<WrittenMessage, "after" | "isAwaited">> = {},
): Talk {
  const isMeant = isOf(message);
  return {
    ...talk,
    written: talk.written.map((each) =>
      isMeant(each)
        ? { ...each, ...progress, message: Object.assign(each.message.clone(), look) }
        : each,
    ),
  };
}

/**
 * Puts the server's copy into the row of the message that was written here. Others with the same
 * words must not pass for sent by it: a second "Yes!" would hide a first one that is still unsent.
 */
export function confirm(
  { stored, written }: Talk,
  message: ConversationMessage,
  answer: ConversationMessage,
): Talk {
  const isMeant = isOf(message);
  const sent = Object.assign(overlay(message, answer).clone(), { isSending: false, isSent: true });
  const words = wordsOf(message);
  const rest = written.filter((each) => !isMeant(each));
  return {
    stored: addMessages(stored, [sent]),
    written: rest.map((each) =>
      wordsOf(each.message) === words
        ? { ...each, others: [...each.others, numberOf(answer)] }
        : each,
    ),
  };
}

/**
 * Shows each message once: one that is found to have arrived takes the place of what was written
 * here. While its answer is on its way, it is the server's copy that stays out.
 */
export function settle(talk: Talk): Talk & { readonly shown: Messages } {
  let settled = talk;
  const waiting = new Set<ConversationMessage>();
  for (const [copy, message] of findDelivered(talk)) {
    if (copy.isAwaited) {
      waiting.add(message);
    } else {
      settled = confirm(settled, copy.message, message);
    }
  }
  const { stored, written } = settled;
  const rest = waiting.size === 0 ? stored : stored.filter((message) => !waiting.has(message));
  return { ...settled, shown: [...rest, ...written.map(({ message }) => message)] };
}
