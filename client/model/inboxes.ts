import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { MessageType } from "./conversations";
import { listOf, untyped, type ValueOf } from "./fieldTypes";
import { Person } from "./members";
import { Promo } from "./promos";

export const InboxFilter = enumeration("InboxFilter", [
  "ALL",
  "ONLINE",
  "UNREAD",
  "MATCHES",
  "FAVOURITES",
  "ARCHIVED",
  "UNANSWERED",
  "OTHER",
]);
export type InboxFilter = ValueOf<typeof InboxFilter>;

/** One conversation, told by its last message. */
export class InboxThread extends record("InboxThread", () => ({
  /** The id of the other member. */
  threadid: Number,
  /** Unix seconds. */
  date: String,
  unread: Boolean,
  canreply: Boolean,
  /** The message is highlighted. */
  premium: Boolean,
  replied: Boolean,
  isPending: Boolean,
  isHiReply: Boolean,
  isThanksReply: Boolean,
  otheruser: Person,
  message: String,
  isFavorite: Boolean,
  type: MessageType,
  notificationType: Number,
})) {}

/** A page of the inbox, built on the device from an `InboxResponse`. */
export class Inbox extends record("Inbox", () => ({
  hasMoreConversations: Boolean,
  threads: listOf(InboxThread),
  promos: listOf(Promo),
})) {}

export class InboxResponse extends record("InboxResponse", () => ({
  hasMoreConversations: Boolean,
  /** A mixed list: an `InboxThread`, or a list of `promos` where `type` is "PROMO". */
  inbox: untyped(),
})) {}

export class InboxOpenConversationResponse extends record("InboxOpenConversationResponse", () => ({
  hasRemovedConversation: Boolean,
  hasArchivedConversation: Boolean,
  hasFavoredUser: Boolean,
  hasSendMessage: Boolean,
})) {}
