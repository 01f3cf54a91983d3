import { distanceKm, placeWithId } from "../catalogue/places";
import type { SearchFilter } from "../records";
import { radiusCodes } from "./searchFilter";
import type { Account, Member } from "./types";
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
    const { filter } = me;
    return [...this.world.members.values()].filter((other) => {
      const age = this.world.ageOf(other);
      return (
        other !== me &&
        other.isListed &&
        this.world.relations.canMeet(me, other) &&
        (other.gender === "MALE" ? filter.genderMale : filter.genderFemale) &&
        age >= (filter.minAge ?? 0) &&
        age <= (filter.maxAge ?? Number.POSITIVE_INFINITY) &&
        (!filter.onlyonline || this.world.isOnline(other)) &&
        (!filter.onlyverified || other.verifiedBy.length > 0) &&
        (!filter.onlynewpeople || this.world.isNew(other)) &&
        isNear(filter, other)
      );
    });
  }
}
