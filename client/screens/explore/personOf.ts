import { Person, PersonDetail } from "../../model/members";
import { Gender } from "../../model/profiles";
import type { Story } from "../../model/stories";

export const genderOf = ({ isMale }: Story): Gender => (isMale ? Gender.MALE : Gender.FEMALE);

/** The member whom a story shows, as far as it tells of them. */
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
