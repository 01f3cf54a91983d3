import { SettingsModule } from "../api/SettingsModule";
import { RuleId } from "../rules/RuleId";
import { PurchaseController } from "./PurchaseController";

const TRIGGER = "creditsrespending";

/**
 * What the alerts of the server offer: the member has agreed to the price there. `onBought` is
 * called as soon as the server has taken the purchase, before the thanks.
 */
export class OfferController {
  static buySpotlight(onBought?: () => void) {
    return PurchaseController.buySpotlight(TRIGGER, true, true, onBought);
  }

  static async buyPickMe(onBought?: () => void) {
    const settings = await SettingsModule.get();
    return PurchaseController.buyPickMe(settings?.hasExplore === true, TRIGGER, true, onBought);
  }

  static buyBoost(onBought?: () => void) {
    return PurchaseController.buyBoost(TRIGGER, true, 0, onBought);
  }

  static buyFirstInSearch(onBought?: () => void) {
    return PurchaseController.buyFirstInSearch(TRIGGER, true, onBought);
  }

  /** Buys premium, to read messages that only premium members can open. */
  static buyPremiumSecretMessages() {
    return PurchaseController.buyPremium(RuleId.ID_CHAT_SECRETMESSAGES);
  }
}
