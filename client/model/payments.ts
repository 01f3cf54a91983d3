/*
 * Holds the data that passes through a purchase: the request that opens a paywall, the price
 * points on offer, the created order, the store's result and the answer to its verification. The
 * order's id is spelled `orderid` when it is created but `orderId` in the later records, so it
 * must be copied by name. The paywall request also carries the functions `resolve` and `reject`,
 * which JSON can't hold, so it has to be passed on as an object.
 */
import { enumeration } from "./BaseEnum";
import { record } from "./BaseModel";
import { listOf, untyped, type ValueOf } from "./fieldTypes";

export const GenericPaywallRequestType = enumeration("GenericPaywallRequestType", [
  "GENERIC_PAYWALL_REQUEST_PREMIUM",
  "GENERIC_PAYWALL_REQUEST_CREDITS",
  "GENERIC_PAYWALL_REQUEST_PRODUCT",
  "GENERIC_PAYWALL_REQUEST_VIP",
  "GENERIC_PAYWALL_REQUEST_TOKENS",
]);
export type GenericPaywallRequestType = ValueOf<typeof GenericPaywallRequestType>;

/** Opens a paywall and waits for its end. Built on the device. */
export class GenericPaywallRequest extends record("GenericPaywallRequest", () => ({
  type: GenericPaywallRequestType,
  /** The place from which the paywall was opened. */
  trigger: String,
  productId: Number,
  itemId: String,
  otherUserId: Number,
  resolve: untyped<(paid: boolean) => void>(),
  reject: untyped<(error: unknown) => void>(),
})) {}

export class PaywallCarousel extends record("PaywallCarousel", () => ({
  type: String,
  title: String,
  body: String,
  color: String,
  icon: String,
})) {}

/**
 * `credits`, `freeCredits` and `price` are texts and need converting before any sum: "5" + "10"
 * gives "510", not 15. `ProductPricepoint` shares many of these names but has `packageid` and
 * `price` as numbers, so the two aren't interchangeable.
 */
export class Pricepoint extends record("Pricepoint", () => ({
  pricepointId: String,
  packageid: String,
  credits: String,
  freeCredits: String,
  packageDescription: String,
  packagePeriodname: String,
  price: String,
  currencyCode: String,
  identifier: String,
  serviceid: String,
  priceString: String,
  priceStringTotal: String,
  saving: Number,
  promoId: Number,
  internalPromoId: Number,
  popular: Boolean,
  supportsTopup: Boolean,
})) {}

/**
 * `topupCap` stands once beside the list, while `supportsTopup` is told by each price point.
 */
export class PaymentPricepoint extends record("PaymentPricepoint", () => ({
  hasAlias: Boolean,
  topupCap: Number,
  pricepoints: listOf(Pricepoint),
})) {}

export class PaymentCreateOrderResponse extends record("PaymentCreateOrderResponse", () => ({
  success: Boolean,
  orderid: String,
})) {}

export class PaymentResult extends record("PaymentResult", () => ({
  productId: String,
  orderId: String,
  purchaseToken: String,
  purchaseTime: String,
  purchaseState: String,
  receiptSignature: String,
  receiptData: String,
  autoRenewing: Boolean,
  developerPayload: String,
})) {}

/**
 * Look at `errorId` as well as `success`: only its value 2 tells a purchase booked earlier from
 * other outcomes.
 */
export class VerifyIosPaymentResponse extends record("VerifyIosPaymentResponse", () => ({
  success: Boolean,
  /** 2 when the purchase was booked before. */
  errorId: Number,
  transactionId: String,
  checkAddon: Boolean,
  orderId: String,
  serviceId: String,
})) {}

/** The balance of tokens for live video. */
export class TokenResponse extends record("TokenResponse", () => ({
  tokens: Number,
  success: Boolean,
})) {}
