import { refuse } from "../api/refusal";
import type { Account, Member } from "./members";
import { isVideo, pictureFacts } from "./pictureFacts";
import { noticeKinds } from "./Threads";
import type { World } from "./World";

const PHOTO_BYTES_LIMIT = 15 * 2 ** 20;
const VIDEO_BYTES_LIMIT = 50 * 2 ** 20;
const CAPTION_LETTERS = 500;
const ATTACHMENTS_KEPT = 2000;

/** A photo or a short video in a conversation. */
export interface Attachment {
  id: number;
  kind: "photo" | "video";
  from: Member;
  to: Member;
  /** Names the file in the picture store. */
  file: string;
  /** Names the picture that stands for it; a video has none of its own. */
  thumbnail: string | null;
  caption: string;
  /** Can be seen only once. */
  isExpiring: boolean;
  timesSeen: number;
}

type Sharing = Pick<Attachment, "isExpiring" | "caption">;

export class Attachments {
  private readonly byId = new Map<number, Attachment>();
  private readonly introduced = new Set<Account>();
  private lastId = 5000;

  constructor(private readonly world: World) {}

  /** Photos and videos can be shared only by two who already talk with each other. */
  canShare(me: Account, other: Member): boolean {
    const { threads, relations } = this.world;
    return threads.hasWritten(other, me) || relations.isMatch(me, other);
  }

  /** Checks that an upload is what it claims to be, and puts it into the conversation. */
  share(
    me: Account,
    to: Member,
    bytes: Buffer,
    kind: Attachment["kind"],
    sharing: Sharing,
  ): Attachment {
    this.world.etiquette.checkCanWrite(me, to);
    if (!this.canShare(me, to)) {
      refuse(608, "Nothing can be shared before the other answers");
    }
    const type = kind === "photo" ? pictureFacts(bytes)?.type : isVideo(bytes) && "video/mp4";
    const limit = kind === "photo" ? PHOTO_BYTES_LIMIT : VIDEO_BYTES_LIMIT;
    if (!type || bytes.length > limit) {
      refuse(851, "This file can't be shared");
    }
    const file = this.world.pictures.add(bytes, type);
    const caption = sharing.caption.trim().slice(0, CAPTION_LETTERS);
    const thumbnail = kind === "photo" ? file : null;
    const attachment = this.add({ ...sharing, kind, from: me, to, file, thumbnail, caption });
    this.world.threads.send(me, to, this.noticeOf(attachment));
    this.world.partners.receive(me, to);
    return attachment;
  }

  add(facts: Omit<Attachment, "id" | "timesSeen">): Attachment {
    const attachment = { ...facts, id: ++this.lastId, timesSeen: 0 };
    this.byId.set(attachment.id, attachment);
    const [oldest] = this.byId.keys();
    if (this.byId.size > ATTACHMENTS_KEPT && oldest) {
      this.byId.delete(oldest);
    }
    return attachment;
  }

  noticeOf({ id, kind, caption }: Attachment) {
    const text = caption || (kind === "photo" ? "A photo" : "A video");
    return { text, notice: noticeKinds.clip, options: { type: kind, attachmentId: id } };
  }

  withId(id: unknown): Attachment | null {
    return this.byId.get(Number(id)) ?? null;
  }

  /** The attachment for one of the two whom it concerns; for everybody else there is none. */
  open(me: Account, id: number): Attachment | null {
    const attachment = this.byId.get(id);
    if (!attachment || (attachment.from !== me && attachment.to !== me)) {
      return null;
    }
    return this.isUsedUp(attachment) ? null : attachment;
  }

  isUsedUp({ isExpiring, timesSeen }: Attachment): boolean {
    return isExpiring && timesSeen > 0;
  }

  markSeen(me: Account, id: number): void {
    const attachment = this.byId.get(id);
    if (attachment?.to !== me) {
      return;
    }
    attachment.timesSeen++;
    // Nobody can ask for it again, so nobody should be able to fetch it either.
    if (attachment.isExpiring) {
      this.world.pictures.remove(attachment.file);
    }
  }

  isIntroduced(me: Account): boolean {
    return this.introduced.has(me);
  }

  markIntroduced(me: Account): void {
    this.introduced.add(me);
  }
}
