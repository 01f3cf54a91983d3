import { MessageBombModule } from "../api/MessageBombModule";
import { PurchaseController } from "./PurchaseController";

/** One message to many people at once. */
export class MessageBombController {
  static getMessageBombSuggestions() {
    return MessageBombModule.getSuggestions();
  }

  /** `custom`: the member's own words rather than a suggestion. */
  static sendMessageBomb(message: string, custom: boolean) {
    return PurchaseController.buyMessageBomb("messagebomb", message, custom);
  }
}
