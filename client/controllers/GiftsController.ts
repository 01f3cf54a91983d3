/*
 * Lists gifts, looks up a receiver, reads the price from the settings and sends a gift, handing
 * each task to another module and keeping no state.
 */
import { GiftsModule } from "../api/GiftsModule";
import { PersonModule } from "../api/PersonModule";
import { ProductId } from "../core/ProductId";
import type { Settings } from "../model/memberSettings";
import { costOf } from "./costOf";
import { PurchaseController } from "./PurchaseController";

export class GiftsController {
  static getGifts() {
    return GiftsModule.getGifts();
  }

  /** The member who gets the gift. */
  static getPerson(userid: number) {
    return PersonModule.get(userid);
  }

  /** In credits, the same for all. */
  static getCost(settings: Settings): number {
    return costOf(ProductId.GIFT, settings);
  }

  /**
   * Goes through the purchase code, not through GiftsModule, which only supplies the list here.
   */
  static sendGift(receiverId: number, giftId: number, message: string): Promise<boolean> {
    return PurchaseController.buyGifts(receiverId, giftId, message);
  }
}
