import { decodeNamedEntities } from "../../core/texts/markup";
import { ConversationMessage } from "../../model/conversations";
import { addMessages, isOwn, type Messages, numberOf, overlay, placeOf } from "./messageList";

/** A message that was written here and that the server isn't known to have. */
export interface WrittenMessage {
  /** As it is shown: on its way while `isSending`, otherwise not sent unless `isSent`. */
  readonly message: ConversationMessage;
  /** What the server wants to know of where the text comes from. */
  readonly source: string | null;
  /** The newest number that was known when it went out; null when the server can't have it. */
  readonly after: number | null;
  /** Messages with the same words that are known to be others. */
  readonly others: readonly number[];
  /** The server's answer is on its way. */
  readonly isAwaited: boolean;
}

/** What the server has of a conversation, and what it may still get. */
export interface Talk {
  readonly stored: Messages;
  readonly written: readonly WrittenMessage[];
}

/** `id` keeps the row when the server's copy arrives. It is the time in milliseconds. */
export function newMessage(threadId: number, text: string, id: number): ConversationMessage {
  return Object.assign(new ConversationMessage(), {
    date: String(Math.floor(id / 1000)),
    message: text,
    messageId: String(id),
    messageFakeId: String(id),
    // Whoever is not the other member stands on the member's own side.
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

/** Marked in the list, where it can be sent again. */
export const hasFailed = ({ isSending, isSent }: ConversationMessage): boolean =>
  isSent === false && !isSending;

/** The server sends some characters back as entities, and no blanks around the text. */
const wordsOf = ({ message }: ConversationMessage) => decodeNamedEntities(message ?? "").trim();

/**
 * Which stored messages are what was written here, for want of an answer that says so: it is still on
 * its way, or has got lost.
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
  // Of two with the same text, the one that is on its way, or was last, is more likely to have just arrived.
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

/** Another state of a written message, if it still waits to be sent. */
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
 * The server's copy takes the row of the one that was written here. No other one with the same words
 * may be taken for sent by it: a second "Yes!" would hide the first, which nobody has read.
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
 * Everything once: what is found to have arrived takes the place of what was written here. While an
 * answer is on its way, the copy stands for both.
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
