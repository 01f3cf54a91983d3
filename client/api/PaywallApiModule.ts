/*
 * Fetches what a paywall displays, creates orders and has payments verified. A purchase runs from
 * the pricepoints through an order to `verifyIosPayment`, and `getAddon` may follow. Nothing is
 * kept here between these steps, so the caller carries the ids from one to the next. Calls that
 * differ only in their method name share a private helper.
 */
import { listOf, mapOf } from "../model/fieldTypes";
import {
  PaymentCreateOrderResponse,
  PaymentPricepoint,
  PaywallCarousel,
  TokenResponse,
  VerifyIosPaymentResponse,
} from "../model/payments";
import { Addon } from "../model/products";
import { BaseApiModule } from "./BaseApiModule";

/**
 * Only the pricepoint and the trigger are required. `createCreditsOrder` sends 0, an empty string
 * or null for what is left out.
 */
interface CreditsOrder {
  readonly pricepointid: number;
  readonly trigger: string;
  /** What the credits are for. */
  readonly productid?: number | null;
  readonly itemid?: number | null;
  readonly promoId?: number;
  readonly promoCode?: string;
  /** An order that the live partner waits for. */
  readonly liveMeOrderId?: string | null;
}

/** A payment that a store has taken. */
interface StorePayment {
  readonly receipt: string;
  readonly orderId: string;
  readonly transactionId: string;
  /**
   * Sent as it is, null included.
   */
  readonly trigger: string | null;
}

/** What the paywall shows, and the orders behind it. */
export class PaywallApiModule extends BaseApiModule {
  // Reasons to buy

  static getPremiumCarousel(trigger: string, userid: number | null) {
    // The id is declared as a string here, so a null `userid` goes out as "0".
    return this._api({
      method: "paywall.getUnlimitedCarousel",
      returns: listOf(PaywallCarousel),
      types: { trigger: String, userid: String },
      params: { trigger, userid: String(userid ?? 0) },
    });
  }

  static getCreditsCarousel(productid: number | null) {
    return this.getCarousel("paywall.getCreditsCarousel", productid);
  }

  static getProductCarousel(productid: number | null) {
    return this.getCarousel("paywall.getProductCarousel", productid);
  }

  /**
   * A null `productid` is sent as 0, so the server gets a number for both carousels.
   */
  private static getCarousel(method: string, productid: number | null) {
    return this._api({
      method,
      returns: listOf(PaywallCarousel),
      types: { productid: Number },
      params: { productid: productid ?? 0 },
    });
  }

  static getTokenCarousel() {
    return this._api({ method: "paywall.getTokenCarousel", returns: listOf(PaywallCarousel) });
  }

  // Prices

  static getPremiumPricepoints() {
    return this.getPricepoints("payment.getDiamondPricepoints");
  }

  static getCreditsPricepoints() {
    return this.getPricepoints("payment.getCreditPricepoints");
  }

  static getTokenPricepoints() {
    return this.getPricepoints("payment.getTokenPricepoints");
  }

  /**
   * Suits the price lists that need no params. `getProductPricepoints` has to pass an id and so
   * makes its own call.
   */
  private static getPricepoints(method: string) {
    return this._api({ method, returns: mapOf(PaymentPricepoint) });
  }

  static getProductPricepoints(productId: number) {
    return this._api({
      method: "payment.getProductPricepoints",
      returns: mapOf(PaymentPricepoint),
      types: { productId: Number },
      params: { productId },
    });
  }

  // Orders

  static createDiamondOrder(pricepointid: number, trigger: string, promoId = 0, promoCode = "") {
    // Without a promotion, 0 and an empty string are sent, so an order carries all four params
    // either way.
    return this._api({
      method: "payment.createDiamondOrder",
      returns: PaymentCreateOrderResponse,
      types: { pricepointid: Number, trigger: String, promoId: Number, promoCode: String },
      params: { pricepointid, trigger, promoId, promoCode },
    });
  }

  /**
   * Two kinds of default meet here. Those in the signature step in only for undefined, which is
   * enough for the promo fields, as their types exclude null. `productid` and `itemid` may be null
   * as well, so they need the `??` below: `{ productid: null }` is sent as 0, which a default in
   * the signature wouldn't do.
   */
  static createCreditsOrder({
    pricepointid,
    trigger,
    productid,
    itemid,
    promoId = 0,
    promoCode = "",
    liveMeOrderId = null,
  }: CreditsOrder) {
    return this._api({
      method: "payment.createCreditsOrder",
      returns: PaymentCreateOrderResponse,
      types: {
        pricepointid: Number,
        trigger: String,
        productid: Number,
        itemid: Number,
        promoId: Number,
        promoCode: String,
        liveMeOrderId: String,
      },
      params: {
        pricepointid,
        trigger,
        productid: productid ?? 0,
        itemid: itemid ?? 0,
        promoId,
        promoCode,
        liveMeOrderId,
      },
    });
  }

  /** Without an `orderid` in the answer there is nothing to pay. */
  static createProductOrder(pricepointid: number, trigger: string) {
    return this._api({
      method: "payment.createProductOrder",
      returns: PaymentCreateOrderResponse,
      types: { pricepointid: Number, trigger: String },
      params: { pricepointid, trigger },
    });
  }

  /** Has the server deliver what was paid in the store of any phone, in spite of its name. */
  static verifyIosPayment({ receipt, orderId, transactionId, trigger }: StorePayment) {
    // The ids of order and transaction go along with the receipt, so the caller has to keep the
    // order's id until the store has taken the payment.
    return this._api({
      method: "payment.verifyIosPayment",
      returns: VerifyIosPaymentResponse,
      types: {
        receipt: String,
        orderId: String,
        transactionId: String,
        trigger: String,
        productId: Number,
        itemId: Number,
      },
      // The order says what was bought.
      params: { receipt, orderId, transactionId, trigger, productId: null, itemId: null },
    });
  }

  /** What the member can spend in live streams. */
  static async getTokenAmount(): Promise<number> {
    const answer = await this._api({ method: "payment.getTokenAmount", returns: TokenResponse });
    // A null answer, one without success and one without an amount all end as 0, so 0 doesn't
    // prove that the member has spent everything. A call that rejects still rejects here.
    return (answer?.success && answer.tokens) || 0;
  }

  /** An offer that may follow a purchase. */
  static getAddon(orderId: string) {
    return this._api({
      method: "payment.getAddon",
      returns: Addon,
      types: { orderId: String },
      params: { orderId },
    });
  }
}
