/*
 * Decides from plain data what the conversation page shows, without drawing anything. `viewOf`
 * picks the state of the whole page; `bodyOf` picks what stands in its middle, from the newest
 * message, the chat rule and the contact wall; `barOf` builds on that body to pick the bar. The
 * checks run in order and the first that fits wins, so moving one changes the result.
 */
import { RuleId } from "../../controllers";
import type { Conversation } from "../../model/conversations";
import type { Rule } from "../../model/rules";
import type { ConversationState } from "./LiveConversation";

const MATCH = 5;
const INVITATION = 36;

type View = "error" | "notFound" | "loading" | "blocked" | "conversation";

/** What stands between the header and the bar: the messages, or a notice in their place. */
export type Body =
  | "thread"
  | "contactWall"
  | "match"
  | "unmatch"
  | "pushToChat"
  /** Writing first needs premium. */
  | "unlimitedTrigger";

type Bar = "send" | "pending" | "messageLimit" | null;

export function viewOf({
  hasError,
  conversationNotFound,
  conversation,
  user,
  settings,
  timeout,
}: ConversationState): View {
  if (hasError) {
    return "error";
  }
  if (conversationNotFound) {
    return "notFound";
  }
  // Compared with null and not just tested for truth, since `false` is a finished answer: no
  // timeout.
  if (!conversation || !user || !settings || timeout === null) {
    return "loading";
  }
  return timeout && !conversation.otherUser?.isHelpdesk ? "blocked" : "conversation";
}

/** What has to come before the member may write to the other one. */
export const chatRuleOf = ({ otherUser }: Conversation): Rule | null =>
  otherUser?.rules?.find(({ ruleId }) => ruleId === RuleId.ID_PROFILE_CHAT) ?? null;

/** For a thread in which nothing stands yet, by what the rule leads to. */
function emptyBody(rule: Rule): Body {
  const { action } = rule;
  if (action === "profile.chat.default") {
    return "pushToChat";
  }
  // The action may be absent, hence `?.`. It then ends as "thread", with an error in the console,
  // just as an unknown action does.
  if (action === "profile.chat.chatlimitreached" || action?.startsWith("profile.chat.unlimited.")) {
    return "unlimitedTrigger";
  }
  if (action !== "profile.chat.uploadphoto") {
    console.error(`no screen of unlimited trigger, rule[${rule.ruleId}/${action}]`);
  }
  return "thread";
}

export function bodyOf(conversation: Conversation): Body {
  const { messages, otherUser, contactWall } = conversation;
  // The last of the list counts as the newest, so the messages have to be in order of time. A
  // missing or empty list gives undefined.
  const newest = messages?.at(-1);
  const rule = chatRuleOf(conversation);
  if (!newest && rule && !otherUser?.isHelpdesk) {
    return emptyBody(rule);
  }
  if (newest?.notificationType === INVITATION) {
    return "pushToChat";
  }
  if (newest?.notificationType === MATCH) {
    // Written as "not above 0", so that a missing member, a missing date and 0 all count as a
    // match without an end.
    if (!((otherUser?.expiresdate ?? 0) > 0)) {
      return "thread";
    }
    return newest.options?.expired === true ? "unmatch" : "match";
  }
  return contactWall ? "contactWall" : "thread";
}

export function barOf(conversation: Conversation): Bar {
  const body = bodyOf(conversation);
  // Comes before the check for a held message: where the body takes the place of writing, there is
  // no bar even if a message is held.
  if (body === "contactWall" || body === "unlimitedTrigger") {
    return null;
  }
  if (conversation.delayedMessageData?.locked) {
    return "pending";
  }
  return conversation.messageLimitReached ? "messageLimit" : "send";
}
