import { distanceKm, placeWithId } from "../catalogue/places";
import type { SearchFilter } from "../records";
import { passes } from "./advancedFilter";
import { Random } from "./Random";
import { radiusCodes } from "./searchFilter";
import { type Account, type ActivityList, isAccount, type Member } from "./types";
import type { World } from "./World";

function isNear(filter: SearchFilter, member: Member): boolean {
  const radius = filter.radius ?? radiusCodes.world;
  const centre = placeWithId(filter.location?.locationId ?? 0);
  const place = placeWithId(member.placeId);
  if (!centre || !place || radius === radiusCodes.world) return true;
  if (radius === radiusCodes.country || radius === radiusCodes.state) {
    return place.iso === centre.iso;
  }
  return radius === radiusCodes.city ? place === centre : distanceKm(centre, place) <= radius;
}

/** Whom a member can come across, by the filter that this member has saved. */
export class Discovery {
  constructor(private readonly world: World) {}

  /** Everybody who fits, whether already liked or not, in the order of their ids. */
  candidates(me: Account): Member[] {
    return [...this.world.members.values()].filter(
      (other) =>
        other !== me &&
        other.isListed &&
        this.world.relations.canMeet(me, other) &&
        this.fits(me, other),
    );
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

  /** The totals that everybody may know. Those of an account fit its own lists. */
  popularity(member: Member): { likes: number; visits: number; matches: number } {
    const { relations, activity } = this.world;
    const matches = relations.matches(member).length;
    if (isAccount(member)) {
      const count = (list: ActivityList) => activity.list(member, list).length;
      return { likes: count("ACTIVITY_LIKES"), visits: count("ACTIVITY_VIEWS"), matches };
    }
    // The community has met for years; what happened before the accounts came is told in numbers.
    const past = new Random(`popularity:${member.id}`);
    const [likes, viewsPerLike, likesPerMatch] = [
      past.whole(12, 1400),
      past.whole(3, 9),
      past.whole(8, 20),
    ];
    return {
      likes: likes + relations.from(member, ({ vote }) => vote === "YES").length,
      visits: likes * viewsPerLike + relations.from(member, (each) => each.visitedAt > 0).length,
      matches: Math.floor(likes / likesPerMatch) + matches,
    };
  }
}
