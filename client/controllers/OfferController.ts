import { SettingsModule } from "../api/SettingsModule";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";

const TRIGGER = "creditsrespending";

/** What the alerts of the server offer: the member has agreed to the price there. */
export class OfferController {
  static buySpotlight() {
    return PurchaseController.buySpotlight(TRIGGER, true, true);
  }

  static async buyPickMe() {
    const settings = await SettingsModule.get();
    return PurchaseController.buyPickMe(settings?.hasExplore === true, TRIGGER, true);
  }

  static buyBoost() {
    return PurchaseController.buyBoost(TRIGGER, true);
  }

  static buyFirstInSearch() {
    return PurchaseController.buyFirstInSearch(TRIGGER, true);
  }

  /** To read what others have written under the seal of premium. */
  static buyPremiumSecretMessages() {
    return PurchaseController.buyPremium(RuleId.ID_CHAT_SECRETMESSAGES);
  }
}
