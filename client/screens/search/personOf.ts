import { Person } from "../../model/members";
import { Photo } from "../../model/photos";
import type { FoundMember } from "../../model/searches";

/** What a card tells of who is on it, though not all that the two are to each other. */
export function personOf(member: FoundMember): Person {
  const { userid, firstName, age, gender, location, isOnline, matchscore, avatar } = member;
  const { ispremium, ispremiumvip, verified, xSellFrame } = member;
  return Object.assign(new Person(), {
    userid,
    firstName,
    age,
    gender,
    location,
    isOnline,
    matchscore,
    ispremium,
    ispremiumvip,
    verified,
    xSellFrame,
    avatar: avatar?.fullUrl === undefined ? null : Object.assign(new Photo(), avatar),
  });
}
