import type { TalkLine } from "../catalogue/longTalk";
import type { ActivityKind } from "./Activity";
import type { Account, Member } from "./members";
import { answersToTalkAbout, read, writeTalk } from "./pastTalks";
import type { World } from "./World";

const aboutOwnPhotos: readonly ActivityKind[] = ["photolike", "photosuperlike", "photocomment"];

/** What stands in the conversation to which an entry leads. */
const words: { readonly [Kind in ActivityKind]?: TalkLine } = {
  photocomment: { by: "other", text: "Where is that? It looks wonderful.", notice: "photoComment" },
  question: { by: "other", text: "I thought about this one for an hour!", notice: "question" },
  gift: { by: "other", text: "For a good start into the week", notice: "gift" },
};

/** Lets somebody have done something that the activity tells of, unless there is nothing that it could be about. */
export function leaveActivity(
  world: World,
  me: Account,
  from: Member,
  kind: ActivityKind,
  secondsAgo: number,
): void {
  const isAboutOwnPhoto = aboutOwnPhotos.includes(kind);
  const hasSubject = isAboutOwnPhoto
    ? me.avatarId !== null
    : kind !== "question" || answersToTalkAbout(from, me).length > 0;
  if (!hasSubject) {
    return;
  }
  const photoId = isAboutOwnPhoto ? me.avatarId : kind === "newphoto" ? from.avatarId : null;
  const at = world.clock.now() - secondsAgo;
  world.activity.add(me, { kind, from, at, photoId });
  const line = words[kind];
  if (line) {
    writeTalk(world, me, from, [line], { stepSeconds: 0, endedAgo: secondsAgo });
    read(world, me, from);
  }
}
