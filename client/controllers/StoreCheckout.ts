import { Billing } from "../core/Billing";
import { beginPurchase } from "../core/purchasesUnderWay";
import type { StorePurchase } from "../platform/storeBilling";
import { isBoughtBy, PaywallController } from "./PaywallController";

const PAID: StorePurchase["purchaseState"] = "PurchasedSuccessfully";

interface Wish {
  /** The store's name of the product. */
  readonly productId: string;
  readonly isSubscription: boolean;
  /** The server's order that the purchase pays. */
  readonly orderId: string;
  /** Where the offer was opened from. */
  readonly trigger?: string | null;
}

interface PaidOrder {
  readonly names: readonly [storeOrderId: string, orderId: string];
  isOpen: boolean;
}

/**
 * The purchases of one screen in the phone's store. What was paid stays open there until the screen
 * says that the server knows of it: so neither the end of the app nor a lost connection costs the
 * member anything.
 */
export class StoreCheckout {
  private readonly paid: PaidOrder[] = [];
  private running = 0;
  private hasLeft = false;
  private endPurchase = () => {};

  /** The screen has opened: now nothing may interrupt it, even if it sells without the store. */
  enter(): void {
    this.endPurchase = beginPurchase();
  }

  /** The screen has closed and can't tell the server of a purchase any more: the app does it. */
  leave(): void {
    this.hasLeft = true;
    this.endPurchase();
    this.deliverOpenPurchases();
  }

  async buy({ productId, isSubscription, orderId, trigger }: Wish): Promise<StorePurchase> {
    this.running++;
    try {
      await PaywallController.settled;
      const accountId = await PaywallController.getAccountId();
      const payload = trigger ? `${accountId}:${trigger}` : accountId;
      const purchase = await Billing.whileOpen(async () => {
        const ask = () => {
          // The store's sheet would cover whatever they look at by now.
          if (this.hasLeft) {
            throw new Error("The member has left before the store was asked");
          }
          return Billing.purchase(productId, payload, isSubscription);
        };
        const answer = await ask();
        if (isBoughtBy(accountId, answer) || answer.purchaseState !== PAID) {
          return answer;
        }
        // Another member of this phone has paid for one and got nothing yet. The store sells no
        // second one before that is put right.
        await PaywallController.settle(answer);
        return ask();
      });
      if (!isBoughtBy(accountId, purchase)) {
        throw new Error("The store still holds a purchase of another member");
      }
      if (purchase.purchaseState === PAID) {
        this.paid.push({ names: [purchase.orderId, orderId], isOpen: true });
      }
      return purchase;
    } finally {
      this.running--;
      this.deliverOpenPurchases();
    }
  }

  /**
   * To be called once the server knows of a payment. `name` is the id of the store's order or of
   * the server's. Any other name means the payment that is open, if there is only one.
   */
  async finish(name: string): Promise<void> {
    const named = this.paid.filter(({ names }) => names.includes(name));
    const open = (named.length > 0 ? named : this.paid).filter(({ isOpen }) => isOpen);
    if (named.length === 0 && open.length > 1) {
      return;
    }
    for (const order of open) {
      order.isOpen = false;
      await PaywallController.finish(order.names[0]);
    }
  }

  private deliverOpenPurchases(): void {
    if (this.hasLeft && this.running === 0 && this.paid.some(({ isOpen }) => isOpen)) {
      PaywallController.checkPendingTransactions();
    }
  }
}
