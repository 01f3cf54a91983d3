import { PromoModule } from "../api/PromoModule";

export class PromoLogger {
  /** `action` is "promoview", "promoclick" or "promoclose". */
  static async logPromoAction(action: string, promoCode: string): Promise<boolean> {
    return (await PromoModule.log(action, promoCode))?.success === true;
  }
}
