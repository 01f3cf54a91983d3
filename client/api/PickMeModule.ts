import { PickMeBuyState } from "../core/buyStates";
import { PickMeBuyAttempt } from "../model/products";
import { BasePurchaseModule, reconcile } from "./BasePurchaseModule";

/** The member comes first in the stories of others. */
export class PickMeModule extends BasePurchaseModule {
  /** `trigger` names the place where it began; `confirm`: the member agrees to the price. */
  static async buy(trigger: string, confirm: boolean) {
    const answer = await this._api({
      method: "game.pickMe",
      returns: PickMeBuyAttempt,
      types: { trigger: String, confirm: Number, checkAvatar: Number },
      params: { trigger, confirm: confirm ? 1 : 0, checkAvatar: 1 },
    });
    return this.settle(reconcile(answer ?? new PickMeBuyAttempt(), PickMeBuyState));
  }
}
