/*
 * Runs a whole world and checks it through the same calls that serve members: an act through
 * relations, threads, boosts or photos, then a look at the lists, rules, counters or records that
 * should follow from it. Each test gets a fresh world and two people in it, `me` with an account
 * and `other` without any history between them. Time passes only when a test advances the world's
 * clock, while the tests of answering members run their delays on Jest's fake timers. Two tests go
 * through accounts in bulk instead, to check that the made-up data agrees with itself.
 */
import { countersRecord } from "../answers/counters";
import { personRecord } from "../answers/people";
import { emailOf, scenarios } from "../scenarios";
import { createWorld } from "./createWorld";
import { type Account, isAccount, type Member } from "./members";
import { noticeKinds } from "./Threads";

const DAY_SECONDS = 86_400;
const addresses = {
  origin: "http://here",
  chat: "ws://here/chat",
  rooms: "http://rooms",
  shop: "http://shop",
};

let world: ReturnType<typeof createWorld>;
let me: Account;
/** Somebody whom the account has never met. */
let other: Member;

/**
 * Points `me` and `other` to another scenario within the same world, so a test can call it again
 * after the setup. The casts hide a missing result: if no candidate were without tokens and
 * messages, `other` would be undefined and the test would fail at its first use.
 */
const open = (scenario: string) => {
  me = world.accountWithEmail(emailOf(scenario)) as Account;
  other = world.discovery
    .candidates(me)
    .find(
      (each) => world.relations.tokens(me, each).length === 0 && !world.threads.last(me, each),
    ) as Member;
};

// Tests change votes, threads and the clock, so none may inherit the world of the one before.
beforeEach(() => {
  world = createWorld(addresses, "test", 1_800_000_000);
  open("member");
});
afterEach(() => world.stop());

test("each account has enough people, conversations and news, and counters that fit them", () => {
  for (const { name } of scenarios) {
    const account = world.accountWithEmail(emailOf(name)) as Account;
    const counters = countersRecord(world, account);
    if (account.isAlone) {
      // Somebody who is alone has nothing to count, and the lower bounds further down would fail
      // for them.
      expect(Object.values(counters).every((count) => count === 0)).toBe(true);
      continue;
    }
    expect(world.discovery.candidates(account).length).toBeGreaterThan(52);
    if (world.isNew(account)) {
      expect(counters).toMatchObject({ inboxBadge: 1, likesTab: 2, viewsTab: 3 });
      continue;
    }
    // Without a filter, `partners` counts archived and filtered-out threads too, but not the
    // secret ones that the account can't open.
    expect(world.threads.partners(account).length).toBeGreaterThanOrEqual(30);
    if (name === "unnoticed") {
      expect(counters).toMatchObject({ likesTab: 0, viewsTab: 0, moreTab: 0 });
      continue;
    }
    expect(world.activity.list(account, "ACTIVITY_VIEWS").length).toBeGreaterThan(30);
    expect(counters).toMatchObject({ likesMeTotal: 8, moreTab: expect.any(Number) });
    expect(counters.likesTab).toBeGreaterThan(0);
    expect(counters.viewsTab).toBeGreaterThan(0);
  }
});

test("each gift, comment and question in the activity is found in the conversation as well", () => {
  for (const account of world.accounts()) {
    for (const { kind, from, photoId } of world.activity.list(account, "ACTIVITY_MORE")) {
      const notices = world.threads.messages(account, from).map(({ notice }) => notice);
      // Kinds that aren't in this table give undefined, which `?? true` below lets pass. The two
      // photo kinds need only a photo, not a notice.
      const isThere = {
        gift: notices.includes(noticeKinds.gift),
        photocomment: notices.includes(noticeKinds.photoComment),
        question: notices.includes(noticeKinds.question),
        photolike: photoId !== null,
        photosuperlike: photoId !== null,
      }[kind as string];
      // The email and the kind stand on both sides only so that a failure shows which entry is
      // wrong.
      expect([account.email, kind, isThere ?? true]).toEqual([account.email, kind, true]);
    }
  }
});

test("two likes are a match, which expires unless somebody writes", () => {
  // True means that the like was accepted, not that there is a match: the tokens still show one
  // vote only.
  expect(world.relations.like(other, me)).toBe(true);
  expect(world.relations.tokens(me, other)).toEqual(["othervoteyes"]);
  world.relations.like(me, other);
  expect(personRecord(world, me, other)).toMatchObject({
    ismatch: true,
    islike: true,
    expiresdate: world.clock.now() + 7 * DAY_SECONDS,
  });
  expect(world.threads.last(me, other)?.notice).toBe(noticeKinds.match);
  // The notice of a match has no sender, so it counts as unread for both.
  expect([world.threads.unread(me, other), world.threads.unread(other, me)]).toEqual([1, 1]);

  // One day past the seven that the match had. Both votes stay, but they no longer make a match,
  // and a message dated day 8 doesn't revive it.
  world.clock.advance(8 * DAY_SECONDS);
  expect(world.relations.tokens(me, other)).toEqual(["ivoteyes", "othervoteyes"]);
  world.threads.send(me, other, { text: "Too late" });
  expect(world.relations.isMatch(me, other)).toBe(false);
});

test("a match lets a member write to people whom otherwise only premium members may write to first", () => {
  other.chatGate = "contactpopular";
  world.relations.like(me, other);
  expect(world.rules.chatAction(me, other)).toBe("profile.chat.unlimited.contactpopular");
  world.relations.like(other, me);
  expect(world.rules.chatAction(me, other)).toBe("profile.chat.default");
});

test("a match never expires once somebody has written", () => {
  world.relations.like(other, me);
  world.relations.like(me, other);
  world.threads.send(me, other, { text: "Hello" });
  world.clock.advance(30 * DAY_SECONDS);
  expect(personRecord(world, me, other)).toMatchObject({ ismatch: true, expiresdate: 0 });
});

test("after the last like of the day, the rules refuse further ones until the next day", () => {
  me.likeLimit = 1;
  const likeRule = () =>
    world.rules.towards(me, other).find(({ ruleId }) => ruleId === "profile.like")?.action;
  const before = world.rules.stateHash(me);
  // It must be somebody else than `other`, who has to stay without a vote for the refused like.
  const [another] = world.discovery.candidates(me).filter((each) => each !== other) as [Member];
  // Turning a dislike into a like is accepted and uses up the only like of the day.
  world.relations.dislike(me, another);
  expect(world.relations.like(me, another)).toBe(true);
  expect(world.relations.like(me, other)).toBe(false);
  expect(world.relations.tokens(me, other)).toEqual([]);
  expect(likeRule()).toBe("like.limit");
  expect(world.rules.stateHash(me)).not.toBe(before);
  world.clock.advance(DAY_SECONDS);
  expect(likeRule()).toBe("free");
});

test("every rule names an entry of the rule file: the client would allow everything else", () => {
  const file = world.rules.file();
  const members = [...world.members.values()];
  const rules = members
    .filter(isAccount)
    .flatMap((account) => [
      ...world.rules.own(account),
      ...members.slice(0, 100).flatMap((each) => world.rules.towards(account, each)),
    ]);
  // Comparing with an empty list, rather than counting, makes a failure print the rules without an
  // entry.
  expect(rules.filter(({ action }) => !file[action ?? ""])).toEqual([]);
});

test("a blocked member is gone from every list and comes back when unblocked", () => {
  world.relations.like(other, me);
  world.relations.visit(me, other);
  world.threads.send(other, me, { text: "Hello" });
  // A function, because the same three lists are read again after each change.
  const isSeen = () => [
    world.discovery.candidates(me).includes(other),
    world.threads.inbox(me).includes(other),
    world.activity.list(me, "ACTIVITY_LIKES").some(({ from }) => from === other),
  ];
  expect(isSeen()).toEqual([true, true, true]);
  // Blocking removes no data: the thread is kept and left out while the two can't meet, so
  // unblocking is enough to bring it back.
  world.relations.setBlocked(me, other, true);
  expect(isSeen()).toEqual([false, false, false]);
  expect(() => world.etiquette.checkCanWrite(me, other)).toThrow("603");
  world.relations.setBlocked(me, other, false);
  expect(isSeen()).toEqual([true, true, true]);
});

// One case for each way in which `isHeld` turns false. 60 seconds is exactly the hold time, and a
// message whose time equals the present is no longer held.
test.each([
  ["its time comes", () => world.clock.advance(60)],
  ["the writer likes the other", () => world.relations.like(me, other)],
  ["the writer gets premium", () => (me.premiumUntil = world.clock.now() + 1)],
])("a first message that is held back arrives when %s", (_, release) => {
  // This belongs to the receiver and is read while sending, so it has to be set first.
  other.holdsFirstMessages = true;
  world.threads.send(me, other, { text: "Hello" });
  expect(world.threads.held(me, other)?.text).toBe("Hello");
  expect(world.threads.messages(other, me)).toEqual([]);
  release();
  expect(world.threads.held(me, other)).toBeNull();
  expect(world.threads.unread(other, me)).toBeGreaterThan(0);
});

test("a deleted conversation is gone only for the member who deleted it, until somebody writes again", () => {
  const [partner] = world.threads.inbox(me) as [Member];
  const count = world.threads.messages(partner, me).length;
  world.threads.delete(me, partner);
  expect(world.threads.inbox(me)).not.toContain(partner);
  expect(world.threads.messages(partner, me)).toHaveLength(count);
  // Deleting only remembers the last id, so the newer message shows up without the old ones.
  world.threads.send(partner, me, { text: "Still there?" });
  expect(world.threads.messages(me, partner).map(({ text }) => text)).toEqual(["Still there?"]);
});

test("a made-up member reads a message, types and answers", () => {
  jest.useFakeTimers();
  try {
    other.manner = "answers";
    const frames: string[] = [];
    const socket = { send: (text: string) => frames.push(text), close: () => {} };
    world.chat.connect(me, socket, { lastMessageId: world.threads.lastIdOf(me), eventSequence: 0 });
    // Drops what connecting has sent. The array is emptied in place because the socket keeps
    // pushing to this one.
    frames.length = 0;
    world.threads.send(me, other, { text: "Hello" });
    // Sending alone gets no reaction here; this call is what makes the other member respond.
    world.partners.receive(me, other);
    jest.runAllTimers();
    const order = ["READ", "TYPING", "STOPTYPING"].map((action) =>
      frames.findIndex((text) => text.includes(`"${action}"`)),
    );
    // A missing frame has index -1, and [-1, 0, 1] would pass as sorted below.
    expect(order.every((at) => at >= 0)).toBe(true);
    expect(order).toEqual([...order].sort((a, b) => a - b));
    expect(world.threads.last(me, other)?.from).toBe(other);
  } finally {
    jest.useRealTimers();
  }
});

test("made-up members answer the same message with different words", () => {
  jest.useFakeTimers();
  try {
    const friends = world.discovery
      .candidates(me)
      .filter((each) => each.manner === "answers" && !world.threads.last(me, each))
      .slice(0, 3);
    for (const friend of friends) {
      world.threads.send(me, friend, { text: "Hello" });
      world.partners.receive(me, friend);
    }
    jest.runAllTimers();
    const answers = friends.map((friend) => world.threads.last(me, friend)?.text);
    // Three different answers and "Hello" make 4. A friend who stays silent leaves the member's
    // own "Hello" as the last message, and the set gets smaller.
    expect(new Set([...answers, "Hello"]).size).toBe(4);
  } finally {
    jest.useRealTimers();
  }
});

test("the moderators approve a photo some minutes after its member has come online", () => {
  open("photo-checked");
  const frames: string[] = [];
  const socket = { send: (text: string) => frames.push(text), close: () => {} };
  // A whole day offline must not bring the approval: the wait begins when the member connects.
  world.clock.advance(DAY_SECONDS);
  world.agenda.catchUp();
  expect(world.photos.isAvatarModerated(me)).toBe(true);
  world.chat.connect(me, socket, { lastMessageId: world.threads.lastIdOf(me), eventSequence: 0 });
  // The agenda runs once right after connecting and again 300 seconds later.
  for (const seconds of [0, 300]) {
    world.clock.advance(seconds);
    world.agenda.catchUp();
  }
  expect(world.photos.isAvatarModerated(me)).toBe(false);
  expect(frames.join()).toContain("PHOTO_UPLOADED");
});

test("a boost brings people who fit the member's filter, and whom they haven't voted on yet", () => {
  open("unnoticed");
  world.boosts.start(me);
  world.clock.advance(5 * 60);
  const viewers = world.boosts.viewers(me).map(({ member }) => member);
  // Without this the loop would pass on an empty list.
  expect(viewers.length).toBeGreaterThan(9);
  for (const viewer of viewers) {
    expect(world.discovery.fits(me, viewer)).toBe(true);
    expect(world.relations.of(me, viewer).vote).toBeNull();
  }
});
