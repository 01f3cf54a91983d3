import { MessageBombModule } from "../api/MessageBombModule";
import { ProductId } from "../core/ProductId";
import type { Settings } from "../model/memberSettings";
import { costOf } from "./costOf";
import { PurchaseController } from "./PurchaseController";

/** One message to many people at once. */
export class MessageBombController {
  static getMessageBombSuggestions() {
    return MessageBombModule.getSuggestions();
  }

  /** In credits. */
  static getCost(settings: Settings): number {
    return costOf(ProductId.MESSAGEBOMB, settings);
  }

  /** `custom`: the member's own words rather than a suggestion. */
  static sendMessageBomb(message: string, custom: boolean) {
    return PurchaseController.buyMessageBomb("messagebomb", message, custom);
  }
}
