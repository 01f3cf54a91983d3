/*
 * Each product is an action built by sell: it runs the purchase and, if that went through, reloads
 * the settings from which the page shows what the member has. A boost also shows a toast and
 * reloads the boost.
 */
import { boostSlice, settingsSlice } from "../../../api/store/slices";
import { PopupFactory, SocialProfileController } from "../../../controllers";
import { Presenter } from "../../../core/Presenter";
import { Translation } from "../../../core/texts/Translation";
import { tellFailure } from "../../common/tellFailure";

/** Sells what makes the member's profile do better, each product once at a time. */
export class ProductsPresenter extends Presenter<object> {
  constructor() {
    super({});
  }

  private sell(buy: () => Promise<boolean>, onBought?: () => void): () => Promise<void> {
    return this.action("buy from the own profile", async () => {
      try {
        // False means that nothing was bought, and then nothing is reloaded or told.
        if (await buy()) {
          onBought?.();
          settingsSlice.load();
        }
      } catch (error) {
        // Told to the member here, then thrown on so that the action learns of the failure too.
        tellFailure(error);
        throw error;
      }
    });
  }

  readonly buyBoost = this.sell(
    () => SocialProfileController.buyBoost(boostSlice.last?.seenYouCounter || undefined),
    () => {
      PopupFactory.createToastPopup(Translation.get("shared.boost_success")).show();
      boostSlice.load();
    },
  );

  /**
   * The controller's functions are handed over without their object, so they must not depend on
   * being called on it.
   */
  readonly toggleInvisible = this.sell(SocialProfileController.toggleAnonymous);
  readonly buyPremium = this.sell(SocialProfileController.buyPremium);
  readonly buyPremiumVip = this.sell(SocialProfileController.buyPremiumVip);
  readonly buyCredits = this.sell(SocialProfileController.buyCredits);
}
