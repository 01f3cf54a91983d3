/*
 * Decides from a conversation's data what fills the middle of its page, and then which bar belongs
 * below. With messages the newest one is judged; without them the rule for chats leads to the
 * thread, a suggestion to write, or a premium notice from a table of reasons. The bar depends on
 * the body, so that has to be chosen first, for the same conversation.
 */
import { Translation } from "../../core/texts/Translation";
import type { Conversation } from "../../model/conversations";
import type { Person, User } from "../../model/members";
import { NoticeType } from "../../model/NoticeType";
import { chatRuleOf } from "./LiveConversation";

/** The middle of the page: the messages, or a notice in their place. */
export type Body =
  | { readonly kind: "thread" | "match" | "unmatch" | "contactWall" }
  /** Suggests to write the first message. */
  | { readonly kind: "pushToChat"; readonly pushToChat: boolean }
  /** Only premium members may write first. */
  | { readonly kind: "premium"; readonly title: string; readonly description: string };

export type Bar = "none" | "pending" | "messageLimit" | "send";

const THREAD: Body = { kind: "thread" };

/**
 * `title` and `description` are the values to fill in, not the texts. The reason picks both texts:
 * "popular" reads `messages.notificationscreen_contact_popular_title` and its `_description`.
 */
const premium = (reason: string, title: object, description: object): Body => ({
  kind: "premium",
  title: Translation.get(`messages.notificationscreen_contact_${reason}_title`, title),
  description: Translation.get(
    `messages.notificationscreen_contact_${reason}_description`,
    description,
  ),
});

type Reason = (other: Person, user: User | null) => Body;

/**
 * Shared by four rules. With `islike` set the text asks for patience, otherwise it suggests a
 * like.
 */
const notMatched: Reason = (toUser) => {
  const { firstName } = toUser;
  return toUser.islike
    ? premium("one_way_match", { firstName }, { toUser })
    : premium("no_like", { firstName }, { firstName, toUser });
};

/** Why the first message needs premium, by the action of the rule for chats. */
const reasons: ReadonlyMap<string | null, Reason> = new Map<string, Reason>([
  [
    "profile.chat.unlimited.newuser",
    (user) => {
      const { firstName, gender } = user;
      return premium("just_joined", { firstName, user }, { firstName, gender });
    },
  ],
  ["profile.chat.unlimited.agematch", notMatched],
  ["profile.chat.unlimited.locationmatch", notMatched],
  ["profile.chat.unlimited.gendermatch", notMatched],
  ["profile.chat.unlimited.onewaymatch", notMatched],
  [
    "profile.chat.unlimited.contactpopular",
    ({ firstName, gender }) => premium("popular", { firstName, gender }, { gender }),
  ],
  [
    "profile.chat.unlimited.contactmorepeople",
    ({ firstName }, user) => premium("contactmore", { gender: user?.gender }, { firstName }),
  ],
  ["profile.chat.chatlimitreached", ({ gender }) => premium("chatlimitreached", {}, { gender })],
]);

function emptyBody(conversation: Conversation, other: Person, user: User | null): Body {
  const rule = chatRuleOf(conversation);
  // Has to come before the table: the help desk can be written to even under a rule such as
  // newuser, which has a premium notice there.
  if (!rule || other.isHelpdesk || rule.action === "profile.chat.uploadphoto") {
    return THREAD;
  }
  if (rule.action === "profile.chat.default") {
    const pushToChat = conversation.icebreakerData?.pushToChat === true;
    return { kind: "pushToChat", pushToChat };
  }
  // An action that is null or not in the table finds nothing. It is logged, and the member can
  // still write.
  const reason = reasons.get(rule.action);
  if (!reason) {
    console.error(`no screen of unlimited trigger, rule[${rule.ruleId}/${rule.action}]`);
    return THREAD;
  }
  return reason(other, user);
}

/** The newest message decides. In an empty conversation the rule for chats does. */
export function chooseBody(conversation: Conversation, user: User | null): Body {
  const { messages, otherUser, contactWall } = conversation;
  // Relies on messages being in order, newest last. A missing list counts as an empty one.
  const newest = messages?.at(-1);
  if (!newest) {
    return otherUser ? emptyBody(conversation, otherUser, user) : THREAD;
  }
  if (newest.notificationType === NoticeType.INVITATION) {
    return { kind: "pushToChat", pushToChat: true };
  }
  if (newest.notificationType === NoticeType.MATCH) {
    // A match without a positive date has no notice. Returning here also keeps the contact wall
    // away from it.
    if (!otherUser?.expiresdate || otherUser.expiresdate < 0) {
      return THREAD;
    }
    return { kind: newest.options?.expired === true ? "unmatch" : "match" };
  }
  return contactWall ? { kind: "contactWall" } : THREAD;
}

/** What stands at the foot of the page, below that body. */
export function chooseBar(conversation: Conversation, { kind }: Body): Bar {
  if (kind === "premium" || kind === "contactWall") {
    return "none";
  }
  // Asked before the limit: a conversation that has both a locked message and a reached limit
  // shows "pending".
  if (conversation.delayedMessageData?.locked) {
    return "pending";
  }
  return conversation.messageLimitReached ? "messageLimit" : "send";
}
