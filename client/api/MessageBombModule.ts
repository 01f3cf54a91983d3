/*
 * Reads the state and the suggested texts of a message bomb, and buys one. The reads pass their
 * answer on as it comes, while a purchase goes through `reconcile` and then `settle`.
 */
import { MessageBombBuyState } from "../core/buyStates";
import { listOf } from "../model/fieldTypes";
import {
  MessageBombBuyAttempt,
  MessageBombStatus,
  MessageBombSuggestion,
} from "../model/messageBombs";
import { BasePurchaseModule, reconcile } from "./BasePurchaseModule";

/** One message to many people at once. */
export class MessageBombModule extends BasePurchaseModule {
  static getStatus() {
    return this._api({ method: "Messages.getMessageBombStatus", returns: MessageBombStatus });
  }

  static getSuggestions() {
    return this._api({
      method: "Messages.getMessageBombSuggestions",
      returns: listOf(MessageBombSuggestion),
    });
  }

  /** `custom`: the member's own words rather than a suggestion. */
  static async buy(trigger: string, message: string, custom: boolean) {
    // `custom` travels as a number, true as 1, and both checks are asked for with each purchase.
    const answer = await this._api({
      method: "Messages.sendMessageBomb",
      returns: MessageBombBuyAttempt,
      types: {
        trigger: String,
        message: String,
        custom: Number,
        checkAvatar: Number,
        checkBombStatus: Number,
      },
      params: { trigger, message, custom: custom ? 1 : 0, checkAvatar: 1, checkBombStatus: 1 },
    });
    // A null answer becomes an empty attempt, so `reconcile` gets an object either way.
    return this.settle(reconcile(answer ?? new MessageBombBuyAttempt(), MessageBombBuyState));
  }
}
