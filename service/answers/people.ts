/*
 * Describes members to the client in several depths: briefly for anybody, as a card in a list, in
 * full, and as the signed-in member's own record. The full record is the card with more fields
 * laid over it, so a fact added to the card shows up in both. Relation, location, match score and
 * photos depend on who is looking, which is why the viewer is passed along with the member. All of
 * it is worked out from the world at the time of the call.
 */
import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import { Questions } from "../world/Questions";
import type { World } from "../world/World";
import { avatarRecord, photoCollectionRecord, photoCountsRecord } from "./photos";
import { locationRecord, placeOf, profileDetailsRecord } from "./profile";
import { frameRecord } from "./sisterApps";

/**
 * A check by photo is not listed among the services but shown through the avatar. A member
 * verified by photo alone thus has `isverified` true and no services, and `photo` is there only if
 * an avatar exists.
 */
function verifiedRecord(world: World, viewer: Member, member: Member): Records.Verified {
  const { avatar } = avatarRecord(world, viewer, member);
  const services = member.verifiedBy.filter((each) => each !== "photo");
  return {
    isverified: member.verifiedBy.length > 0,
    services: Object.fromEntries(services.map((service) => [service, true])),
    ...(avatar && member.verifiedBy.includes("photo") ? { photo: avatar } : {}),
  };
}

/** The signed-in member's own record. */
export function userRecord(world: World, me: Account): Records.User {
  // The member is passed as both viewer and owner, which is what opens the private photos in the
  // collection.
  return {
    userid: me.id,
    age: world.ageOf(me),
    firstName: me.firstName,
    gender: me.gender,
    isOnline: true,
    isHelpdesk: false,
    firstinsearch: world.discovery.firstPlace(me).until > world.clock.now(),
    isnew: world.isNew(me),
    isPremium: world.limits.isPremium(me),
    ...avatarRecord(world, me, me),
    location: locationRecord(placeOf(me)),
    photos: photoCollectionRecord(world, me, me),
    filter: filterRecord(me),
    verified: verifiedRecord(world, me, me),
    profileDetails: profileDetailsRecord(me),
    rules: world.rules.own(me),
    questionsAnsweredCount: me.answers.size,
    highestMatchPossible: Questions.highestPossibleScore(me),
  };
}

/** The part of the search filter that says whom the member looks for. */
export function filterRecord({ filter }: Account): Records.Filter {
  // The four fields are picked by name, so that other settings of the filter don't slip into the
  // answer.
  const { minAge, maxAge, genderMale, genderFemale } = filter;
  return { minAge, maxAge, genderMale, genderFemale };
}

/** The facts of another member that a card among many shows. */
export function listedPersonRecord(world: World, me: Account, other: Member): Records.Person {
  // Read once, so that both deadlines below are held against the same moment. A boost that ends
  // exactly now counts as over.
  const now = world.clock.now();
  const relation = world.relations.tokens(me, other);
  const xSellFrame = frameRecord(world, me, other);
  return {
    userid: other.id,
    age: world.ageOf(other),
    firstName: other.firstName,
    gender: other.gender,
    isOnline: world.isOnline(other),
    firstinsearch: world.discovery.firstPlace(other).until > now,
    islike: relation.includes("ivoteyes"),
    ismatch: relation.includes("match"),
    isnew: world.isNew(other),
    isboost: other.boostUntil > now,
    ...avatarRecord(world, me, other),
    location: locationRecord(placeOf(other), me),
    matchscore: Questions.matchScore(me, other),
    photos: photoCountsRecord(other),
    verified: verifiedRecord(world, me, other),
    ispremium: world.limits.isPremium(other),
    ispremiumvip: world.limits.isVip(other),
    ...(xSellFrame ? { xSellFrame } : {}),
  };
}

/** Another member in full, as `me` sees this member. */
export function personRecord(world: World, me: Account, other: Member): Records.Person {
  const relation = world.relations.tokens(me, other);
  // The spread has to come first: the card's `photos` holds only counts, and the full collection
  // below replaces it. Placed last, the card would put the bare counts back.
  return {
    ...listedPersonRecord(world, me, other),
    isHelpdesk: other.isHelpdesk,
    hasConversation: world.threads.last(me, other) !== null,
    isSuperLike: relation.includes("isuperlike"),
    hasSuperLikedMe: relation.includes("othersuperlike"),
    expiresdate: world.relations.expiryOf(me, other),
    photos: photoCollectionRecord(world, me, other),
    details: {
      relation,
      canContact: world.relations.canMeet(me, other),
      hasAskedMoreInformation: world.relations.of(me, other).hasAskedInformation,
      matchQuestions: {
        stats: Questions.scores(me, other),
        answeredCount: other.answers.size,
        answeredMutualCount: Questions.common(me, other).length,
      },
    },
    profileDetails: profileDetailsRecord(other),
    rules: world.rules.towards(me, other),
    hereTo: other.hereTo,
  };
}

/** Just enough to name and draw a member to anybody. */
export function briefPersonRecord(world: World, member: Member): Records.Person {
  // There is no viewer here, so the avatar's like flags are false and the relation stays empty.
  return {
    userid: member.id,
    age: world.ageOf(member),
    firstName: member.firstName,
    gender: member.gender,
    ...avatarRecord(world, null, member),
    details: { relation: [] },
  };
}
