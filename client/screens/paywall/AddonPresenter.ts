import { DialogFactory, PaywallController, PopupFactory, StoreCheckout } from "../../controllers";
import type { Navigation } from "../../core/Navigation";
import { Presenter } from "../../core/Presenter";
import { Translation } from "../../core/texts/Translation";
import { Utils } from "../../core/Utils";
import type { AddonData, AddonPricepoint } from "../../model/products";

interface State {
  readonly isBuying: boolean;
}

/** Tell the server where an order comes from. "ios_addond" is the spelling that it expects. */
const ORDER_TRIGGER = Utils.isIos() ? "ios_addond" : "android_addon";
const BOOKING_TRIGGER = "addon";

type Outcome = "booked" | "known" | "refused" | "processing" | "canceled";

const toast = (key: string) => PopupFactory.createToastPopup(Translation.get(key));

const problem = (kind: "error" | "already_processed") =>
  DialogFactory.createGenericTextDialog(
    Translation.get(`paywall.dialog_${kind}_title`),
    Translation.get(`paywall.dialog_${kind}_message`),
  );

function thanksFor(productType: string | null) {
  switch (productType) {
    case "boost":
      return DialogFactory.createBoostPaymentSuccessDialog();
    case "spotlight":
      return DialogFactory.createSpotlightPaymentSuccessDialog();
    case "pickme":
      return DialogFactory.createPickMePaymentSuccessDialog();
    case "fis":
      return DialogFactory.createFisPaymentSuccessDialog();
    default:
      return toast("paywall.payment_success");
  }
}

/** Shows a notice without waiting until the member has closed it. */
function show(notice: { show(): Promise<unknown> }): void {
  notice.show().catch((error) => console.error("Could not tell how a purchase went", error));
}

async function createOrder({ pricepointId }: AddonPricepoint): Promise<string> {
  try {
    const answer = await PaywallController.createProductOrder(pricepointId ?? 0, ORDER_TRIGGER);
    if (answer?.orderid) {
      return answer.orderid;
    }
    throw new Error("The server has made no order");
  } catch (error) {
    show(toast("paywall.order_creation_failed"));
    throw error;
  }
}

/** Buys the product of an offer that follows a purchase. */
export class AddonPresenter extends Presenter<State> {
  private readonly checkout = new StoreCheckout();
  /** Whether the server has been told of the payment, but its answer got lost. */
  private isUnanswered = false;

  constructor(
    private readonly navigation: Navigation,
    private readonly addon: AddonData,
    private readonly pricepoint: AddonPricepoint,
  ) {
    super({ isBuying: false });
  }

  protected override onStart(): void {
    this.checkout.enter();
    this.untilEnd(() => this.checkout.leave());
  }

  readonly buy = this.action("buy what was offered", async () => {
    this.change({ isBuying: true });
    const outcome = await this.whileHere(this.pay());
    if (outcome === "booked") {
      show(thanksFor(this.addon.productType));
      this.navigation.goBack();
    } else if (outcome === "processing") {
      show(toast("paywall.processing_payment_please_wait"));
    } else if (outcome !== "canceled") {
      await this.whileHere(problem(outcome === "known" ? "already_processed" : "error").show());
    }
    this.change({ isBuying: false });
  });

  /** Runs to its end even when the member has left: they may have paid already. */
  private async pay(): Promise<Outcome> {
    const { serviceid, identifier } = this.pricepoint;
    try {
      const orderId = await createOrder(this.pricepoint);
      const productId = serviceid || identifier || "";
      const bought = await this.checkout.buy({ productId, orderId, isSubscription: false });
      if (bought.purchaseState !== "PurchasedSuccessfully") {
        return bought.purchaseState === "Canceled" ? "canceled" : "processing";
      }
      const wasUnanswered = this.isUnanswered;
      this.isUnanswered = true;
      const outcome = await PaywallController.book(bought, BOOKING_TRIGGER);
      this.isUnanswered = false;
      if (outcome !== "refused") {
        await this.checkout.finish(bought.orderId);
        // Not awaited: the member has paid, and should see the thanks now, not a spinner.
        PaywallController.showWhatWasPaid();
      }
      // The server may know the payment from the call whose answer got lost.
      return outcome === "known" && wasUnanswered ? "booked" : outcome;
    } catch (error) {
      console.error("Could not buy what was offered", error);
      return "refused";
    }
  }
}
