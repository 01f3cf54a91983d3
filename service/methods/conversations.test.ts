/*
 * Tests messaging end to end, with clients that call a real service over the network. One service
 * runs for all the tests, so they share its world and its clock, and a test that moves the clock
 * moves it for those after it. Each test joins members of its own, which keeps their conversations
 * apart. The helpers wrap the calls that several tests need, and `listen` adds the socket on which
 * a member hears news.
 */
import WebSocket from "ws";
import { callControl } from "../control/callControl";
import type * as Records from "../records";
import { type RunningService, startService } from "../startService";
import { TestClient } from "../TestClient";

let service: RunningService;

beforeAll(async () => {
  service = await startService({ port: 0, controlPort: 0, quiet: true, now: 1_800_000_000 });
});
afterAll(() => service.stop());

async function join(scenario?: string): Promise<{ client: TestClient; id: number }> {
  const client = new TestClient(service);
  return { client, id: await client.join(scenario) };
}

const inbox = async (client: TestClient, filter = {}): Promise<Records.InboxThread[]> => {
  const answer = await client.call("messages.getInbox", { limit: 100, ...filter });
  // Entries of other types are dropped, so the counts and positions checked below refer to
  // ordinary conversations only.
  return answer.inbox.filter(({ type }: Records.InboxThread) => type === "MESSAGE");
};
const conversation = (client: TestClient, threadid: number, startfrommessageid?: string) =>
  client.call("Messages.getConversation", { threadid, startfrommessageid });
const send = (client: TestClient, receiver: number, message: string) =>
  client.call("Messages.send", { receiver, message, premium: false, ishelpdeskreply: false });
/**
 * Takes the first hit. Without one, reading `threadid` of undefined throws, which fails the test
 * at once.
 */
const idOf = async (client: TestClient, name: string): Promise<number> =>
  (await client.call("Messages.searchInbox", { search: name, limit: 1 }))[0].threadid;

/** Opens the socket of a member, and collects what it hears. */
async function listen(client: TestClient): Promise<string[]> {
  const { server, lastmessageid, eventsequenceid } = await client.call("messages.getChatServer");
  // The socket starts from the positions that the server has just named, so it hears what comes
  // after them. `%7C` is the encoded form of `|`.
  const socket = new WebSocket(`${server}&chat=${lastmessageid}%7C0&event=${eventsequenceid}`);
  const frames: string[] = [];
  // The handler is set before waiting for the socket to open, since a frame that arrived before
  // there was a listener would be lost.
  socket.on("message", (data) => frames.push(String(data)));
  await new Promise((resolve) => socket.on("open", resolve));
  return frames;
}

test("a message reaches both inboxes, the counters and the sockets", async () => {
  const { client: emma, id: emmaId } = await join();
  const { client: daniel, id: danielId } = await join();
  await send(emma, danielId, "Hello!");
  await send(daniel, emmaId, "Hello yourself!");
  // Emma reads the thread before the badge is noted. The next message then turns it from read to
  // unread, which is the rise by one that is checked below.
  await emma.call("Messages.markAsRead", { threadid: danielId });
  const heard = await listen(emma);
  const told = await listen(daniel);
  const before = (await emma.call("counters.get")).inboxBadge;

  await daniel.call("Messages.setTypingState", { threadid: emmaId, typing: true });
  const { message } = await send(daniel, emmaId, "Are you in town?");
  // The same message belongs to thread `emmaId` for Daniel and to thread `danielId` for Emma,
  // because a thread goes by the id of the other member.
  expect(message).toMatchObject({ fromId: danielId, toId: emmaId, threadId: emmaId });

  const [mine] = await inbox(emma, { onlyunread: true });
  expect(mine).toMatchObject({ threadid: danielId, unread: true, message: "Are you in town?" });
  expect((await inbox(daniel))[0]).toMatchObject({ threadid: emmaId, unread: false });
  expect((await emma.call("counters.get")).inboxBadge).toBe(before + 1);
  expect((await conversation(daniel, emmaId)).otherUnread).toBe(1);

  const { messages } = await conversation(emma, danielId);
  expect(messages.at(-1)).toMatchObject({ messageId: message.messageId, threadId: danielId });
  await emma.call("Messages.markAsRead", { threadid: danielId });
  expect((await emma.call("counters.get")).inboxBadge).toBe(before);
  expect((await conversation(daniel, emmaId)).otherUnread).toBe(0);

  // Frames travel apart from the answers to calls, so one more round trip goes by before they are
  // examined.
  await emma.call("messages.getChatServer");
  // Joins all the frames and picks out three action names in the order heard. Other actions don't
  // match, and later matches are cut off by the slice.
  const inOrder = heard.join().match(/"(TYPING|MESSAGE|COUNTER_CHANGE)"/g);
  expect(inOrder?.slice(0, 3)).toEqual(['"TYPING"', '"MESSAGE"', '"COUNTER_CHANGE"']);
  expect(told.join()).toContain(`"messageId":"${message.messageId}"`);
  expect(told.join()).toContain(`{"action":"READ","fromId":${emmaId}}`);
});

test.each([
  ["photo.like", "Likes your photo", "You like their photo", false],
  ["photo.superlike", "Super Likes your photo", "You Super Like their photo", true],
])(
  "%s is told to both members in fitting words, and highlighted if it was paid for",
  async (like, ...facts) => {
    // In the row of `photo.like`, Daniel must find "Likes your photo" and Emma "You like their
    // photo", both with `premium` false. The one who likes and the one who is liked read different
    // texts in their own threads.
    const [received, sent, premium] = facts;
    const { client: emma, id: emmaId } = await join();
    const { client: daniel, id: danielId } = await join();
    const { avatar } = await daniel.call("user.self");
    await emma.call(like, { photoid: avatar.photoId });
    for (const [client, threadid, message] of [
      [emma, danielId, sent],
      [daniel, emmaId, received],
    ] as const) {
      const found = await client.call("Messages.searchInbox", { search: message, limit: 1 });
      expect(found).toMatchObject([{ threadid, message, premium }]);
      const { messages } = await conversation(client, threadid);
      // An array in `toMatchObject` must also agree in length, so this proves that the like left
      // exactly one message in the thread.
      expect(messages).toMatchObject([{ message, isPremium: premium }]);
    }
  },
);

test("the pages of a long conversation hold each message once, in order", async () => {
  const { client: emma } = await join();
  const threadid = await idOf(emma, "accordion");
  const pages: Records.ConversationMessage[][] = [];
  let before: string | undefined;
  // Walks from the newest page to the oldest. The first message of a page is the start for the
  // next call, and an empty page leaves `before` undefined, which ends the loop. `unshift` puts
  // each older page in front, so that the flattened list should ascend.
  do {
    const { messages } = await conversation(emma, threadid, before);
    pages.unshift(messages);
    before = messages[0]?.messageId;
  } while (before);
  expect(pages.length).toBeGreaterThan(3);
  const ids = pages.flat().map(({ messageId }) => Number(messageId));
  // Catches both faults at once: ids 3, 4, 4 would be compared with 3, 4, and ids 4, 3 with 3, 4.
  expect(ids).toEqual([...new Set(ids)].sort((a, b) => a - b));
  expect(ids.length).toBeGreaterThanOrEqual(60);
});

test("the next page of the inbox leaves out the conversations that the caller already has", async () => {
  const { client: emma } = await join();
  const all = (await inbox(emma)).map(({ threadid }) => threadid);
  const first = await emma.call("messages.getInbox", { excludeusers: [], limit: 25 });
  expect(first.hasMoreConversations).toBe(true);
  // Paging works by naming the threads already known, not by an offset. The first 25 stand for the
  // page that the client holds, and the answer must go on with the 26th.
  const known = all.slice(0, 25);
  const rest = await emma.call("messages.getInbox", { excludeusers: known, limit: 25 });
  expect(rest.hasMoreConversations).toBe(false);
  expect((await inbox(emma, { excludeusers: known })).map(({ threadid }) => threadid)).toEqual(
    all.slice(25),
  );
});

test("every filter of the inbox finds something, and a new message brings an archived conversation back", async () => {
  const { client: emma, id: emmaId } = await join();
  const { client: daniel, id: danielId } = await join();
  await send(daniel, emmaId, "Hello!");
  for (const filter of [
    "onlyonline",
    "onlyunread",
    "onlymatches",
    "onlyfavorites",
    "onlyarchived",
    "onlyunanswered",
    "onlyfilteredout",
  ]) {
    // The name of the filter is part of both sides, so a failure tells which filter came back
    // empty.
    expect([filter, (await inbox(emma, { [filter]: true })).length > 0]).toEqual([filter, true]);
  }
  await emma.call("Messages.archiveMultiple", { threadids: [danielId] });
  const ids = async (filter = {}) => (await inbox(emma, filter)).map(({ threadid }) => threadid);
  expect(await ids()).not.toContain(danielId);
  expect(await ids({ onlyarchived: true })).toContain(danielId);
  // Nobody takes the thread out of the archive: the new message alone must bring it back into the
  // plain inbox.
  await send(daniel, emmaId, "Did you see this?");
  expect(await ids()).toContain(danielId);
});

test("a stranger can send two messages, and then has to wait for an answer", async () => {
  const { client: vera, id: veraId } = await join();
  const { client: robin, id: robinId } = await join();
  expect((await send(robin, veraId, "Hello!")).messageLimitReached).toBe(false);
  // The second message is still sent, but its answer already reports the limit. Only the third is
  // refused, with 608.
  expect((await send(robin, veraId, "Nice garden!")).messageLimitReached).toBe(true);
  await expect(send(robin, veraId, "Hello?")).rejects.toMatchObject({ code: 608 });
  expect((await conversation(robin, veraId)).messageLimitReached).toBe(true);
  // One answer from Vera lifts the limit, so Robin's next message no longer reports it.
  await send(vera, robinId, "Thank you!");
  expect((await send(robin, veraId, "What grows there?")).messageLimitReached).toBe(false);
});

test("with the contact wall, a member decides about a stranger first, and a second no ends the conversation", async () => {
  const { client: emma, id: emmaId } = await join();
  const { client: robin, id: robinId } = await join("vip");
  await emma.call("Settings.saveFirstContactWall", { enabled: true });
  await emma.call("Settings.saveHiReply", { enabled: true, message: "Tell me more!" });

  await send(robin, emmaId, "Hi");
  const { contactWall } = await conversation(emma, robinId);
  expect(contactWall).toMatchObject({ type: "MESSAGE", messagesCombined: "Hi" });
  // Robin receives Emma's prepared reply although she hasn't written anything herself.
  expect((await conversation(robin, emmaId)).messages.at(-1).message).toBe("Tell me more!");
  await emma.call("Messages.contactWallNotInterested", { threadid: robinId });
  await send(robin, emmaId, "I like sailing.");
  // The first no deleted the thread, so the wall shows the new message alone and not "Hi" as well.
  expect((await conversation(emma, robinId)).contactWall.messagesCombined).toBe("I like sailing.");
  await emma.call("Messages.contactWallNotInterested", { threadid: robinId });
  // Robin's message goes through without an error, so he isn't told of the second no. For Emma he
  // is now hidden: opening the thread is refused with 603 and the inbox leaves him out.
  await send(robin, emmaId, "And you?");
  await expect(conversation(emma, robinId)).rejects.toMatchObject({ code: 603 });
  expect((await inbox(emma)).map(({ threadid }) => threadid)).not.toContain(robinId);
});

test("while a first message is held back, its writer can't send another, until a like lets it go", async () => {
  const { client: emma } = await join();
  // The held conversation is one that Emma has from the start. If there were none, `threadid`
  // would be undefined and the next call would fail.
  const [held] = (await inbox(emma)).filter(({ isPending }) => isPending);
  const threadid = held?.threadid as number;
  const { delayedMessageData } = await conversation(emma, threadid);
  expect(delayedMessageData).toMatchObject({ locked: true, unlockWithLike: true });
  await expect(send(emma, threadid, "Still there?")).rejects.toMatchObject({ code: 608 });
  await emma.call("Messages.voteToUnlockConversation", { threadid });
  expect(await conversation(emma, threadid)).not.toHaveProperty("delayedMessageData");
});

/**
 * Only as much of a GIF as its header needs: the signature, then the width of 20 at byte 6 and the
 * height of 10 at byte 8, both little-endian. The remaining bytes stay zero.
 */
const gif = () => {
  const bytes = Buffer.alloc(64);
  bytes.write("GIF89a");
  bytes.writeUInt16LE(20, 6);
  bytes.writeUInt16LE(10, 8);
  return new Blob([bytes]);
};

test("a photo that may be seen once can be opened once, and only by its receiver", async () => {
  const { client: emma, id: emmaId } = await join();
  const { client: daniel, id: danielId } = await join();
  await send(daniel, emmaId, "What are you doing?");
  const share = { toId: danielId, expiring: true, message: "Only for you" };
  // Neither blob carries a type of its own, so only the content sets this one apart from the GIF
  // that is accepted below.
  const noPhoto = emma.call("clip.uploadPhoto", share, new Blob(["<svg onload=alert(1)>"]));
  await expect(noPhoto).rejects.toMatchObject({ code: 851 });
  await emma.call("clip.uploadPhoto", share, gif());

  // Reads the conversation anew on each call, because `playCount` and `reachedPlayLimit` change
  // once the photo has been seen.
  const last = async () => (await conversation(daniel, emmaId)).messages.at(-1).options.attachment;
  const { attachmentId, reachedPlayLimit, thumbUrl } = await last();
  expect(reachedPlayLimit).toBe(false);
  const { client: stranger } = await join();
  await expect(stranger.call("clip.getPhoto", { attachmentId })).resolves.toEqual({
    success: false,
  });
  const { clip } = await daniel.call("clip.getPhoto", { attachmentId });
  // Takes the file name without its ending, such as "abc" from ".../abc.gif". The address of the
  // thumbnail must not give away that of the whole photo, since Daniel gets it without opening the
  // photo.
  expect(thumbUrl).not.toContain(clip.attachmentUrl.split("/").at(-1).split(".")[0]);
  expect((await fetch(clip.attachmentUrl)).status).toBe(200);

  await daniel.call("clip.setPhotoSeen", { attachmentId });
  expect(await last()).toMatchObject({ playCount: 1, reachedPlayLimit: true });
  await expect(daniel.call("clip.getPhoto", { attachmentId })).resolves.toEqual({ success: false });
  // The address that answered 200 before must stop working too, or the photo could be opened again
  // without the method.
  expect((await fetch(clip.attachmentUrl)).status).toBe(404);
});

test("a message bomb is checked by moderators before it reaches anybody", async () => {
  const { client: emma } = await join();
  await emma.call("payment.createCreditsOrder", { pricepointid: 2 });
  await emma.call("payment.verifyIosPayment", { receipt: "r", orderId: "", transactionId: "1" });
  const bomb = { trigger: "messagebomb", message: "Who shows me the best bench in town?" };
  const launch = () => emma.call("Messages.sendMessageBomb", { ...bomb, custom: 1 });
  expect(await launch()).toMatchObject({ state: 23, status: "MODERATING" });
  // A second launch is turned down while the first is still being checked.
  expect(await launch()).toMatchObject({ state: 27, success: false });
  const sent = async () =>
    (await emma.call("Messages.searchInbox", { search: bomb.message, limit: 30 })).length;
  expect(await sent()).toBe(0);
  await callControl(service, "clock", { advance: 600 });
  expect(await sent()).toBe(3);
  // The wait runs from the launch and not from the delivery: of 43,200 seconds, the 600 that the
  // clock was advanced are gone, which leaves 42,600.
  expect(await launch()).toMatchObject({ state: 28, messageBombTimeLeft: 12 * 3600 - 600 });
});

// The last column is how many conversations the inbox gains through premium: three if the secret
// messages were kept, none if they were deleted first.
test.each([
  ["can be read with premium", false, 3],
  ["are gone once the member has deleted them unread", true, 0],
])("secret messages %s", async (_, isDeleted, found) => {
  const { client: robin } = await join("alert-secret-messages");
  // Taken before anything is deleted or paid for. The secret conversations aren't among these, so
  // that they show up later as a surplus.
  const count = (await inbox(robin)).length;
  if (isDeleted) {
    await robin.call("messages.deleteSecretMessages");
  }
  const { orderid } = await robin.call("payment.createDiamondOrder", { pricepointid: 5 });
  const paid = { receipt: "r", orderId: orderid, transactionId: orderid };
  await robin.call("payment.verifyIosPayment", paid);
  // What premium has opened is secret no more, and stays.
  await robin.call("messages.deleteSecretMessages");
  expect(await inbox(robin)).toHaveLength(count + found);
});
