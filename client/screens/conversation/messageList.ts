import { isSame } from "../../core/isSame";
import type { BaseModel } from "../../model/BaseModel";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";

/**
 * In the order in which the server has taken them. Lists and messages are never changed in place.
 */
export type Messages = readonly ConversationMessage[];

/** A message's id as a number. The server's numbers grow with time. */
export const numberOf = (message: ConversationMessage | undefined): number =>
  Number(message?.messageId) || 0;

export const newestOf = (messages: Messages): number => numberOf(messages.at(-1));

/** A thread's id is the id of the other member. */
export const isOwn = ({ fromId, threadId }: ConversationMessage): boolean => fromId !== threadId;

/**
 * The known record with what the new one tells. If that is nothing new, the same record comes back.
 */
export function overlay<Model extends BaseModel>(known: Model, news: Partial<Model>): Model {
  const told = Object.entries(news).filter(([, value]) => value !== null && value !== undefined);
  const merged = Object.assign(known.clone(), Object.fromEntries(told));
  return isSame(known, merged) ? known : merged;
}

/** Where the first message stands that has this number or a higher one. */
export function placeOf(messages: Messages, number: number): number {
  let [from, to] = [0, messages.length];
  while (from < to) {
    const middle = (from + to) >> 1;
    if (numberOf(messages[middle]) < number) {
      from = middle + 1;
    } else {
      to = middle;
    }
  }
  return from;
}

const isUsedUp = (message: ConversationMessage) =>
  optionsOf(message).attachment?.reachedPlayLimit === true;

/**
 * A photo that the member has seen as often as they may stays closed, also while the server hasn't
 * heard of it.
 */
const keepClosed = (known: ConversationMessage, news: ConversationMessage) =>
  isUsedUp(known) ? { ...news, options: known.options } : news;

/** Adds new messages to the known ones. A message that comes twice stands there once. */
export function addMessages(known: Messages, news: Messages): Messages {
  const all = [...known];
  for (const message of news) {
    const place = placeOf(all, numberOf(message));
    const same = all[place];
    if (same && numberOf(same) === numberOf(message)) {
      all[place] = overlay(same, keepClosed(same, message));
    } else {
      all.splice(place, 0, message);
    }
  }
  const isUnchanged = all.length === known.length && all.every((each, at) => each === known[at]);
  return isUnchanged ? known : all;
}

interface Known {
  readonly messages: Messages;
  /** The list is shown from this number on; 0 for the beginning of the conversation itself. */
  readonly beginning: number;
  /**
   * Up to this number no message is missing. After it some may be: the chat server tells nothing
   * while the line is down.
   */
  readonly completeTo: number;
}

/**
 * Merges the newest page into what is known. A message that the page ought to hold, but lacks, was
 * taken back, unless `arrived` says that it came after the page was asked for. The list begins anew
 * with a page that doesn't reach down to what is known: otherwise the messages in between would be
 * missing for good.
 */
export function mergeNewestPage(
  { messages, beginning, completeTo }: Known,
  page: Messages,
  arrived: ReadonlySet<string | null>,
): Known {
  const fresh = addMessages([], page);
  const [oldest, newest] = [numberOf(fresh[0]), newestOf(fresh)];
  const isJoined = fresh.length > 0 && oldest <= completeTo;
  const ids = new Set(fresh.map(({ messageId }) => messageId));
  const isOutside = (number: number) => number < oldest || number > newest;
  const kept = messages.filter(
    (message) =>
      ids.has(message.messageId) ||
      arrived.has(message.messageId) ||
      (fresh.length > 0 && isOutside(numberOf(message))),
  );
  const isWhole = kept.length === messages.length;
  return {
    messages: addMessages(isWhole ? messages : kept, fresh),
    beginning: isJoined ? beginning : oldest,
    completeTo: newest,
  };
}
