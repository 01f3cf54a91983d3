import { Person } from "../../model/members";
import { Photo } from "../../model/photos";
import type { FoundMember } from "../../model/searches";

/**
 * The member on a card, with which their profile begins. How the two stand to each other is left
 * out: the card knows only a part of it.
 */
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
