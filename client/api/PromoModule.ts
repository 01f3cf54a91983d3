import { GenericApiSuccessResponse } from "../model/results";
import { BaseApiModule } from "./BaseApiModule";
import { InboxCache } from "./cache/InboxCache";

/** What the member does with a promotion. */
export class PromoModule extends BaseApiModule {
  static log(action: string, promoCode: string) {
    return this._api({
      method: "Promo.logAction",
      returns: GenericApiSuccessResponse,
      types: { action: String, promoCode: String },
      params: { action, promoCode },
    });
  }

  static dismiss(promoId: string, promoVersion: string) {
    return this._api({
      method: "Promo.dismiss",
      returns: GenericApiSuccessResponse,
      types: { promoId: String, promoVersion: String },
      params: { promoId, promoVersion },
      // The stored inbox would show it again at the next start, until the server has answered.
      onSuccess: () => InboxCache.deleteAll(),
    });
  }
}
