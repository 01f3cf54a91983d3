import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";

export class ProductPricepoint extends record("ProductPricepoint", () => ({
  pricepointId: String,
  packageid: Number,
  packageDescription: String,
  packagePeriod: String,
  packagePeriodname: String,
  packageType: Number,
  price: Number,
  currencyCode: String,
  titleCopy: String,
  bodyCopy: String,
  image: String,
  selected: Boolean,
  successCopy: String,
  successType: String,
  serviceid: String,
  priceString: String,
  /** Percent. */
  saving: Number,
})) {}

/** The daily form of a product that was just bought, at a deal price. */
export class ProductUpsell extends record("ProductUpsell", () => ({
  aliasPricepoint: ProductPricepoint,
  nativePricepoint: ProductPricepoint,
  hasAlias: Boolean,
})) {}

export class Product extends record("Product", () => ({
  productId: Number,
  name: String,
  credits: Number,
})) {}

export class RecurringProduct extends record("RecurringProduct", () => ({
  daysRemaining: Number,
  productId: Number,
  isRecurring: Boolean,
  title: String,
})) {}

export class GenericBuyAttempt extends record("GenericBuyAttempt", () => ({
  success: Boolean,
  showedPaywall: Boolean,
})) {}

export class PickMeBuyAttempt extends record("PickMeBuyAttempt", () => ({
  upsell: ProductUpsell,
  /** A `PickMeBuyState`. */
  state: Number,
  success: Boolean,
  showedPaywall: Boolean,
  dailyPickMeBuyAttempt: GenericBuyAttempt,
})) {}

export class AddonPricepoint extends record("AddonPricepoint", () => ({
  pricepointId: Number,
  packageid: Number,
  packageDescription: String,
  packagePeriod: Number,
  packagePeriodname: String,
  packageType: String,
  price: String,
  currencyCode: String,
  /** The store's name of the product; some stores have it in `identifier`. */
  serviceid: String,
  identifier: String,
  titleCopy: String,
  bodyCopy: String,
  image: String,
  successCopy: String,
  successType: String,
})) {}

/** What an offer that follows a purchase looks like. Colours lack their "#". */
export class AddonData extends record("AddonData", () => ({
  bgColor: String,
  titleCopy: String,
  titleColor: String,
  bodyCopy: String,
  bodyColor: String,
  buttonColor: String,
  buttonCopyColor: String,
  buttonCopy: String,
  cancelColor: String,
  cancelCopy: String,
  type: String,
  terms: String,
  /** "boost", "spotlight", "pickme" or "fis". */
  productType: String,
  /** Only the first is offered. */
  pricepoint: listOf(AddonPricepoint),
})) {}

export class Addon extends record("Addon", () => ({
  success: Boolean,
  addon: AddonData,
})) {}
