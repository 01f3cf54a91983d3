import { GiftsModule } from "../api/GiftsModule";
import { PersonModule } from "../api/PersonModule";
import { PurchaseController } from "./PurchaseController";

export class GiftsController {
  static getGifts() {
    return GiftsModule.getGifts();
  }

  /** Whom the gift is for. */
  static getPerson(userid: number) {
    return PersonModule.get(userid);
  }

  static sendGift(receiverId: number, giftId: number, message: string): Promise<boolean> {
    return PurchaseController.buyGifts(receiverId, giftId, message);
  }
}
