import { crowdNames, crowdTexts } from "../catalogue/crowd";
import { jobs } from "../catalogue/jobs";
import { men, women } from "../catalogue/people";
import { places } from "../catalogue/places";
import type { ActivityKind } from "./Activity";
import { portraitPhotos, randomAnswers, randomDetails } from "./community";
import type { Account, Member } from "./members";
import { bornAtAge, newMember } from "./newMembers";
import { Pictures, type PortraitSet } from "./Pictures";
import { leaveActivity } from "./pastActivity";
import { makeTalks } from "./pastTalks";
import { Random } from "./Random";
import { noticeKinds } from "./Threads";
import type { World } from "./World";

const HOUR_SECONDS = 3600;
const DAY_SECONDS = 86_400;
const MATCH_HOURS = 7 * 24;
/** The talks reach back through almost two years. */
const TALK_STEP_HOURS = 1.5;
const PEOPLE = 10_500;
/**
 * Far above the ids of all other members, so that the ids of photos, which follow from them, don't
 * meet either.
 */
const FIRST_ID = 100_001;
/** Many profiles share their details and answers: making them up for each would take a second. */
const CHARACTERS = 100;
const YEARS_FROM_PORTRAIT = 4;

const LIKED = 340;
const ACTIVE_MATCHES = 150;
const EXPIRING_MATCHES = 70;
const ADMIRERS = 2_000;
const LIKES_PER_SUPER_LIKE = 15;
const VISITORS = 700;
const BLOCKED = 45;
const CONFIDANTS = 60;
/** Enough for 10,000 in the inbox itself, beside those that are archived or filtered out. */
const TALKS = 10_250;
const ACTIVITIES = 80;

const activityKinds: ActivityKind[] = ["photolike", "newphoto", "askprofile", "gift", "askphoto"];

function aboutOneself(random: Random): string {
  const texts = [crowdTexts.pastimes, crowdTexts.wishes].map((list) => random.pick(list));
  return texts.filter(() => random.chance(0.75)).join(" ");
}

/** Most people live near by. */
function randomPlace(random: Random): number {
  const isNear = random.chance(0.7);
  return random.pick(places.filter(({ iso }) => ["NL", "BE"].includes(iso) === isNear)).id;
}

function makePeople(world: World): Member[] {
  const now = world.clock.now();
  const random = new Random("crowd");
  const characters = Array.from({ length: CHARACTERS }, () => ({
    details: randomDetails(random, random.pick(jobs).title),
    answers: randomAnswers(random, random.whole(4, 30)),
  }));
  const looks = (["FEMALE", "MALE"] as const).map((gender) => ({
    gender,
    sketches: gender === "FEMALE" ? women : men,
    portraits: Pictures.portraitsOf(gender),
  }));
  return Array.from({ length: PEOPLE }, (_, index) => {
    const id = FIRST_ID + index;
    const { gender, sketches, portraits } = random.pick(looks);
    const face = random.whole(0, sketches.length - 1);
    const age =
      (sketches[face]?.age ?? 30) + random.whole(-YEARS_FROM_PORTRAIT, YEARS_FROM_PORTRAIT);
    const days = random.chance(0.1) ? 7 : 900;
    const joinedAt = now - random.whole(HOUR_SECONDS, days * DAY_SECONDS);
    const isOnline = random.chance(0.08);
    const portrait = portraits[face] as PortraitSet;
    // Many share a face: each of them begins with another picture of it.
    const pictures = random.shuffle(portrait.photos).slice(0, random.pick([1, 2, 3, 3]));
    const drawn = { ...portrait, photos: pictures };
    const photos = portraitPhotos({ id, joinedAt }, drawn, random.chance(0.2));
    return newMember(now, {
      id,
      gender,
      firstName: random.pick(crowdNames[gender]),
      bornAt: bornAtAge(Math.max(18, age), now),
      about: aboutOneself(random),
      placeId: randomPlace(random),
      hereTo: random.whole(1, 3),
      ...random.pick(characters),
      photos,
      avatarId: photos[0]?.id ?? null,
      verifiedBy: random.chance(0.15) ? ["phone"] : [],
      joinedAt,
      isOnline,
      lastOnlineAt: now - (isOnline ? 0 : random.whole(600, 60 * DAY_SECONDS)),
      // Only those who live in the crowd meet it.
      isListed: false,
      premiumUntil: random.chance(0.1) ? now + 90 * DAY_SECONDS : 0,
    });
  });
}

/**
 * Thousands of people around those accounts that are there to show long lists. They come when the
 * first of these accounts signs in: nobody else waits for them, or meets them.
 */
export class Crowd {
  private people: Member[] = [];
  private readonly settled = new Set<Account>();

  constructor(private readonly world: World) {}

  around(me: Account): Member[] {
    return me.livesInCrowd ? this.people : [];
  }

  /** Gives an account that lives in the crowd its past with it. */
  settle(me: Account): void {
    if (!me.livesInCrowd || this.settled.has(me)) {
      return;
    }
    this.settled.add(me);
    if (this.people.length === 0) {
      this.people = makePeople(this.world).map((each) => this.world.add(each));
    }
    const random = new Random(`crowd:${me.email}`);
    const queue = random.shuffle(this.people);
    const take = (count: number) => queue.splice(0, count);
    const matches = take(ACTIVE_MATCHES);
    const expiring = take(EXPIRING_MATCHES);
    const admirers = take(ADMIRERS);
    const liked = take(LIKED);
    this.makeVotes(me, { liked, matches, expiring, admirers });

    const { relations } = this.world;
    for (const other of take(BLOCKED)) {
      relations.record(me, other, { isBlocked: true });
    }
    for (const other of [...matches, ...queue].slice(0, CONFIDANTS)) {
      relations.record(me, other, { givesPrivateAccess: true });
    }
    const visitors = [...admirers, ...queue].slice(0, VISITORS);
    for (const [index, other] of random.shuffle(visitors).entries()) {
      relations.record(other, me, { visitedAt: this.ago(index * 5 + 1) });
    }
    const partners = [...matches, ...queue, ...liked, ...admirers].slice(0, TALKS);
    makeTalks(this.world, me, random, partners, TALK_STEP_HOURS);
    this.makeActivity(me, queue.slice(0, ACTIVITIES));
  }

  private ago(hours: number): number {
    return this.world.clock.now() - hours * HOUR_SECONDS;
  }

  private makeVotes(
    me: Account,
    cast: Record<"liked" | "matches" | "expiring" | "admirers", Member[]>,
  ): void {
    const { relations, threads } = this.world;
    const like = (from: Member, to: Member, hours: number, isSuperLike = false) =>
      relations.record(from, to, { vote: "YES", votedAt: this.ago(hours), isSuperLike });
    for (const [index, other] of cast.liked.entries()) {
      like(me, other, 8 + index * 6);
    }
    for (const [index, other] of cast.matches.entries()) {
      // Their talk has to begin within the week, or the match would have ended.
      like(me, other, (index + 4) * TALK_STEP_HOURS + 5);
      like(other, me, (index + 4) * TALK_STEP_HOURS);
    }
    for (const [index, other] of cast.expiring.entries()) {
      const hours = ((index + 1) / (EXPIRING_MATCHES + 1)) * MATCH_HOURS;
      like(me, other, hours + 3);
      like(other, me, hours);
      const notice = { notice: noticeKinds.match, from: null, to: null };
      threads.add(me, other, { ...notice, at: this.ago(hours) });
    }
    for (const [index, other] of cast.admirers.entries()) {
      like(other, me, 1 + index * 4, index % LIKES_PER_SUPER_LIKE === 0);
    }
  }

  private makeActivity(me: Account, people: Member[]): void {
    for (const [index, from] of people.entries()) {
      const kind = activityKinds[index % activityKinds.length] as ActivityKind;
      // More recent than their last talk with the member, to which some of it adds a message.
      leaveActivity(this.world, me, from, kind, (10 + index * 2) * HOUR_SECONDS);
    }
  }
}
