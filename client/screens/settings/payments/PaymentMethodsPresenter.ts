import { DialogFactory, SettingsController } from "../../../controllers";
import type { Navigation } from "../../../core/Navigation";
import { Presenter } from "../../../core/Presenter";
import { tell } from "../../common/tell";
import { tellFailure } from "../../common/tellFailure";

interface State {
  /** The `type` of the payment method that is being removed. */
  readonly removed: string | null;
}

/** Removes payment methods that the service has stored for the member. */
export class PaymentMethodsPresenter extends Presenter<State> {
  constructor(private readonly navigation: Navigation) {
    super({ removed: null });
  }

  readonly remove = this.action("remove a payment method", async (type: string) => {
    const { action } = await DialogFactory.createPaymentMethodDeleteConfirmDialog(type).show();
    if (action !== "ok") {
      return;
    }
    this.change({ removed: type });
    try {
      const answer = await SettingsController.deleteAlias(type);
      if (answer?.success === false) {
        throw new Error("The server keeps the payment method");
      }
    } catch (error) {
      // Members who have left the page are told, too: the payment method can still be charged.
      tellFailure(error);
      throw error;
    } finally {
      this.change({ removed: null });
    }
    this.navigation.goBack();
    tell("settings.paymentmethod_removed");
  });
}
