/*
 * Tests reading and sending messages against the test service, together with the caches that a
 * message makes stale. Conversations are found by a word written in them, and `service.callsOf`
 * shows which reads still reach the server. The last tests cover sending that fails: an answer
 * lost on its way and a message that the server refuses.
 */
import { ConversationModule } from "./ConversationModule";
import { dropAfterMessage } from "./cache/dropAfterMessage";
import { InboxModule } from "./InboxModule";
import { PersonModule } from "./PersonModule";
import { QaModule } from "./QaModule";
import { RuleModule } from "./RuleModule";
import { serviceForTests } from "./TestService";

const service = serviceForTests();

/** The id of the conversation in which these words were written. */
async function threadWith(words: string): Promise<number> {
  // If nothing is found, the result is NaN and not an error.
  const [thread] = (await InboxModule.searchInbox(words)) ?? [];
  return Number(thread?.threadid);
}

test("a long conversation can be read back to its first message, and only the newest page is stored", async () => {
  const threadid = await threadWith("accordion");
  const newest = await ConversationModule.getConversation(threadid);
  const ids = newest?.messages?.map(({ messageId }) => Number(messageId)) ?? [];
  let pages = 1;
  // Each round asks for what lies before the smallest id so far, until a page is empty. That empty
  // page is counted too, so more than 3 pages means at least three with messages.
  for (let isEmpty = false; !isEmpty; pages += 1) {
    const older = await ConversationModule.getConversation(threadid, Math.min(...ids));
    const olderIds = older?.messages?.map(({ messageId }) => Number(messageId)) ?? [];
    ids.unshift(...olderIds);
    isEmpty = olderIds.length === 0;
  }
  expect(pages).toBeGreaterThan(3);
  // Equal only if no id came twice and the pages join in ascending order.
  expect(ids).toEqual([...new Set(ids)].sort((a, b) => a - b));
  // Pages before the newest are requested without a cache entry, so they can't overwrite it.
  expect(await ConversationModule.getConversationFromCache(threadid)).toEqual(newest);
});

test("after a message, the conversation, the inbox and the profile are read again", async () => {
  const threadid = await threadWith("accordion");
  const readAll = async () => {
    await ConversationModule.getConversation(threadid);
    await InboxModule.get("ALL");
    await InboxModule.get("FAVOURITES");
    await PersonModule.get(threadid);
  };
  // The inbox appears twice because its two lists are read separately.
  const reads = ["Messages.getConversation", "messages.getInbox", "messages.getInbox"];
  await readAll();
  expect(await service.callsOf(readAll)).toEqual([]);
  await ConversationModule.send(threadid, "Hello again");
  expect(await service.callsOf(readAll)).toEqual([...reads, "user.getprofile"]);
  // Every `callsOf(readAll)` also fills the caches again, so each of these steps starts with
  // stored answers and must drop them itself.
  await dropAfterMessage(threadid);
  expect(await service.callsOf(readAll)).toEqual([...reads, "user.getprofile"]);
  const answers = await QaModule.getQuestionsForUserWithFilter(threadid, 0, 1, null);
  await QaModule.commentOnQuestion(threadid, answers?.questions?.[0]?.questionId ?? 0, "Me too");
  expect(await service.callsOf(readAll)).toEqual([...reads, "user.getprofile"]);
});

test("a member can answer without premium once the other one has written", async () => {
  const fromId = 127;
  const ruleForWriting = async () => {
    const rules = await RuleModule.get(fromId);
    return rules?.find(({ ruleId }) => ruleId === "profile.chat")?.action;
  };
  expect(await ruleForWriting()).toMatch("profile.chat.unlimited");
  await service.control("/message", { email: "member@demo.example", fromId, text: "Hello" });
  // The message was written on the side of the service, so the app has to be told to drop what it
  // stored.
  await dropAfterMessage(fromId);
  expect(await ruleForWriting()).toBe("profile.chat.default");
});

test.each(["drop", "brokenJson", "noAnswer"] as const)(
  "a message whose answer is lost by %p arrives only once",
  async (kind) => {
    const threadid = await threadWith("accordion");
    await service.fail("Messages.send", { kind });
    await expect(ConversationModule.send(threadid, "Only once")).rejects.toThrow();
    // Forced, because a failed `send` doesn't run its `onSuccess` and so drops nothing from the
    // cache.
    const conversation = await ConversationModule.getConversation(threadid, undefined, true);
    const words = conversation?.messages?.map(({ message }) => message);
    // Exactly one: the message did arrive although `send` threw, and it wasn't sent a second time.
    expect(words?.filter((message) => message === "Only once")).toHaveLength(1);
  },
);

test("a refused message doesn't change the stored conversation", async () => {
  const threadid = await threadWith("accordion");
  const conversation = await ConversationModule.getConversation(threadid);
  await service.fail("Messages.send", { kind: "code", code: 608 });
  await expect(ConversationModule.send(threadid, "Hello")).rejects.toMatchObject({
    code: "ERROR_MESSAGE_NOTALLOWEDTOSEND",
  });
  // `dropAfterMessage` runs only after a success, so the stored conversation outlasts the refusal.
  expect(await ConversationModule.getConversationFromCache(threadid)).toEqual(conversation);
});
