import { FirstInSearchBuyState } from "../core/buyStates";
import { EventHandler } from "../core/EventHandler";
import { FirstInSearchBuyAttempt, FirstInSearchCard } from "../model/firstInSearch";
import { BasePurchaseModule, succeedWith } from "./BasePurchaseModule";
import { SearchCache } from "./cache/SearchCache";
import { isRefusedWith } from "./refusals";

/** The member comes first in what others find. */
export class FirstInSearchModule extends BasePurchaseModule {
  /** `trigger` names the place where it began; `confirm`: the member agrees to the price. */
  static async buy(trigger: string, confirm: boolean) {
    const answer = await this._api({
      method: "Payment.addFirstInSearch",
      returns: FirstInSearchBuyAttempt,
      types: { trigger: String, confirm: Number, checkAvatar: Number },
      params: { trigger, confirm: confirm ? 1 : 0, checkAvatar: 1 },
    }).catch(async (error: unknown) => {
      if (isRefusedWith(error, "ERROR_FIRSTINSEARCH_ALREADYINSEARCH")) {
        // They have bought it on another device. A card that still sells it would lead nowhere.
        await this.handleSuccessfulBuy();
      }
      throw error;
    });
    const attempt = answer ?? new FirstInSearchBuyAttempt();
    return this.settle(succeedWith(attempt, FirstInSearchBuyState.SUCCESS));
  }

  /** Also drops the search results: they hold the card that sells the place. */
  static async handleSuccessfulBuy(): Promise<void> {
    await SearchCache.byOrder.all.delete();
    await super.handleSuccessfulBuy();
    EventHandler.emit("FIRST_IN_SEARCH_BOUGHT");
  }

  static getFirstInSearchCard() {
    return this._api({ method: "search.getFirstInSearchCard", returns: FirstInSearchCard });
  }
}
