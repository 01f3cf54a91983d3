import type { TalkLine } from "../catalogue/longTalk";
import type { ActivityKind } from "./Activity";
import type { Account, Member } from "./members";
import { answersToTalkAbout, read, writeTalk } from "./pastTalks";
import type { World } from "./World";

/** Whether somebody can have done this at all: nobody comments on a photo that isn't there. */
function isPossible(me: Member, from: Member, kind: ActivityKind, photoOwner?: Member): boolean {
  switch (kind) {
    case "question":
      return answersToTalkAbout(from, me).length > 0;
    case "askprivate":
      return me.photos.some(({ type }) => type === "PRIVATE");
    default:
      return !photoOwner || photoOwner.avatarId !== null;
  }
}

/** The messages in the conversations to which some entries lead. */
const words: { readonly [Kind in ActivityKind]?: TalkLine } = {
  photocomment: { by: "other", text: "Where is that? It looks wonderful.", notice: "photoComment" },
  question: { by: "other", text: "I thought about this one for an hour!", notice: "question" },
  gift: { by: "other", text: "For a good start into the week", notice: "gift" },
};

/**
 * Adds an entry to the activity, as if somebody had done this in the past, and the message to which
 * it leads.
 */
export function leaveActivity(
  world: World,
  me: Account,
  from: Member,
  kind: ActivityKind,
  secondsAgo: number,
): void {
  const photoOwners: Partial<Record<ActivityKind, Member>> = {
    photolike: me,
    photosuperlike: me,
    photocomment: me,
    newphoto: from,
  };
  const photoOwner = photoOwners[kind];
  if (!isPossible(me, from, kind, photoOwner)) {
    return;
  }
  const photoId = photoOwner?.avatarId ?? null;
  world.activity.add(me, { kind, from, at: world.clock.now() - secondsAgo, photoId });
  const line = words[kind];
  if (line) {
    writeTalk(world, me, from, [line], { stepSeconds: 0, endedAgo: secondsAgo });
    read(world, me, from);
  }
}
