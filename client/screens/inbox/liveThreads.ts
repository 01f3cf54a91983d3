import type { ZorrinNewMessage } from "../../model/conversations";
import { type InboxFilter, InboxThread } from "../../model/inboxes";
import { NoticeType } from "../../model/NoticeType";

type Fields = Partial<InboxThread>;

/** What a new message changes in its thread. What it doesn't tell stays as it was. */
function fieldsOf(message: ZorrinNewMessage, ownId: number | null): Fields {
  const { threadId, date, premium, message: text, type, notificationType, fromId } = message;
  const isTheirs = ownId !== null && fromId !== ownId;
  const told = { threadid: threadId, date, premium, message: text, type, notificationType };
  return {
    ...Object.fromEntries(Object.entries(told).filter(([, value]) => value !== null)),
    unread: isTheirs,
    // The clock of a held message stood for the member's own last one. This one is newer.
    ...(isTheirs ? { isPending: false } : {}),
  };
}

/** The thread with a new last message. A late message that is older changes nothing. */
export function withMessage(
  thread: InboxThread,
  message: ZorrinNewMessage,
  ownId: number | null,
): InboxThread {
  return Number(message.date) < Number(thread.date)
    ? thread
    : Object.assign(thread.clone(), fieldsOf(message, ownId));
}

/** Makes a thread for a message whose conversation isn't listed yet. */
export const threadOf = (
  message: ZorrinNewMessage,
  ownId: number | null,
  otheruser: InboxThread["otheruser"],
): InboxThread => Object.assign(new InboxThread(), fieldsOf(message, ownId), { otheruser });

/** Whether a thread that isn't listed yet belongs under the filter. */
export function shouldAddToInbox(thread: InboxThread, filter: InboxFilter): boolean {
  const { otheruser, unread, isFavorite } = thread;
  switch (filter) {
    case "ONLINE":
      return otheruser?.isOnline === true;
    case "UNREAD":
    // After the member's own message a thread is neither unread nor unanswered.
    case "UNANSWERED":
      return unread === true;
    case "MATCHES":
      return otheruser?.ismatch === true;
    case "FAVOURITES":
      return isFavorite === true;
    case "ARCHIVED":
      return false;
    default:
      return true;
  }
}

/** Whether a new message shows in the inbox. Some notices leave the thread as it was. */
export function isVisible(
  { type, notificationType, replied }: InboxThread,
  { options, fromId }: ZorrinNewMessage,
  ownId: number | null,
): boolean {
  if (type !== "NOTIFICATION") {
    return true;
  }
  switch (notificationType) {
    case NoticeType.INVITATION:
      return false;
    case NoticeType.MATCH:
      return options?.expired !== true && !(ownId !== null && fromId === ownId);
    case NoticeType.ASKS_FOR_PRIVATE_PHOTOS:
    case NoticeType.ASKS_FOR_PICTURE:
      return replied !== true;
    default:
      return true;
  }
}
