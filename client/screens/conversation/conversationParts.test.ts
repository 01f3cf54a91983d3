/*
 * Pins down, as tables, what the conversation page shows for a given state: `viewOf` for the page
 * as a whole, `bodyOf` and `barOf` for its middle and its foot. The helpers build small model
 * objects in which a row names just the facts that matter to it. Some rows set two facts at once,
 * to show which of them wins.
 */
import { Conversation, ConversationContactWall } from "../../model/conversations";
import { Settings } from "../../model/memberSettings";
import { Person, Timeout, User } from "../../model/members";
import { Rule } from "../../model/rules";
import { barOf, bodyOf, viewOf } from "./conversationParts";
import type { ConversationState } from "./LiveConversation";
import { message } from "./messageFixture";

/**
 * Takes the last part of the action: "default" becomes "profile.chat.default". The facts are
 * spread after the rules, so a row could replace those too.
 */
const withRule = (action: string, facts: Partial<Person> = {}) => {
  const rule = Object.assign(new Rule(), {
    ruleId: "profile.chat",
    action: `profile.chat.${action}`,
  });
  return Object.assign(new Person(), { rules: [rule], ...facts });
};
/**
 * Has one message unless the facts say otherwise. They are assigned last, so `messages: []` makes
 * the thread empty.
 */
const talk = (otherUser: Person, facts: Partial<Conversation> = {}) =>
  Object.assign(new Conversation(), { messages: [message(1)], otherUser, ...facts });
/**
 * Carries a contact wall on purpose: `matched(0)` still has to give "thread", which shows that a
 * match is judged before the wall is looked at.
 */
const matched = (expiresdate: number, options: object | null = null) =>
  talk(withRule("default", { expiresdate }), {
    messages: [message(1, { notificationType: 5, options: options as Record<string, unknown> })],
    contactWall: new ConversationContactWall(),
  });
/**
 * `barOf` reads nothing but `locked`, so the cast spares the other fields.
 */
const held = Object.assign({ locked: true }) as Conversation["delayedMessageData"];

// The unknown action "handstand" makes `bodyOf` write to the console, which would clutter the
// output of a passing test.
beforeEach(() => {
  jest.spyOn(console, "error").mockImplementation();
});
afterEach(() => jest.restoreAllMocks());

// A row holds its name, the conversation, the expected body and the expected bar. "a held message"
// has reached the message limit as well, and so proves that "pending" goes before "messageLimit".
test.each<[string, Conversation, string, string | null]>([
  ["messages", talk(withRule("unlimited.newuser")), "thread", "send"],
  ["nothing yet", talk(withRule("default"), { messages: [] }), "pushToChat", "send"],
  [
    "nothing yet, premium needed",
    talk(withRule("unlimited.agematch"), { messages: [] }),
    "unlimitedTrigger",
    null,
  ],
  [
    "nothing yet, no messages left",
    talk(withRule("chatlimitreached"), { messages: [] }),
    "unlimitedTrigger",
    null,
  ],
  [
    "nothing yet, a photo needed",
    talk(withRule("uploadphoto"), { messages: [] }),
    "thread",
    "send",
  ],
  [
    "nothing yet, a rule of tomorrow",
    talk(withRule("handstand"), { messages: [] }),
    "thread",
    "send",
  ],
  [
    "an empty help desk",
    talk(withRule("unlimited.newuser", { isHelpdesk: true }), { messages: [] }),
    "thread",
    "send",
  ],
  [
    "an invitation",
    talk(new Person(), { messages: [message(1, { notificationType: 36 })] }),
    "pushToChat",
    "send",
  ],
  ["a match", matched(1), "match", "send"],
  ["a match that is over", matched(1, { expired: true }), "unmatch", "send"],
  ["a match that never ends", matched(0), "thread", "send"],
  [
    "a wall",
    talk(new Person(), { contactWall: new ConversationContactWall() }),
    "contactWall",
    null,
  ],
  [
    "a held message",
    talk(new Person(), { delayedMessageData: held, messageLimitReached: true }),
    "thread",
    "pending",
  ],
  [
    "an answer awaited",
    talk(new Person(), { messageLimitReached: true }),
    "thread",
    "messageLimit",
  ],
])("%s", (_case, conversation, body, bar) => {
  // Checked as a pair because `barOf` starts from the body: a wall or a trigger leaves no bar.
  expect([bodyOf(conversation), barOf(conversation)]).toEqual([body, bar]);
});

// The failed load is also marked as not found, and the missing member also has a null
// conversation. These rows fix the order of the checks: error, then not found, then loading.
test.each<[string, Partial<ConversationState>, string]>([
  ["all is there", {}, "conversation"],
  ["a load has failed", { hasError: true, conversationNotFound: true }, "error"],
  ["the other member has gone", { conversationNotFound: true, conversation: null }, "notFound"],
  ["the messages are on their way", { conversation: null }, "loading"],
  ["the settings are on their way", { settings: null }, "loading"],
  ["the moderators haven't been asked", { timeout: null }, "loading"],
  ["the moderators say no", { timeout: new Timeout() }, "blocked"],
  [
    "the help desk is asked why",
    { timeout: new Timeout(), conversation: talk(withRule("default", { isHelpdesk: true })) },
    "conversation",
  ],
])("when %s", (_when, facts, view) => {
  // Starts with everything loaded, and the facts of the row overwrite that. `timeout: false` means
  // that the answer has come and is no, while null means that there is no answer yet.
  const state = {
    conversation: talk(new Person()),
    user: new User(),
    settings: new Settings(),
    timeout: false,
    hasError: false,
    conversationNotFound: false,
    ...facts,
  } as ConversationState;
  expect(viewOf(state)).toBe(view);
});
