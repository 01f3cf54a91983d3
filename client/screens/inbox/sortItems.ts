import type { InboxThread } from "../../model/inboxes";

type Precedes = (one: InboxThread, other: InboxThread) => boolean;

/**
 * The first rule that puts one of two threads before the other decides. Flags that the server
 * hasn't told decide nothing.
 */
const RULES: readonly Precedes[] = [
  (one, other) =>
    one.unread === true &&
    one.otheruser?.isHelpdesk === true &&
    (other.otheruser?.isHelpdesk === false || other.unread === false),
  (one, other) =>
    one.unread === true &&
    one.premium === true &&
    (other.premium === false || other.unread === false),
  (one, other) => Number(one.date) > Number(other.date),
];

function compare(one: InboxThread, other: InboxThread): number {
  for (const precedes of RULES) {
    const [isFirst, isLast] = [precedes(one, other), precedes(other, one)];
    if (isFirst !== isLast) {
      return isFirst ? -1 : 1;
    }
  }
  return 0;
}

/** The help desk and highlighted messages come first until they are read, then the latest. */
export const sortItems = (threads: readonly InboxThread[]): readonly InboxThread[] =>
  [...threads].sort(compare);
