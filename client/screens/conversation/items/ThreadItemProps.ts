import type { ConversationMessage } from "../../../model/conversations";
import type { Person } from "../../../model/members";
import { isOwn } from "../messageList";

/** What every item of a thread is given. Records don't change in place, so items can be `memo`. */
export interface ThreadItemProps {
  readonly threadItem: ConversationMessage;
  /** The other member. */
  readonly person: Person;
  readonly onPressAvatar: () => void;
}

export const sideOf = (message: ConversationMessage) => (isOwn(message) ? "Owner" : "Other");
