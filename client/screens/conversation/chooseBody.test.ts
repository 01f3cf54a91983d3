/*
 * Checks which body and which bar a conversation gets, from plain model objects and without
 * drawing a page. The helpers fill in a conversation, and the tables then vary the rule for chats,
 * the newest message and the limits. Texts are compared in their translated form, so the
 * translations have to be started first.
 */
import { TranslationHelper } from "../../core/texts/TranslationHelper";
import {
  Conversation,
  ConversationContactWall,
  ConversationDelayedMessage,
  ConversationIcebreaker,
  ConversationMessage,
} from "../../model/conversations";
import { Person, User } from "../../model/members";
import { Rule } from "../../model/rules";
import { chooseBar, chooseBody } from "./chooseBody";

beforeAll(() => TranslationHelper.start());

const user = Object.assign(new User(), { gender: "MALE" });
const contactWall = new ConversationContactWall();

const message = (fields: Partial<ConversationMessage> = {}) =>
  Object.assign(new ConversationMessage(), fields);

/**
 * The given fields come last and so win over the name, the gender and even the rules.
 */
const withRule = (action: string, fields: Partial<Person> = {}) => {
  const rules = [Object.assign(new Rule(), { ruleId: "profile.chat", action })];
  return Object.assign(new Person(), { firstName: "Ann", gender: "FEMALE", rules, ...fields });
};

/**
 * Without messages of its own a case is an empty conversation, in which the rule decides. The bar
 * is chosen for the body just found, so each case tests the two as a pair.
 */
function choose(fields: Partial<Conversation>) {
  const conversation = Object.assign(new Conversation(), { messages: [], ...fields });
  const body = chooseBody(conversation, user);
  return { body, bar: chooseBar(conversation, body) };
}

test.each<[string, string, Partial<Person>]>([
  ["Ann just joined Vandu.", "newuser", {}],
  ["You are not matched yet... Like Ann", "agematch", {}],
  ["You are not matched yet... Like Ann", "onewaymatch", {}],
  ["You are not matched yet... Wait until she", "onewaymatch", { islike: true }],
  ["You are not matched yet... Wait until she", "gendermatch", { islike: true }],
  ["Ann received a lot of messages", "contactpopular", {}],
  ["You've reached your chat limit for the last 24 hours. But", "contactmorepeople", {}],
])("an empty thread says why the first message needs premium: %s", (words, reason, fields) => {
  const otherUser = withRule(`profile.chat.unlimited.${reason}`, fields);
  const { body, bar } = choose({ otherUser });
  // For another kind of body the expression is false, and the check fails. Title and description
  // are joined because some of the expected words run from one into the other.
  expect(body.kind === "premium" && `${body.title} ${body.description}`).toContain(words);
  expect(bar).toBe("none");
});

const MATCH = { notificationType: 5 };
/**
 * Only the sign counts: 9 lets a match show its notice, while a person without the date gets the
 * plain thread.
 */
const expiring = Object.assign(new Person(), { expiresdate: 9 });
const pushToChat = Object.assign(new ConversationIcebreaker(), { pushToChat: true });

// Some rows set two things at once to pin down which one wins: the help desk over its premium
// rule, a match over the contact wall, and a held back message over the limit.
test.each<[string, string, string, Partial<Conversation>]>([
  ["pushToChat", "send", "an empty thread", { otherUser: withRule("profile.chat.default") }],
  [
    "thread",
    "send",
    "an empty thread with the help desk",
    { otherUser: withRule("profile.chat.unlimited.newuser", { isHelpdesk: true }) },
  ],
  ["thread", "send", "photo first", { otherUser: withRule("profile.chat.uploadphoto") }],
  ["thread", "send", "messages", { messages: [message()] }],
  ["contactWall", "none", "a stranger's first words", { messages: [message()], contactWall }],
  ["pushToChat", "send", "an invitation", { messages: [message({ notificationType: 36 })] }],
  ["match", "send", "a match", { messages: [message(MATCH)], otherUser: expiring, contactWall }],
  [
    "unmatch",
    "send",
    "a lost match",
    { messages: [message({ ...MATCH, options: { expired: true } })], otherUser: expiring },
  ],
  [
    "thread",
    "send",
    "a match that stays",
    { messages: [message(MATCH)], otherUser: new Person(), contactWall },
  ],
  [
    "thread",
    "pending",
    "a message that is held back, at the limit",
    {
      messages: [message()],
      messageLimitReached: true,
      delayedMessageData: Object.assign(new ConversationDelayedMessage(), { locked: true }),
    },
  ],
  ["thread", "messageLimit", "the limit", { messages: [message()], messageLimitReached: true }],
])('the page shows "%s" above the bar "%s" for %s', (kind, bar, _, fields) => {
  expect(choose(fields)).toMatchObject({ body: { kind }, bar });
});

test("an icebreaker says whether it is an invitation", () => {
  // No icebreaker data at all still has to give false, not undefined.
  const otherUser = withRule("profile.chat.default");
  expect(choose({ otherUser }).body).toMatchObject({ pushToChat: false });
  expect(choose({ otherUser, icebreakerData: pushToChat }).body).toMatchObject({
    pushToChat: true,
  });
});

test("an unknown rule is logged, and the messages are shown", () => {
  // Silences the expected log and counts it.
  const error = jest.spyOn(console, "error").mockImplementation();
  expect(choose({ otherUser: withRule("unheard.of") }).body.kind).toBe("thread");
  expect(error).toHaveBeenCalledTimes(1);
  error.mockRestore();
});
