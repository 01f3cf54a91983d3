import { record } from "./BaseModel";
import { GenericBuyAttempt, ProductUpsell } from "./products";

// First in search: the paid place on top of what others find.

export class FirstInSearchCardData extends record("FirstInSearchCardData", () => ({
  productId: Number,
  /** The price. */
  credits: Number,
  isFirstInSearch: Boolean,
  isDailyFirstInSearchEnabled: Boolean,
  countPeople: Number,
  countVisited: Number,
  timeLeft: Number,
  /** Unix seconds. */
  timeEnd: Number,
})) {}

export class FirstInSearchCard extends record("FirstInSearchCard", () => ({
  type: String,
  data: FirstInSearchCardData,
})) {}

export class FirstInSearchBuyAttempt extends record("FirstInSearchBuyAttempt", () => ({
  upsell: ProductUpsell,
  /** A `FirstInSearchBuyState`. */
  state: Number,
  success: Boolean,
  card: FirstInSearchCard,
  showedPaywall: Boolean,
  /** Set on the device when the member took the daily offer. */
  dailyFirstInSearchBuyAttempt: GenericBuyAttempt,
})) {}
