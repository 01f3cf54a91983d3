import { StickersModule } from "../api/StickersModule";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";

export class StickersController {
  static getPacks() {
    return StickersModule.getPacks();
  }

  /** The packs that the server recommends. */
  static getHighlightedPacks() {
    return StickersModule.getHighlightedPacks();
  }

  /** The thread has the id of the other member. */
  static sendSticker(threadId: number, stickerId: number): Promise<boolean> {
    return StickersModule.sendSticker(threadId, stickerId);
  }

  /** For a pack that costs nothing. */
  static addPack(packId: number): Promise<boolean> {
    return StickersModule.addPack(packId);
  }

  /** Sells a pack for credits, or the membership that includes it. */
  static async purchaseStickerPack(packId: number): Promise<boolean> {
    const packs = await StickersModule.getPacks();
    const pack = packs?.find(({ stickerPackId }) => stickerPackId === packId);
    if (pack?.added) {
      // A page that was opened before the purchase still offers it.
      return true;
    }
    if (!pack?.isPremium) {
      return PurchaseController.purchaseStickerPack(packId);
    }
    const { success } = await PurchaseController.buyPremium(RuleId.ID_CHAT_STICKERS);
    return success === true;
  }
}
