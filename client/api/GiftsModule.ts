import { listOf } from "../model/fieldTypes";
import { Gift } from "../model/giftsAndStickers";
import { GenericApiSuccessResponse } from "../model/results";
import { BasePurchaseModule } from "./BasePurchaseModule";
import { dropThreads } from "./cache/dropThreads";
import { GiftsCache } from "./cache/GiftsCache";
import { SettingsCache } from "./cache/SettingsCache";

export class GiftsModule extends BasePurchaseModule {
  static getGifts() {
    return this._call({
      method: "gifts.getGifts",
      returns: listOf(Gift),
      cache: GiftsCache.gifts,
    });
  }

  /** Buys a gift and sends it. The message may be empty. */
  static async buyGift(recieverid: number, giftid: number, message: string): Promise<boolean> {
    const answer = await this._api({
      method: "gifts.sendGift",
      returns: GenericApiSuccessResponse,
      types: { recieverid: Number, giftid: Number, message: String },
      params: { recieverid, giftid, message },
      onSuccess: () => this.handleSentGift(recieverid),
    });
    return answer?.success === true;
  }

  /** Also to be called when the paywall has sold a gift: it is sent by then. */
  static async handleSentGift(recieverid: number): Promise<void> {
    // The settings hold the credits.
    await SettingsCache.settings.delete();
    // If the conversation lacked the gift, the member would send it again.
    await dropThreads([recieverid]);
  }
}
