import { PaywallApiModule } from "../api/PaywallApiModule";
import { PremiumModule } from "../api/paywallProducts";
import { SettingsModule } from "../api/SettingsModule";
import { UserModule } from "../api/UserModule";
import { Billing } from "../core/Billing";
import { EventHandler } from "../core/EventHandler";
import { notePress } from "../core/notePress";
import { Path } from "../core/Path";
import { isPurchaseUnderWay, purchasesAreOver } from "../core/purchasesUnderWay";
import { Utils } from "../core/Utils";
import { readyDialog } from "../dialogs/readyDialog";
import type { GenericPaywallRequestType } from "../model/payments";
import type { StoreTransaction } from "../platform/storeBilling";
import { StatsLogger } from "./StatsLogger";

/** The server's answer for a purchase that it has booked before. */
const KNOWN = 2;

/** The names of the paywalls in the statistics. */
const STATISTICS: { readonly [Type in GenericPaywallRequestType]: readonly [string, number] } = {
  GENERIC_PAYWALL_REQUEST_PREMIUM: ["DIAMOND", 0],
  GENERIC_PAYWALL_REQUEST_CREDITS: ["CREDITS", 1],
  GENERIC_PAYWALL_REQUEST_TOKENS: ["CREDITS", 2],
  GENERIC_PAYWALL_REQUEST_PRODUCT: ["PRODUCT", 0],
  GENERIC_PAYWALL_REQUEST_VIP: ["PREMIUMVIP", 0],
};

type PaidOrder = Pick<StoreTransaction, "orderId" | "receiptData" | "developerPayload">;

/** The payload begins with the buyer's id. A purchase without one was made outside the app. */
export const isBoughtBy = (accountId: string, { developerPayload }: Partial<PaidOrder>): boolean =>
  !developerPayload || developerPayload.split(":")[0] === accountId;

/** Opens the server's offer that follows a purchase, unless the member has gone on by then. */
async function offerMore(orderId: string): Promise<void> {
  try {
    const pageAfter = purchasesAreOver().then(notePress);
    const { success, addon } = (await PaywallController.getAddon(orderId)) ?? {};
    const hasGoneOn = await pageAfter;
    if (success && addon && !hasGoneOn()) {
      EventHandler.emit("APPLICATION_NAVIGATE", {
        url: Path.PATH_PAYWALL_ADDON,
        params: { addon },
      });
    }
  } catch (error) {
    console.error("Could not offer more after a purchase", error);
  }
}

async function tellBuyer(purchase: StoreTransaction): Promise<void> {
  const accountId = await PaywallController.getAccountId();
  if (purchase.developerPayload === undefined || !isBoughtBy(accountId, purchase)) {
    return;
  }
  const [product] = await Billing.whileOpen(() => Billing.getProducts([purchase.productId]));
  if (product) {
    await readyDialog({
      title: "paywall.dialog_pending_transaction_title",
      message: "paywall.dialog_pending_transaction_message",
      values: { description: product.title },
      answers: { ok: "shared.all_ok" },
    }).show();
  }
}

/** What is sold for money, and what was paid in the phone's store. */
export class PaywallController extends PaywallApiModule {
  private static isRetryingPendingPayments = false;
  /**
   * Settles when no open purchase is being booked. Until then the store would hand over that one in
   * place of a new one.
   */
  static settled: Promise<unknown> = Promise.resolve();

  static logPaywallViewEvent(
    paywall: GenericPaywallRequestType | null | undefined,
    trigger: string,
    productId?: number | null,
  ): Promise<boolean> {
    const [type, typeId] = paywall ? STATISTICS[paywall] : (["", 0] as const);
    return StatsLogger.logPaywallViewEvent(type, typeId, trigger, productId ?? 0);
  }

  /** The name of the member at the store. */
  static async getAccountId(): Promise<string> {
    const userId = (await UserModule.getSelf())?.userid;
    if (!userId) {
      throw new Error("Nobody is signed in who could pay");
    }
    return String(userId);
  }

  /**
   * Has the server deliver what the store was paid for. The payload names the buyer, who may be
   * another member than the one who is signed in.
   */
  static async book(
    { receiptData, developerPayload, orderId }: PaidOrder,
    trigger: string | null = null,
  ): Promise<"booked" | "known" | "refused"> {
    const answer = await PaywallController.verifyIosPayment({
      receipt: receiptData,
      orderId: developerPayload ?? "",
      transactionId: orderId,
      trigger,
    });
    if (answer?.success) {
      if (answer.checkAddon && answer.orderId) {
        offerMore(answer.orderId);
      }
      return "booked";
    }
    return answer?.errorId === KNOWN ? "known" : "refused";
  }

  /**
   * Takes a purchase off the store's list, once the server knows of it. Until then it has to stay
   * there: nothing else tells of the money when the app ends or the connection is lost.
   */
  static async finish(orderId: string): Promise<void> {
    try {
      await Billing.noteDelivery(orderId);
      await Billing.whileOpen(() => Billing.consumePurchase(orderId));
    } catch (error) {
      console.error("Could not finish a purchase", error);
    }
  }

  /** Books an open purchase and finishes it, unless the server refuses it. */
  static settle(purchase: PaidOrder): ReturnType<typeof PaywallController.book> {
    const settling = PaywallController.book(purchase).then(async (outcome) => {
      if (outcome !== "refused") {
        await PaywallController.finish(purchase.orderId);
      }
      return outcome;
    });
    PaywallController.settled = settling.catch(() => {});
    return settling;
  }

  /** Reloads the settings, which tell what the member has: old ones would sell the same again. */
  static async showWhatWasPaid(): Promise<void> {
    try {
      await PremiumModule.handleSuccessfulBuy();
      await SettingsModule.get(true);
    } catch (error) {
      console.error("Could not read what was paid for", error);
    }
  }

  /**
   * On iOS, has everything delivered that was paid and never got to the server. What the server
   * can't take now stays for the next time. Android hands an open purchase over when the same is
   * bought again.
   */
  static async checkPendingTransactions(): Promise<void> {
    if (!Utils.isIos() || PaywallController.isRetryingPendingPayments) {
      return;
    }
    PaywallController.isRetryingPendingPayments = true;
    const tried = new Set<string>();
    try {
      for (;;) {
        await purchasesAreOver();
        const open = await Billing.getPendingTransactions();
        if (isPurchaseUnderWay()) {
          continue;
        }
        const next = open.find(
          ({ orderId, receiptData }) => orderId && receiptData && !tried.has(orderId),
        );
        if (!next) {
          return;
        }
        tried.add(next.orderId);
        await PaywallController.deliver(next);
      }
    } catch (error) {
      console.error("Could not look for open purchases", error);
    } finally {
      PaywallController.isRetryingPendingPayments = false;
    }
  }

  private static async deliver(purchase: StoreTransaction): Promise<void> {
    try {
      const outcome = await PaywallController.settle(purchase);
      if (outcome !== "refused") {
        // Also for a "known" purchase: the paywall may have been left before it could show it.
        await PaywallController.showWhatWasPaid();
      }
      if (outcome === "booked") {
        await tellBuyer(purchase);
      }
    } catch (error) {
      console.error("Could not deliver an open purchase", error);
    }
  }
}
