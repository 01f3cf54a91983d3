import { isSame } from "../../core/isSame";
import type { BaseModel } from "../../model/BaseModel";
import type { ConversationMessage } from "../../model/conversations";
import { optionsOf } from "../../model/noticeOptions";

/** In the order in which the server has taken them. Neither a list nor a message changes in place. */
export type Messages = readonly ConversationMessage[];

/** The server's numbers grow with time. */
export const numberOf = (message: ConversationMessage | undefined): number =>
  Number(message?.messageId) || 0;

export const newestOf = (messages: Messages): number => numberOf(messages.at(-1));

/** The thread has the id of the other member. */
export const isOwn = ({ fromId, threadId }: ConversationMessage): boolean => fromId !== threadId;

/** What the news tell over what was known. The same record where they tell nothing new. */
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

/** What could be seen once stays closed, also while the server hasn't heard that it was seen. */
const keepClosed = (known: ConversationMessage, news: ConversationMessage) =>
  isUsedUp(known) ? { ...news, options: known.options } : news;

/** Each message stands there once, whatever brought it, and however often. */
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
  /** From this number on the list is shown; 0 for the beginning of the conversation itself. */
  readonly beginning: number;
  /** Up to this number nothing is missing. Of what came live after it, something may be. */
  readonly completeTo: number;
}

/**
 * Lays the newest page over what is known. `arrived` holds the ids of what came since the page was
 * asked for: what else the page lacks was taken back. The list begins anew with a page that doesn't
 * reach down to what is known: otherwise those in between would be missing for good.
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
