import { Person, PersonDetail } from "../../model/members";
import type { Story } from "../../model/stories";
import { genderOf } from "./showMatch";

/** What a story tells of whom it shows. */
export function personOf(story: Story): Person {
  return Object.assign(new Person(), {
    userid: story.userId,
    firstName: story.name,
    gender: genderOf(story),
    location: story.location,
    avatar: story.photos?.[0] ?? null,
    ispremium: story.premium,
    ispremiumvip: story.premiumVip,
    details: Object.assign(new PersonDetail(), { relation: story.relation }),
  });
}
