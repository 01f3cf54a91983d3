import { enumeration } from "./BaseEnum";
import { localOnly, record } from "./BaseModel";
import { listOf, untyped, type ValueOf } from "./fieldTypes";
import { Person } from "./members";

export const MessageType = enumeration("MessageType", [
  "MESSAGE",
  "NOTIFICATION",
  "TICKET",
  "GIFT",
]);
export type MessageType = ValueOf<typeof MessageType>;

export class ConversationMessage extends record(
  "ConversationMessage",
  () => ({
    /** Unix seconds. */
    date: String,
    message: String,
    /** Digits that grow with time. */
    messageId: String,
    fromId: Number,
    toId: Number,
    /** The id of the other member. */
    threadId: Number,
    type: MessageType,
    /** A `NoticeType`; 0 for a written message. */
    notificationType: Number,
    /** Depends on `notificationType`; `optionsOf` reads it. */
    options: untyped<Record<string, unknown>>(),
    /** The message is highlighted. */
    isPremium: Boolean,
    isPending: Boolean,
    isSending: Boolean,
  }),
  localOnly<{
    /** Time of writing in milliseconds: keeps the row when the server's copy arrives. */
    messageFakeId: string;
    isSent: boolean;
    isRead: boolean;
    isFirstInGroup: boolean;
    isLastInGroup: boolean;
  }>(),
) {}

/** A message that the server holds back. */
export class ConversationDelayedMessage extends record("ConversationDelayedMessage", () => ({
  locked: Boolean,
  /** Unix seconds at which it goes out. */
  time: String,
  timeLeft: Number,
  type: MessageType,
  isReply: Boolean,
  /** A like of the other member sends it at once. */
  unlockWithLike: Boolean,
  hiddenUserId: String,
})) {}

/** First messages of a stranger, which wait for an answer. */
export class ConversationContactWall extends record("ConversationContactWall", () => ({
  wall: String,
  /** A `MessageType`. */
  type: String,
  messagesCombined: String,
  notification: ConversationMessage,
  /** Unix seconds. */
  lastMessageTime: String,
  autoHideUsers: Boolean,
})) {}

export class ConversationIcebreaker extends record("ConversationIcebreaker", () => ({
  pushToChat: Boolean,
  /** Contains markup. */
  header: String,
  /** Contains markup. */
  subheader: String,
})) {}

export class Conversation extends record("Conversation", () => ({
  messages: listOf(ConversationMessage),
  myUnread: Number,
  /** Messages of the signed-in member that the other one has not read. */
  otherUnread: Number,
  createdAt: String,
  lastSentAt: String,
  lastMessageId: String,
  messageLimitReached: Boolean,
  otherUser: Person,
  clipsOnboarding: Boolean,
  clipsEnabled: Boolean,
  isFavorite: Boolean,
  delayedMessageData: ConversationDelayedMessage,
  contactWall: ConversationContactWall,
  icebreakerData: ConversationIcebreaker,
  isArchived: Boolean,
})) {}

export class ConversationToggleFavouriteResponse extends record(
  "ConversationToggleFavouriteResponse",
  () => ({
    success: Boolean,
    isFavorite: Boolean,
  }),
) {}

export class SendMessageResponse extends record("SendMessageResponse", () => ({
  success: Boolean,
  message: ConversationMessage,
  messageLimitReached: Boolean,
  delayedMessageData: ConversationDelayedMessage,
  clipsEnabled: Boolean,
  clipsOnboarding: Boolean,
  likedExpiredMatch: Boolean,
})) {}

export class SocialProfileOpenConversationResponse extends record(
  "SocialProfileOpenConversationResponse",
  () => ({
    hasRemovedConversation: Boolean,
    hasArchivedConversation: Boolean,
    hasFavoredUser: Boolean,
    hasSendMessage: Boolean,
  }),
) {}

/** Where the chat server is, and where to go on listening. */
export class ZorrinServer extends record("ZorrinServer", () => ({
  /** The address, which ends with the first values of its query. */
  server: String,
  chatsequenceid: Number,
  lastmessageid: Number,
  eventsequenceid: Number,
  url: String,
  uid: Number,
  sig: String,
})) {}

/** A message as the chat server brings it. */
export class ZorrinNewMessage extends record("ZorrinNewMessage", () => ({
  clipsEnabled: Boolean,
  clipsOnboarding: Boolean,
  /** Set on the device, from `dateadd`. */
  date: String,
  /** Unix seconds. */
  dateadd: String,
  fromId: Number,
  message: String,
  messageId: String,
  newEntry: Boolean,
  newMessage: Boolean,
  notificationType: Number,
  options: untyped<Record<string, unknown>>(),
  /** The message is highlighted. */
  premium: Boolean,
  /** The id of the other member; set on the device. */
  threadId: Number,
  toId: Number,
  type: MessageType,
})) {}
