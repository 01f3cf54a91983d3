import { record } from "./BaseModel";

/** A photo or video shared in a conversation. */
export class Clip extends record("Clip", () => ({
  /** "photo" or "video". */
  type: String,
  attachmentId: String,
  fromId: String,
  toId: String,
  /** Can be seen only once. */
  expiring: Boolean,
  playCount: Number,
  playLimit: Number,
  /** The clip opens only if this is false; a missing value keeps it closed. */
  reachedPlayLimit: Boolean,
  thumbUrl: String,
  attachmentWidth: Number,
  attachmentHeight: Number,
  hasSound: Boolean,
  trigger: String,
  message: String,
  attachmentUrl: String,
})) {}

export class ClipAttachmentResponse extends record("ClipAttachmentResponse", () => ({
  success: Boolean,
  clip: Clip,
})) {}
