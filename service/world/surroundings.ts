/*
 * Surrounds an account with people from the community, in one of two ways. settleIn gives it a
 * whole past: it shuffles the community, hands out the parts of a Cast, and then writes relations,
 * conversations and activity for these same people. welcome is for a new member and does much
 * less, with a few likes and visits now and two more events put on the agenda. The hours in
 * makeRelations and makeActivity belong together, because the times of last seeing set at the end
 * decide which likes and visits are still news.
 */
import { openers } from "../catalogue/talk";
import type { ActivityKind } from "./Activity";
import { type Account, isAccount, type Member } from "./members";
import { leaveActivity } from "./pastActivity";
import { makeThreads, welcomeByHelpdesk } from "./pastTalks";
import { Random } from "./Random";
import { noticeKinds } from "./Threads";
import type { World } from "./World";

const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
const VIEWS = 37;
const FIRST_VISITORS = 3;
const LIKE_AFTER_SECONDS = 120;
const HELLO_AFTER_SECONDS = 240;
/** The past activity has one entry of each kind, the latest first. */
const kinds: ActivityKind[] = [
  "photolike",
  "photocomment",
  "photosuperlike",
  "question",
  "gift",
  "askphoto",
  "askprofile",
  "askprivate",
  "newphoto",
  "givesprivate",
  "tip",
];

/** The people around a new account, each of whom has one part to play. */
export interface Cast {
  superLikers: Member[];
  admirers: Member[];
  liked: Member[];
  matches: Member[];
  expiringMatch: Member;
  lostMatch: Member;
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

/**
 * Hands out people from the front of a copy, so nobody gets two parts and the caller's list stays
 * whole. The parts take 26 people: 15 in groups and 11 single ones. With fewer, a group may come
 * out short, but then takeOne finds the queue empty and throws. Whoever is left goes to others,
 * which may be empty.
 */
function assignParts(people: Member[]): Cast {
  const queue = [...people];
  const take = (count: number) => queue.splice(0, count);
  const takeOne = () => {
    const next = queue.shift();
    if (!next) {
      throw new Error("The community is too small for an account's surroundings");
    }
    return next;
  };
  return {
    superLikers: take(2),
    admirers: take(6),
    liked: take(4),
    matches: take(3),
    expiringMatch: takeOne(),
    lostMatch: takeOne(),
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

function makeRelations(world: World, me: Account, cast: Cast): void {
  const { relations } = world;
  const ago = (hours: number) => world.clock.now() - hours * HOUR_SECONDS;
  const like = (from: Member, to: Member, hours: number, isSuperLike = false) =>
    relations.record(from, to, { vote: "YES", votedAt: ago(hours), isSuperLike });

  cast.superLikers.forEach((other, index) => {
    // Two and three hours ago, both later than the 3.5 hours at which makeActivity sets the last
    // look at the likes. The admirers below start at 5 hours and so count as seen.
    like(other, me, 2 + index, true);
  });
  cast.admirers.forEach((other, index) => {
    like(other, me, 5 + index * 9);
  });
  cast.liked.forEach((other, index) => {
    like(me, other, 6 + index * 7);
  });
  for (const other of [...cast.matches, cast.oldFriend]) {
    // They wrote within the week, or the match would have ended.
    like(me, other, 150);
    like(other, me, 140);
  }
  // One match has two of the seven days left to write, for the other it is too late.
  for (const [other, days] of [
    [cast.expiringMatch, 5],
    [cast.lostMatch, 8],
  ] as const) {
    // My like comes ten hours before the answer, so the match dates from the second one: 120 hours
    // ago for five days, 192 for eight. The notice in the thread carries that same time.
    like(me, other, days * 24 + 10);
    like(other, me, days * 24);
    const notice = { notice: noticeKinds.match, from: null, to: null };
    world.threads.add(me, other, { ...notice, at: ago(days * 24) });
  }

  relations.record(me, cast.blocked, { isBlocked: true });
  relations.record(me, cast.hidden, { isHidden: true });
  relations.record(me, cast.confidant, { givesPrivateAccess: true });
  relations.record(cast.oldFriend, me, { givesPrivateAccess: true });
}

function makeActivity(world: World, me: Account, cast: Cast): void {
  const visitors = [...cast.admirers, ...cast.superLikers, ...cast.liked, ...cast.others];
  visitors.slice(0, VIEWS).forEach((other, index) => {
    // Visits lie 7, 14, 21, 28 hours back and so on. With the last look at 22 hours, the first
    // three are new.
    const visitedAt = world.clock.now() - (index + 1) * 7 * HOUR_SECONDS;
    world.relations.record(other, me, { visitedAt });
  });
  // Giving access to private photos needs somebody who has one. If no visitor does, no access is
  // recorded.
  const generous = visitors.find(({ photos }) => photos.some(({ type }) => type === "PRIVATE"));
  if (generous) {
    world.relations.record(generous, me, { givesPrivateAccess: true });
  }
  const others: Partial<Record<ActivityKind, Member>> = {
    givesprivate: generous,
    tip: world.helpdesk,
  };
  kinds.forEach((kind, index) => {
    // The index can't run past the end: admirers, super likers and liked make 12 visitors even
    // without others, and there are 11 kinds.
    const from = others[kind] ?? (visitors[index] as Member);
    leaveActivity(world, me, from, kind, (index + 1) * 11 * HOUR_SECONDS);
  });
  // Two likes and three visits are news at the first login.
  me.lastSeen = {
    ACTIVITY_LIKES: world.clock.now() - 3.5 * HOUR_SECONDS,
    ACTIVITY_VIEWS: world.clock.now() - 22 * HOUR_SECONDS,
    ACTIVITY_MORE: world.clock.now() - 12 * HOUR_SECONDS,
  };
}

/**
 * Accounts are left out, so the parts in somebody's past go to members without an account of their
 * own.
 */
const community = (world: World) =>
  [...world.members.values()].filter(
    (each) => each.isListed && !each.isDeleted && !isAccount(each),
  );

/**
 * Gives a new member a message of the help desk and the first likes and visits. More follow in a
 * while.
 */
export function welcome(world: World, me: Account): void {
  const { relations, threads, discovery, agenda, clock } = world;
  welcomeByHelpdesk(world, me, 0);
  const friendly = discovery
    .candidates(me)
    .filter((other) => !isAccount(other) && other.manner === "answers" && other.avatarId !== null);
  // The seed is built from the member's id, so the same candidates in the same order give the same
  // choice. At least four are needed, as the first four names are used without a check; visitors
  // may be fewer than three.
  const [first, second, third, writer, ...visitors] = new Random(`welcome ${me.id}`).shuffle(
    friendly,
  ) as [Member, Member, Member, Member, ...Member[]];
  const now = clock.now();
  for (const admirer of [first, second]) {
    relations.record(admirer, me, { vote: "YES", votedAt: now });
  }
  for (const visitor of visitors.slice(0, FIRST_VISITORS)) {
    relations.record(visitor, me, { visitedAt: now });
  }
  agenda.at(now + LIKE_AFTER_SECONDS, () => relations.like(third, me));
  // Both conditions are asked when the time comes, not now: within these four minutes the two may
  // have exchanged words already or may no longer be able to meet.
  agenda.at(now + HELLO_AFTER_SECONDS, () => {
    if (!threads.hasWords(writer, me) && relations.canMeet(writer, me)) {
      threads.send(writer, me, { text: openers[0] as string });
    }
  });
}

/** Gives an account its past: likes, visits and conversations with the community. */
export function settleIn(world: World, me: Account, random: Random): Cast {
  // Comes before anything is written, so a community that is too small throws without leaving half
  // a past behind. The shuffle and makeThreads draw from the same random source, so changing their
  // order changes the outcome for a given seed.
  const cast = assignParts(random.shuffle(community(world)));
  makeRelations(world, me, cast);
  makeThreads(world, me, random, cast);
  makeActivity(world, me, cast);
  const curious = world.clock.now() - 2 * DAY_SECONDS;
  world.questionRequests
    .unanswered(me)
    .slice(0, 2)
    .forEach((question, index) => {
      // At most two questions are asked, and the cast has three matches, so there is one for each
      // index.
      world.questionRequests.receive(me, cast.matches[index] as Member, question, curious);
    });
  world.addressBooks.setFriends(me, [cast.confidant, cast.favourite]);
  return cast;
}
