import { record } from "./BaseModel";
import { Clip } from "./clips";
import type { ConversationMessage } from "./conversations";
import { untyped } from "./fieldTypes";

class GiftInNotice extends record("GiftInNotice", () => ({ id: Number })) {}

class StickerInNotice extends record("StickerInNotice", () => ({ id: Number, packId: Number })) {}

/** The `options` of a notice in a conversation. Each kind of notice has some of them. */
class NoticeOptions extends record("NoticeOptions", () => ({
  /** What the sender has written with a photo or a gift. */
  message: String,
  photoID: String,
  photoUrlMedium: String,
  /** Whether the photo was deleted. */
  isDeleted: untyped(),
  /** The kind of shared media: "photo" or "video". */
  type: String,
  attachment: Clip,
  gift: GiftInNotice,
  sticker: StickerInNotice,
  /** The question with the answers of both members. */
  question: untyped<{ readonly [field: string]: unknown }>(),
})) {}

export const optionsOf = ({ options }: ConversationMessage): NoticeOptions =>
  NoticeOptions.fromJson(options) ?? new NoticeOptions();
