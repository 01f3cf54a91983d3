import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";

export class Gift extends record("Gift", () => ({
  giftid: Number,
  imageURL: String,
})) {}

export class Sticker extends record("Sticker", () => ({
  stickerId: Number,
  image: String,
})) {}

export class StickerPack extends record("StickerPack", () => ({
  stickerPackId: Number,
  name: String,
  /** The heading; `name` stands below it. */
  firstName: String,
  descriptionText: String,
  added: Boolean,
  thumbImage: String,
  /** Credits. */
  price: Number,
  /** If this isn't empty and `isPremium` is set, the pack is for premium members only. */
  rule: String,
  isPremium: Boolean,
  productId: Number,
  dateAdd: String,
  stickers: listOf(Sticker),
})) {}
