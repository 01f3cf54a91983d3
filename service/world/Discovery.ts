import { distanceKm, placeWithId } from "../catalogue/places";
import type * as Records from "../records";
import { passes } from "./advancedFilter";
import { type Account, isAccount, type Member } from "./members";
import { Questions } from "./Questions";
import { Random } from "./Random";
import { productIds } from "./Shop";
import { radiusCodes } from "./searchFilter";
import type { World } from "./World";

const DAY_SECONDS = 86_400;
/**
 * Shorter than the time after which the client looks for news, and longer than its tabs need to
 * load.
 */
const TURN_SECONDS = 100;
const OTHERS_PER_TURN = 7;

function isNear(filter: Records.SearchFilter, member: Member): boolean {
  const radius = filter.radius ?? radiusCodes.world;
  const centre = placeWithId(filter.location?.locationId ?? 0);
  const place = placeWithId(member.placeId);
  if (!centre || !place || radius === radiusCodes.world) {
    return true;
  }
  if (radius === radiusCodes.country || radius === radiusCodes.state) {
    return place.iso === centre.iso;
  }
  return radius === radiusCodes.city ? place === centre : distanceKm(centre, place) <= radius;
}

/** The tabs of the search screen. */
export const searchOrders = ["all", "online", "new", "hottest"] as const;
export type SearchOrder = (typeof searchOrders)[number];

/** The names of the chosen languages, as profiles have them. */
function preferredLanguages({ language }: Records.SearchFilter): string[] {
  const { possibleOptions = [], selectedOptions = [] } = language ?? {};
  return possibleOptions.flatMap(({ key, value }) =>
    key && value && selectedOptions.includes(key) ? [value] : [],
  );
}

/** Equals stay in the order in which they came. */
function highestFirst(people: Member[], score: (member: Member) => number): Member[] {
  return people
    .map((member) => ({ member, score: score(member) }))
    .sort((a, b) => b.score - a.score)
    .map(({ member }) => member);
}

/**
 * The demo community seems to have met for years: its members have likes, visits and matches beyond
 * those that are recorded.
 */
function pastOf(member: Member): { likes: number; visits: number; matches: number } {
  if (isAccount(member)) {
    return { likes: 0, visits: 0, matches: 0 };
  }
  const past = new Random(`popularity:${member.id}`);
  const likes = past.whole(12, 1400);
  const visits = likes * past.whole(3, 9);
  return { likes, visits, matches: Math.floor(likes / past.whole(8, 20)) };
}

/** Finds the people whom a member can come across, by the filter that this member has saved. */
export class Discovery {
  constructor(private readonly world: World) {}

  /** Everybody whom the member could come across, in the order of their ids. */
  community(me: Account): Member[] {
    // The demo accounts look alike, and in most of them nobody would answer. The member meets only
    // those whom they have talked to and in which somebody has signed in.
    const isPlayed = (each: Member) => isAccount(each) && each.devices.size > 0;
    const listed = [...this.world.members.values()].filter(
      (each) => each.isListed || (isPlayed(each) && this.world.threads.hasWords(me, each)),
    );
    const isHidden = (other: Member) => isAccount(other) && other.accountState === "FROZEN";
    return [...listed, ...this.world.crowd.around(me)].filter(
      (other) => other !== me && !isHidden(other) && this.world.relations.canMeet(me, other),
    );
  }

  /** The members of the community who fit the filter, whether already liked or not. */
  candidates(me: Account): Member[] {
    return this.community(me).filter((other) => this.fits(me, other));
  }

  /** Whether somebody is whom the member looks for. */
  fits({ filter, advancedFilter }: Account, other: Member): boolean {
    const age = this.world.ageOf(other);
    return (
      (other.gender === "MALE" ? filter.genderMale === true : filter.genderFemale === true) &&
      age >= (filter.minAge ?? 0) &&
      age <= (filter.maxAge ?? Number.POSITIVE_INFINITY) &&
      (!filter.onlyonline || this.world.isOnline(other)) &&
      (!filter.onlyverified || other.verifiedBy.length > 0) &&
      (!filter.onlynewpeople || this.world.isNew(other)) &&
      isNear(filter, other) &&
      passes(advancedFilter, other)
    );
  }

  /** The member opens or reloads search; for some accounts that changes what they see there. */
  look(me: Account): void {
    const now = this.world.clock.now();
    if (me.firstPlaceSeconds > 0 && me.firstInSearchUntil <= now) {
      me.firstInSearchUntil = now + me.firstPlaceSeconds;
    }
    if (me.searchChangesAt !== null && me.searchChangesAt <= now) {
      me.searchTurn++;
      me.searchChangesAt = now + TURN_SECONDS;
    }
  }

  /** Search results in an order that stays, so that pages fit together. */
  results(me: Account, order: SearchOrder): Member[] {
    const people = this.inOrder(me, order);
    const others = (me.searchTurn * OTHERS_PER_TURN) % Math.max(1, people.length);
    return [...people.slice(people.length - others), ...people.slice(0, people.length - others)];
  }

  private inOrder(me: Account, order: SearchOrder): Member[] {
    const people = this.candidates(me);
    switch (order) {
      case "online":
        return this.recommended(
          me,
          people.filter((other) => this.world.isOnline(other)),
        );
      case "new":
        return people
          .filter((other) => this.world.isNew(other))
          .sort((a, b) => b.joinedAt - a.joinedAt || b.id - a.id);
      case "hottest": {
        return highestFirst(people, (other) => this.likes(other));
      }
      default:
        return this.recommended(me, people);
    }
  }

  /** Whoever pays for every day keeps the first place from midnight to midnight. */
  firstPlace(member: Member): { until: number; isDaily: boolean } {
    const now = this.world.clock.now();
    const daily = isAccount(member) ? member.dailyProducts : [];
    const isDaily = daily.some(
      ({ productId, until }) => productId === productIds.firstInSearch && until > now,
    );
    const midnight = (Math.floor(now / DAY_SECONDS) + 1) * DAY_SECONDS;
    return { until: isDaily ? midnight : member.firstInSearchUntil, isDaily };
  }

  /** The totals that everybody may know: they don't shrink when the member answers a like. */
  popularity(member: Member): { likes: number; visits: number; matches: number } {
    const { relations } = this.world;
    const past = pastOf(member);
    return {
      likes: this.likes(member),
      visits: past.visits + relations.from(member, ({ visitedAt }) => visitedAt > 0).length,
      matches: past.matches + relations.matches(member).length,
    };
  }

  private likes(member: Member): number {
    return (
      pastOf(member).likes + this.world.relations.from(member, ({ vote }) => vote === "YES").length
    );
  }

  /**
   * First the paid places, then whoever fits best by what the member prefers; those without a face
   * come last.
   */
  private recommended(me: Account, people: Member[]): Member[] {
    const now = this.world.clock.now();
    const languages = preferredLanguages(me.filter);
    const byMatch = me.filter.orderBy?.selectedOptions?.includes("matchscore") ?? false;
    const score = (other: Member) => {
      const speaks = languages.some((name) => other.details.locale?.includes(name));
      const fit = byMatch
        ? Questions.matchScore(me, other) / 100
        : new Random(`${other.id}:${me.id}`).next();
      const isFirst = this.firstPlace(other).until > now;
      const paid = (isFirst ? 16 : 0) + (other.boostUntil > now ? 8 : 0);
      const faceless = other.avatarId === null ? -32 : 0;
      return paid + faceless + (speaks ? 4 : 0) + (other.hereTo === me.hereTo ? 2 : 0) + fit;
    };
    return highestFirst(people, score);
  }
}
