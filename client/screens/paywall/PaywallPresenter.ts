import {
  AnalyticsController,
  ApplicationController,
  PaywallController,
  PopupFactory,
  StoreCheckout,
} from "../../controllers";
import { EventHandler } from "../../core/EventHandler";
import type { Navigation } from "../../core/Navigation";
import { Path } from "../../core/Path";
import { Presenter } from "../../core/Presenter";
import { Translation } from "../../core/texts/Translation";
import type { GenericPaywallRequestType } from "../../model/payments";
import { DeviceConstants } from "../../platform/constants";
import { onHostEvent } from "../../platform/host";
import type { RunInPage } from "../../platform/webFrameProps";
import { type PaywallOffer, paywallAddress, perksAddress } from "./paywallAddress";
import { callOfPage, type PaywallMessage, readPaywallMessage } from "./paywallMessages";

interface State {
  /** The address of the web page that sells; null until it is known. */
  readonly address: string | null;
  /** The address of the web page about what is sold. */
  readonly perks: string | null;
  readonly hasFailed: boolean;
}

type Order = Extract<PaywallMessage, { action: "buy" }>;
type Opener = ((isPaid: boolean) => void) | null | undefined;

const PAYMENT_EVENTS: { readonly [Type in GenericPaywallRequestType]: string } = {
  GENERIC_PAYWALL_REQUEST_PREMIUM: AnalyticsController.EVENT_PAYMENT_PREMIUM,
  GENERIC_PAYWALL_REQUEST_VIP: AnalyticsController.EVENT_PAYMENT_PREMIUM,
  GENERIC_PAYWALL_REQUEST_CREDITS: AnalyticsController.EVENT_PAYMENT_CREDITS,
  GENERIC_PAYWALL_REQUEST_TOKENS: AnalyticsController.EVENT_PAYMENT_TOKENS,
  GENERIC_PAYWALL_REQUEST_PRODUCT: AnalyticsController.EVENT_PAYMENT_PRODUCT,
};

/** Never fails: a payment counts, even if the notice about it can't be shown. */
async function showToast(key: string): Promise<void> {
  try {
    await PopupFactory.createToastPopup(Translation.get(key)).show();
  } catch (error) {
    console.error("Could not tell how a payment went", error);
  }
}

/**
 * Opens the service's web page that sells, buys for it in the phone's store, and answers whoever
 * has opened the paywall whether something was paid.
 */
export class PaywallPresenter extends Presenter<State> {
  private readonly checkout = new StoreCheckout();
  private readonly buying = new Set<string>();
  private isPaid = false;
  private isShowingPerks = false;
  private opener: Opener = null;

  /**
   * `navigation` is null when the host shows the paywall by itself. Then the host also closes it.
   */
  constructor(
    private readonly offer: PaywallOffer,
    private readonly navigation: Navigation | null,
  ) {
    super({ address: null, perks: null, hasFailed: false });
  }

  protected override onStart(): void {
    const { type, trigger, productId } = this.offer;
    this.checkout.enter();
    this.load();
    PaywallController.logPaywallViewEvent(type, trigger ?? "", productId).catch((error) =>
      console.error("Could not log that a paywall was seen", error),
    );
    this.untilEnd(onHostEvent("PaywallModule", "PAYWALL_ON_CLOSE_REQUEST", this.answer));
    if (this.navigation) {
      this.untilEnd(this.navigation.addListener("blur", this.onCovered));
    } else {
      this.untilEnd(
        EventHandler.addBackAndroidListener(() => {
          this.answer();
          return true;
        }),
      );
    }
    this.untilEnd(() => {
      if (this.navigation) {
        this.answer();
      }
      this.checkout.leave();
    });
  }

  /**
   * Another page covers the paywall, such as one that a link has opened. The opener gets its answer
   * now: while it waits, the same purchase can't be started from that page either. But the page
   * about what is sold belongs to the paywall, and a running payment has to end first.
   */
  private readonly onCovered = (): void => {
    if (!this.isShowingPerks && this.buying.size === 0) {
      this.answer();
    }
    this.isShowingPerks = false;
  };

  readonly load = this.action("read where the paywall is", async () => {
    this.change({ hasFailed: false });
    try {
      const settings = await ApplicationController.getSettings();
      const { paywallBaseUrl, paywallPerksBaseUrl } = settings ?? {};
      const { language } = DeviceConstants;
      this.change({
        address: paywallBaseUrl ? paywallAddress(paywallBaseUrl, this.offer, language) : null,
        perks: paywallPerksBaseUrl ? perksAddress(paywallPerksBaseUrl, this.offer, language) : null,
        hasFailed: !paywallBaseUrl,
      });
    } catch (error) {
      this.change({ hasFailed: true });
      throw error;
    }
  });

  /**
   * Sets who gets the answer. The same paywall may be opened again while it is there: then the
   * first opener is answered at once, and only the second hears of payments from now on.
   */
  readonly waitFor = (opener: Opener): void => {
    this.answer();
    this.opener = opener;
    this.isPaid = false;
  };

  private readonly answer = (): void => {
    const { opener } = this;
    this.opener = null;
    opener?.(this.isPaid);
    if (opener && !this.navigation) {
      // The host may keep the view for long after that, so this can't wait until it goes.
      this.checkout.leave();
    }
  };

  readonly close = (): void => {
    this.answer();
    this.navigation?.goBack();
  };

  readonly showPerks = (): void => {
    this.isShowingPerks = true;
    const { type, productId } = this.offer;
    this.navigation?.navigate(Path.PATH_PAYWALL_PERKS, {
      perksUrl: this.state.perks ?? undefined,
      type,
      productId,
    });
  };

  readonly hear = async (text: string, run: RunInPage): Promise<void> => {
    const message = readPaywallMessage(text);
    if (message?.action === "buy") {
      await this.buy(message, run);
    } else if (message?.action === "purchase") {
      await this.takePayment(message.orderId);
    } else if (message) {
      this.close();
    }
  };

  private async buy(order: Order, run: RunInPage): Promise<void> {
    const { orderId, productId, isSubscription, callback } = order;
    const name = `${orderId} ${productId}`;
    // A second tap gets no answer of its own: the page would take it for the
    // failure of the first one.
    if (this.buying.has(name)) {
      return;
    }
    this.buying.add(name);
    const { trigger } = this.offer;
    const tell = (isPaid: boolean, proof?: readonly string[]) => {
      const script = callOfPage(callback, isPaid, proof);
      if (script) {
        run(script);
      }
    };
    try {
      const bought = await this.checkout.buy({ orderId, productId, isSubscription, trigger });
      if (bought.purchaseState === "Canceled") {
        tell(false);
      } else if (bought.purchaseState === "PurchasedSuccessfully") {
        const { purchaseToken, receiptSignature, receiptData } = bought;
        tell(true, [orderId, purchaseToken, receiptSignature, receiptData, bought.orderId]);
      } else {
        // Neither paid nor refused yet. If the page took it for a failure,
        // the member would pay twice.
        showToast("paywall.processing_payment_please_wait");
      }
    } catch (error) {
      console.error("Could not buy in the store", error);
      tell(false);
    } finally {
      this.buying.delete(name);
    }
  }

  private async takePayment(orderId: string): Promise<void> {
    if (!this.isPaid) {
      this.isPaid = true;
      showToast("paywall.payment_success");
      AnalyticsController.logFirebaseEvent(AnalyticsController.EVENT_PAYMENT);
      const { type } = this.offer;
      if (type) {
        AnalyticsController.logFirebaseEvent(PAYMENT_EVENTS[type]);
      }
    }
    await this.checkout.finish(orderId);
    await PaywallController.showWhatWasPaid();
  }
}
