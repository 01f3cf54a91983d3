import { record } from "./BaseModel";
import { Clip } from "./clips";
import type { ConversationMessage } from "./conversations";
import { untyped } from "./fieldTypes";

class GiftInNotice extends record("GiftInNotice", () => ({ id: Number })) {}

class StickerInNotice extends record("StickerInNotice", () => ({ id: Number, packId: Number })) {}

/** The `options` of a conversation's notices: each kind has some of these. */
class NoticeOptions extends record("NoticeOptions", () => ({
  /** What the member has written to it. */
  message: String,
  photoID: String,
  photoUrlMedium: String,
  /** Of the photo. */
  isDeleted: untyped(),
  /** Of shared media: "photo" or "video". */
  type: String,
  attachment: Clip,
  gift: GiftInNotice,
  sticker: StickerInNotice,
  /** With the answers of both. */
  question: untyped<{ readonly [field: string]: unknown }>(),
})) {}

export const optionsOf = ({ options }: ConversationMessage): NoticeOptions =>
  NoticeOptions.fromJson(options) ?? new NoticeOptions();
