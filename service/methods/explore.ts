/*
 * Answers the calls of the explore game: it deals stories, takes the member's votes and comments
 * on them, and suggests tags. A vote names a story by the identifier from the deal, which is
 * turned back into a member and checked before anything in the world changes. Likes also count
 * towards opening the list of visitors, through the visitorLock of the account, which the unlock
 * triggers read and at last clear.
 */
import { ok } from "../answers/results";
import { sisterCardRecord } from "../answers/sisterApps";
import { specialStoryRecord, storyRecord } from "../answers/stories";
import { type Methods, method } from "../api/method";
import { refuse, refuseAsBroken } from "../api/refusal";
import { distanceKm, places } from "../catalogue/places";
import { tags } from "../catalogue/tags";
import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import { type SpecialStory, Stories } from "../world/Stories";
import type { World } from "../world/World";

const STORIES_LIMIT = 50;
const TAGS_LIMIT = 50;
const SUGGESTED_TAGS = 12;
const NEAR_KM = 50;

/** The member shown by a story that `me` has got. The cards of the sister apps show nobody. */
export function memberOfStory(world: World, me: Account, identifier: string): Member {
  const member = world.stories.memberOf(me, identifier) ?? refuse(410, "This member has left");
  return world.relations.reach(me, member.id);
}

/** The one story that a link asks for by its name. */
function askedStory(world: World, me: Account, kind: SpecialStory, identifier: string | null) {
  const member = identifier === null ? null : world.stories.memberOfLink(identifier, kind);
  // A link to the member's own story, or to somebody whom the member can't meet, gives no story
  // instead of a refusal, so the rest of the deal still reaches the client.
  return member && member !== me && world.relations.canMeet(me, member)
    ? [specialStoryRecord(world, me, member, kind)]
    : [];
}

const storyShape = { identifier: "text", isVirirEriva: "flag" } as const;
const voteShape = { ...storyShape, discoverAlgo: "flag?" } as const;

interface NamedStory {
  identifier: string;
  /** The story is the offer of a smart match. */
  isVirirEriva: boolean;
}

function memberToDecideOn(world: World, me: Account, story: NamedStory): Member {
  const member = memberOfStory(world, me, story.identifier);
  // The flag has to agree with the identifier in both directions: true for an ordinary story is
  // refused, and so is false for a smart match.
  if (story.isVirirEriva !== (story.identifier === Stories.identifierOf("smart", member))) {
    refuseAsBroken("isVirirEriva doesn't fit the story");
  }
  // The member's own story and the helpdesk have valid identifiers, but nobody can vote on them.
  return member === me || member.isHelpdesk ? refuse(201, "This is no vote") : member;
}

const tagRecord = ([tag, popularity]: [string, number]): Records.InstagramTag => ({
  id: tag,
  tag,
  popularity,
});

export const exploreMethods: Methods = {
  "Explore.getStories": method(
    {
      amount: "number",
      virirErivaId: "text?",
      liveId: "text?",
      withPhotos: "flag?",
      discoverAlgo: "flag?",
    },
    ({ world, me, params }): Records.Story[] => {
      // Stories asked for by a link come ahead of the deal and don't count towards its amount: an
      // amount of 20 with a live link can give 21 stories before the sister cards.
      const asked = [
        ...askedStory(world, me, "live", params.liveId),
        ...askedStory(world, me, "smart", params.virirErivaId),
      ];
      // A client whose settings are still on their way can't tell which game the member plays.
      const isOlderGame = params.discoverAlgo ?? me.settingsOfScenario.hasExplore === false;
      // A client that asks for 200 gets at most 50.
      const dealt = world.stories.deal(me, Math.min(params.amount, STORIES_LIMIT));
      return [
        ...asked,
        ...dealt.map(({ identifier, member }) => {
          const story = storyRecord(world, me, member, identifier);
          // In the older game the avatar fills the card.
          const large = isOlderGame ? story.photos?.[0]?.fullUrl : undefined;
          return large ? { ...story, avatarUrl: large } : story;
        }),
        ...world.stories
          .dealCards(me)
          .map(({ identifier, card }) => sisterCardRecord(world, card, identifier)),
      ];
    },
  ),

  "Explore.like": method(voteShape, ({ world, me, params }): Records.ExplorePersonVoteAttempt => {
    const member = memberToDecideOn(world, me, params);
    // The refusal ends the call here, so a like that wasn't given doesn't count towards the
    // visitors below.
    if (!world.relations.like(me, member)) {
      refuse(203, "No likes left today");
    }
    if (me.visitorLock) {
      // Only a like in explore that went through raises this count; dislikes and skips leave it
      // alone.
      me.visitorLock.given++;
    }
    return { success: true, likeLimitReached: false };
  }),

  "Explore.dislike": method(voteShape, ({ world, me, params }) => {
    world.relations.dislike(me, memberToDecideOn(world, me, params));
    return ok;
  }),

  "Explore.skip": method({ ...storyShape, auto: "number?" }, ({ world, me, params }) => {
    const member = memberToDecideOn(world, me, params);
    // Only the value 1 means that the time ran out. A missing value or another number is a skip by
    // the member, which keeps the person out of the next deals.
    if (params.auto === 1) {
      // Only the time ran out, perhaps on a phone that lay on the table.
      world.stories.markSeen(me, member);
    } else {
      world.stories.skip(me, member);
    }
    return ok;
  }),

  "Explore.markSeen": method(storyShape, ({ world, me, params }) => {
    world.stories.markSeen(me, memberToDecideOn(world, me, params));
    return ok;
  }),

  "Explore.photoComment": method(
    { identifier: "text", photoId: "number", message: "text" },
    ({ world, me, params }): Records.PhotoCommentAttempt => {
      const member = memberOfStory(world, me, params.identifier);
      const { owner, photo } = world.photos.visible(me, params.photoId);
      // That the photo is visible to the member isn't enough: it must belong to the person on the
      // story, so an id from another profile is refused.
      if (owner !== member || owner === me) {
        refuse(610, "No such photo");
      }
      world.gestures.commentPhoto(me, owner, photo, params.message);
      // Whoever got a comment leaves the deal as if skipped.
      world.stories.skip(me, owner);
      return { success: true, chatLimitReached: false };
    },
  ),

  /** Likes in explore open the list of visitors; that it has opened is told once. */
  "Payment.getGameUnlockTriggers": method({}, ({ world, me }): Records.ExploreUnlockTriggers => {
    if (!me.visitorLock || world.limits.isPremium(me)) {
      return { applyLogic: false };
    }
    // Both numbers are taken out before the lock is cleared, as the answer below still needs them.
    const { needed, given } = me.visitorLock;
    // With 5 needed and 3 given the list stays locked and votesNeeded is 2. With 7 given it opens,
    // and votesNeeded is 0 instead of -2.
    const isOpen = given >= needed;
    if (isOpen) {
      // Without the lock, the next call answers applyLogic: false, and later likes are no longer
      // counted.
      me.visitorLock = null;
      world.chat.tell(me, "UPDATE_SETTINGS");
    }
    return {
      applyLogic: true,
      isLocked: !isOpen,
      locked: isOpen ? "" : "visitors",
      justUnlocked: isOpen ? "visitors" : "",
      votesDone: given,
      votesNeeded: Math.max(0, needed - given),
      votesNecessaryToUnlock: needed,
    };
  }),

  "Instagram.getTags": method({ longitude: "number", latitude: "number" }, ({ me, params }) => {
    if (me.isAlone) {
      return [];
    }
    const near = places.filter((place) => distanceKm(params, place) < NEAR_KM);
    // "New York" becomes the tag "newyork". The popularity comes from the latitude, so a place has
    // the same number at each call: 52.52 gives 52,520,000.
    const local = near.map(({ name, latitude }): [string, number] => [
      name.toLowerCase().replaceAll(" ", ""),
      Math.round(latitude * 1_000_000),
    ]);
    return [...local, ...tags.slice(0, SUGGESTED_TAGS)].map(tagRecord);
  }),

  "Instagram.searchTags": method({ query: "text", limit: "number" }, ({ me, params }) => {
    // "#Ski Tour" is searched as "skitour".
    const typed = params.query.toLowerCase().replace(/[#\s]/g, "");
    // A lone "#" is empty by now, and an empty text would be found in every tag.
    if (me.isAlone || typed === "") {
      return [];
    }
    return tags
      .filter(([tag]) => tag.includes(typed))
      .slice(0, Math.min(params.limit, TAGS_LIMIT))
      .map(tagRecord);
  }),
};
