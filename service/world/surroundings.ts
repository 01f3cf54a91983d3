import { questions } from "../catalogue/questions";
import { dialogues, openers } from "../catalogue/talk";
import type { ActivityEntry, ActivityKind } from "./Activity";
import type { Random } from "./Random";
import { type Draft, noticeKinds } from "./Threads";
import { type Account, isAccount, type Member } from "./types";
import type { World } from "./World";

const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
const LONG_THREAD = 60;
const THREADS = 30;
const VIEWS = 37;

/** Those whom a new account finds around itself, each with one part to play. */
export interface Cast {
  superLikers: Member[];
  admirers: Member[];
  liked: Member[];
  matches: Member[];
  expiringMatch: Member;
  blocked: Member;
  hidden: Member;
  confidant: Member;
  oldFriend: Member;
  heldBack: Member;
  stranger: Member;
  archived: Member;
  favourite: Member;
  filteredOut: Member;
  others: Member[];
}

function assignParts(people: Member[]): Cast {
  const queue = [...people];
  const take = (count: number) => queue.splice(0, count);
  const takeOne = () => {
    const next = queue.shift();
    if (!next) throw new Error("The community is too small for an account's surroundings");
    return next;
  };
  return {
    superLikers: take(2),
    admirers: take(6),
    liked: take(4),
    matches: take(3),
    expiringMatch: takeOne(),
    blocked: takeOne(),
    hidden: takeOne(),
    confidant: takeOne(),
    oldFriend: takeOne(),
    heldBack: takeOne(),
    stranger: takeOne(),
    archived: takeOne(),
    favourite: takeOne(),
    filteredOut: takeOne(),
    others: queue,
  };
}

/** Writes a past conversation that ended `endedAgo` seconds ago; the other member speaks first. */
function talk(world: World, me: Account, other: Member, lines: string[], endedAgo: number): void {
  const end = world.clock.now() - endedAgo;
  lines.forEach((text, index) => {
    const [from, to] = index % 2 === 0 ? [other, me] : [me, other];
    world.threads.add(me, other, { text, from, to, at: end - (lines.length - 1 - index) * 240 });
  });
}

function readAll(world: World, me: Account, other: Member): void {
  const last = world.threads.last(me, other);
  if (last) world.threads.change(me, other, { readTo: last.id });
  world.threads.change(other, me, { readTo: last?.id ?? 0 });
}

/** One of each notice that a conversation can hold. */
function everyNotice(world: World, me: Account, other: Member): Draft[] {
  const photo = world.photos.avatar(me) ?? world.photos.avatar(other);
  const photoUrl = photo ? world.pictures.url(photo.picture) : "";
  const photoOptions = { photoID: String(photo?.id ?? 0), photoUrlMedium: photoUrl };
  const [question] = questions;
  const kinds: [number, string, Record<string, unknown>][] = [
    [1, "Unlocked the conversation", {}],
    [noticeKinds.askedForPhoto, "Asks for a photo of you", {}],
    [noticeKinds.photoComment, "Where is that?", { message: "Where is that?", ...photoOptions }],
    [noticeKinds.askedForProfile, "Would like to read more about you", {}],
    [noticeKinds.gift, "A gift for you", { gift: { id: "1" }, message: "For you!" }],
    [noticeKinds.photoUploaded, "Added a new photo", {}],
    [noticeKinds.photoLike, "Likes your photo", photoOptions],
    [noticeKinds.birthday, "Has a birthday today", { birthdayToday: false }],
    [44, "Asks you to confirm your profile", {}],
    [noticeKinds.hiReply, "Hi! I'll write more soon.", { message: "Hi! I'll write more soon." }],
    [noticeKinds.thanksReply, "Thank you!", { message: "Thank you!" }],
    [noticeKinds.messageBomb, "Who is out tonight?", { message: "Who is out tonight?" }],
    [
      noticeKinds.question,
      "Same here!",
      {
        question: { questionId: question?.id, question: question?.text, answers: {} },
        message: "Same here!",
      },
    ],
    [noticeKinds.sticker, "A sticker", { sticker: { id: 1, packId: 1 } }],
    [
      noticeKinds.clip,
      "A photo",
      {
        type: "photo",
        attachment: {
          type: "photo",
          attachmentId: "1",
          fromId: String(other.id),
          expiring: false,
          playCount: 0,
          reachedPlayLimit: false,
          thumbUrl: photoUrl,
          attachmentUrl: photoUrl,
          message: "",
        },
      },
    ],
    [noticeKinds.photoSuperLike, "Super-likes your photo", photoOptions],
  ];
  return kinds.map(([notice, text, options]) => ({ notice, text, options }));
}

function writeLongThread(world: World, me: Account, other: Member): void {
  const notices = everyNotice(world, me, other);
  const lines = Array.from({ length: 8 }, () => dialogues.flat()).flat();
  const words = lines.slice(0, LONG_THREAD - notices.length);
  const drafts = words.flatMap((text, index): Draft[] => {
    const notice = index % 2 === 1 ? notices[(index - 1) / 2] : undefined;
    return notice ? [{ text }, notice] : [{ text }];
  });
  const start = world.clock.now() - 12 * DAY_SECONDS;
  drafts.forEach((draft, index) => {
    const isMine = !draft.notice && words.indexOf(draft.text) % 2 === 1;
    const [from, to] = isMine ? [me, other] : [other, me];
    world.threads.add(me, other, { ...draft, from, to, at: start + index * 4 * HOUR_SECONDS });
  });
}

function makeThreads(world: World, me: Account, random: Random, cast: Cast): void {
  const { heldBack, stranger, favourite, archived, filteredOut, oldFriend, confidant } = cast;
  writeLongThread(world, me, oldFriend);
  readAll(world, me, oldFriend);

  talk(world, me, heldBack, [random.pick(openers)], 3 * HOUR_SECONDS);
  readAll(world, me, heldBack);
  const mine = { text: "Hello! I liked what you wrote about yourself.", from: me, to: heldBack };
  const held = world.threads.add(me, heldBack, { ...mine, at: world.clock.now() - 60 });
  held.heldUntil = world.clock.now() + 6 * HOUR_SECONDS;

  talk(world, me, stranger, ["Hi there!"], HOUR_SECONDS);
  world.threads.change(me, stranger, { hasWall: true });

  const past = [favourite, archived, filteredOut, confidant, ...cast.matches, ...cast.others];
  past.slice(0, THREADS - 5).forEach((other, index) => {
    const lines = index % 5 === 4 ? [random.pick(openers)] : random.pick(dialogues);
    talk(world, me, other, lines, (index + 1) * 5 * HOUR_SECONDS);
    const isUnread = index === 4 || index === 8 || index === 11;
    if (!isUnread) readAll(world, me, other);
  });
  world.threads.change(me, favourite, { isFavourite: true });
  world.threads.change(me, archived, { isArchived: true });
  world.threads.change(me, filteredOut, { isFilteredOut: true });

  welcomeByHelpdesk(world, me, 20 * DAY_SECONDS);
  readAll(world, me, world.helpdesk);
}

function makeRelations(world: World, me: Account, cast: Cast): void {
  const { relations } = world;
  const ago = (hours: number) => world.clock.now() - hours * HOUR_SECONDS;
  const like = (from: Member, to: Member, hours: number, isSuperLike = false) =>
    relations.record(from, to, { vote: "YES", votedAt: ago(hours), isSuperLike });

  cast.superLikers.forEach((other, index) => {
    like(other, me, 2 + index, true);
  });
  cast.admirers.forEach((other, index) => {
    like(other, me, 5 + index * 9);
  });
  cast.liked.forEach((other, index) => {
    like(me, other, 6 + index * 7);
  });
  for (const other of cast.matches) {
    like(me, other, 300);
    like(other, me, 290);
  }
  // Two of the seven days are left to write.
  like(me, cast.expiringMatch, 130);
  like(cast.expiringMatch, me, 5 * 24);
  const notice = { text: "You like each other", notice: noticeKinds.match, from: null, to: null };
  world.threads.add(me, cast.expiringMatch, { ...notice, at: ago(5 * 24) });

  relations.record(me, cast.blocked, { isBlocked: true });
  relations.record(me, cast.hidden, { isHidden: true });
  relations.record(me, cast.confidant, { givesPrivateAccess: true });
  relations.record(cast.oldFriend, me, { givesPrivateAccess: true });
}

function makeActivity(world: World, me: Account, cast: Cast): void {
  const visitors = [...cast.admirers, ...cast.superLikers, ...cast.liked, ...cast.others];
  visitors.slice(0, VIEWS).forEach((other, index) => {
    const visitedAt = world.clock.now() - (index + 1) * 7 * HOUR_SECONDS;
    world.relations.record(other, me, { visitedAt });
  });
  const [question] = questions;
  const mine = () => ({ photoId: me.avatarId });
  const kinds: [ActivityKind, ((from: Member) => Partial<ActivityEntry>)?][] = [
    ["photolike", mine],
    ["photocomment", mine],
    ["photosuperlike", mine],
    ["question", () => ({ questionId: question?.id ?? null })],
    ["gift"],
    ["askphoto"],
    ["askprofile"],
    ["askprivate"],
    ["newphoto", (from) => ({ photoId: from.avatarId })],
    ["givesprivate"],
    ["tip"],
  ];
  const generous = visitors.find(({ photos }) => photos.some(({ type }) => type === "PRIVATE"));
  if (generous) world.relations.record(generous, me, { givesPrivateAccess: true });
  const others: Partial<Record<ActivityKind, Member>> = {
    givesprivate: generous,
    tip: world.helpdesk,
  };
  kinds.forEach(([kind, about], index) => {
    const from = others[kind] ?? (visitors[index] as Member);
    const at = world.clock.now() - (index + 1) * 11 * HOUR_SECONDS;
    world.activity.add(me, { kind, from, at, ...about?.(from) });
  });
  // Two likes and three visits are news at the first login.
  me.lastSeen = {
    ACTIVITY_LIKES: world.clock.now() - 3.5 * HOUR_SECONDS,
    ACTIVITY_VIEWS: world.clock.now() - 22 * HOUR_SECONDS,
    ACTIVITY_MORE: world.clock.now() - 12 * HOUR_SECONDS,
  };
}

const community = (world: World) =>
  [...world.members.values()].filter(
    (each) => each.isListed && !each.isDeleted && !isAccount(each),
  );

function welcomeByHelpdesk(world: World, me: Account, ago: number): void {
  const text = "Welcome to Vandu! Write to us whenever something is unclear.";
  talk(world, me, world.helpdesk, [text], ago);
}

/** What a new member finds: a message of the help desk, and the first who are curious. */
export function welcome(world: World, me: Account): void {
  welcomeByHelpdesk(world, me, 0);
  const [admirer, ...visitors] = community(world).slice(me.id % 40, (me.id % 40) + 4) as [Member];
  const now = world.clock.now();
  world.relations.record(admirer, me, { vote: "YES", votedAt: now });
  for (const visitor of visitors) world.relations.record(visitor, me, { visitedAt: now });
}

/** Gives an account its past: likes, visits and conversations with the community. */
export function settleIn(world: World, me: Account, random: Random): Cast {
  const cast = assignParts(random.shuffle(community(world)));
  makeRelations(world, me, cast);
  makeThreads(world, me, random, cast);
  makeActivity(world, me, cast);
  return cast;
}
