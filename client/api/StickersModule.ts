/*
 * Reads sticker packs through caches, sends stickers, and adds or buys packs. Both ways to get a
 * pack run through one shared call, which drops the stored packs when it succeeds, so that the
 * next getPacks has to ask the server again. A purchase reported through handleSuccessfulBuy drops
 * them too.
 */
import { listOf } from "../model/fieldTypes";
import { StickerPack } from "../model/giftsAndStickers";
import { GenericApiSuccessResponse } from "../model/results";
import { BasePurchaseModule } from "./BasePurchaseModule";
import { StickersCache } from "./cache/StickersCache";

export class StickersModule extends BasePurchaseModule {
  static getPacks(force = false) {
    return this._call({
      method: "stickers.getPacks",
      returns: listOf(StickerPack),
      cache: StickersCache.packs,
      force,
    });
  }

  /** The packs that the server recommends. */
  static getHighlightedPacks() {
    return this._call({
      method: "stickers.getHighlightedPacks",
      returns: listOf(StickerPack),
      cache: StickersCache.highlightedPacks,
    });
  }

  static async sendSticker(recieverid: number, stickerid: number): Promise<boolean> {
    const answer = await this._api({
      method: "stickers.sendSticker",
      returns: GenericApiSuccessResponse,
      types: { recieverid: Number, stickerid: Number },
      params: { recieverid, stickerid },
    });
    // A missing answer counts as not sent, so callers get a plain boolean.
    return answer?.success === true;
  }

  /** For a pack that costs nothing. */
  static addPack(packId: number): Promise<boolean> {
    return this.take("stickers.addPack", packId);
  }

  static purchaseStickerPack(packId: number): Promise<boolean> {
    return this.take("stickers.buyPack", packId);
  }

  private static async take(method: string, packId: number): Promise<boolean> {
    const answer = await this._api({
      method,
      returns: GenericApiSuccessResponse,
      types: { packId: Number },
      params: { packId },
      // Runs on success only: after a refusal the stored packs still hold.
      onSuccess: () => this.evictPacks(),
    });
    return answer?.success === true;
  }

  /** Stored packs tell whether the member has them: one just bought would still be offered. */
  static evictPacks(): Promise<boolean> {
    return StickersCache.packs.delete();
  }

  static async handleSuccessfulBuy(): Promise<void> {
    // The packs go first, so that nothing started by the inherited handling can still find the old
    // ones.
    await this.evictPacks();
    await super.handleSuccessfulBuy();
  }
}
