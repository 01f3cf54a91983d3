import { Person, PersonDetail } from "../../model/members";
import { Photo } from "../../model/photos";
import type { FoundMember } from "../../model/searches";

/** What a card tells of who is on it. */
export function personOf(member: FoundMember): Person {
  const { userid, firstName, age, gender, location, isOnline, matchscore, avatar } = member;
  const { ismatch, islike, ispremium, ispremiumvip, verified, xSellFrame } = member;
  const relation = [ismatch && "match", islike && "ivoteyes"].filter((token) => !!token);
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
    details: Object.assign(new PersonDetail(), { relation }),
  });
}
