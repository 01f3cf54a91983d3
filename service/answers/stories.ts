import type * as Records from "../records";
import type { Account, Member } from "../world/members";
import type { SpecialStory } from "../world/Stories";
import type { World } from "../world/World";
import { avatarUrl, photoRecord } from "./photos";
import { locationRecord, placeOf } from "./profile";

/** The words below the name on a member's card. */
function subTitle(world: World, member: Member): string {
  const job = member.details.status_job?.[0] ?? "";
  return [world.ageOf(member), job].filter(Boolean).join(", ");
}

function storyPhotos(world: World, me: Account, member: Member): Records.Photo[] {
  const photos = member.photos.filter(({ type, video }) => type !== "PRIVATE" && !video);
  const avatarFirst = photos.sort(
    (a, b) => Number(b.id === member.avatarId) - Number(a.id === member.avatarId),
  );
  return avatarFirst.map((photo) => photoRecord(world, me, member, photo));
}

/** A member as a card of explore. */
export function storyRecord(
  world: World,
  me: Account,
  member: Member,
  identifier: string,
): Records.Story {
  return {
    identifier,
    userId: member.id,
    name: member.firstName,
    subTitle: subTitle(world, member),
    avatarUrl: avatarUrl(world, member),
    isMale: member.gender === "MALE",
    premium: world.limits.isPremium(member),
    premiumVip: world.limits.isVip(member),
    photos: storyPhotos(world, me, member),
    location: locationRecord(placeOf(member), me),
    relation: world.relations.tokens(me, member),
    rules: world.rules.towards(me, member),
  };
}

/** Opens the app with somebody's live stream. */
export const linkToStream = (streamerId: number) => `vandu://discover/live?id=live-${streamerId}`;

/** The same link for the address under which a stream is shared; null for any other address. */
export function linkOfShared(path: string): string | null {
  const [, streamerId] = /^\/live\/(\d+)$/.exec(path) ?? [];
  return streamerId ? linkToStream(Number(streamerId)) : null;
}

/** How others get to a stream, and what goes with the link. */
export const shareRecord = (world: World, streamer: Member) => ({
  shareEnabled: true,
  shareUrl: `${world.addresses.origin}/live/${streamer.id}`,
  shareDescription: `${streamer.firstName} is live on Vandu. Come and say hello!`,
});

/** Deals somebody's live stream, or the offer of a smart match, as a story. */
export function specialStoryRecord(
  world: World,
  me: Account,
  member: Member,
  kind: SpecialStory,
): Records.Story {
  const story = storyRecord(world, me, member, world.stories.dealSpecial(me, member, kind));
  if (kind === "smart") {
    return { ...story, virirEriva: { expired: false } };
  }
  const liveStream = {
    ws: world.rooms.address(me, member),
    viewers: world.rooms.viewers(member),
    shares: world.rooms.shares(member),
    ...shareRecord(world, member),
    isBroadCasting: world.rooms.isOpen(member),
  };
  return { ...story, liveStream };
}
