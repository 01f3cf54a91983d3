/*
 * Lets a member send a photo or a video to another member, open it and report it as seen. The
 * photo and video handlers share `open` and `share`, which take the kind as an argument, while
 * `world.attachments` holds the state. Opening marks nothing as seen here: the client reports that
 * with a call of its own.
 */
import { attachmentRecord } from "../answers/conversations";
import { ok } from "../answers/results";
import { type Methods, method, uploadMethod } from "../api/method";
import { refuse } from "../api/refusal";
import type * as Records from "../records";
import type { Attachment } from "../world/Attachments";
import type { Account } from "../world/members";
import type { World } from "../world/World";

/** The attachment with the address of its file, if `me` may open it. */
function open(
  world: World,
  me: Account,
  id: number,
  kind: Attachment["kind"],
): Records.ClipAttachmentResponse {
  const attachment = world.attachments.open(me, id);
  // The optional chaining covers an attachment that couldn't be opened as well as one of the other
  // kind. The id of a photo given to `clip.getVideo` therefore answers `success: false`, and no
  // address goes out.
  if (attachment?.kind !== kind) {
    return { success: false };
  }
  const attachmentUrl = world.pictures.url(attachment.file);
  return { success: true, clip: { ...attachmentRecord(world, attachment), attachmentUrl } };
}

const share = (kind: Attachment["kind"]) =>
  uploadMethod(
    { toId: "number", expiring: "flag?", message: "text?", sound: "flag?" },
    ({ world, me, params, file }) => {
      const other = world.member(params.toId) ?? refuse(410, "This member has left");
      // A client that leaves these out sends a lasting attachment with an empty caption.
      const sharing = { isExpiring: params.expiring ?? false, caption: params.message ?? "" };
      world.attachments.share(me, other, file, kind, sharing);
      return ok;
    },
  );

export const clipMethods: Methods = {
  "clip.uploadPhoto": share("photo"),
  "clip.uploadVideo": share("video"),
  "Clip.uploadVideo": share("video"),

  "clip.getVideo": method({ clipId: "number" }, ({ world, me, params }) =>
    open(world, me, params.clipId, "video"),
  ),
  "clip.getPhoto": method({ attachmentId: "number" }, ({ world, me, params }) =>
    open(world, me, params.attachmentId, "photo"),
  ),

  "clip.setClipSeen": method({ clipId: "number" }, ({ world, me, params }) => {
    world.attachments.markSeen(me, params.clipId);
    return ok;
  }),
  "clip.setPhotoSeen": method({ attachmentId: "number" }, ({ world, me, params }) => {
    world.attachments.markSeen(me, params.attachmentId);
    return ok;
  }),

  "clip.hasSeenOnboarding": method({}, ({ world, me }) => ({
    success: world.attachments.isIntroduced(me),
  })),
  "clip.setOnboardingSeen": method({}, ({ world, me }) => {
    world.attachments.markIntroduced(me);
    return ok;
  }),
};
