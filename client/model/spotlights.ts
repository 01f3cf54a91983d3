import { record } from "./BaseModel";
import { listOf } from "./fieldTypes";
import { Person } from "./members";
import { GenericBuyAttempt, ProductUpsell } from "./products";

export class SpotlightBuyAttempt extends record("SpotlightBuyAttempt", () => ({
  upsell: ProductUpsell,
  /** A `SpotlightBuyState`. */
  state: Number,
  success: Boolean,
  showedPaywall: Boolean,
  /** Set on the device when the member took the daily offer. */
  dailySpotlightBuyAttempt: GenericBuyAttempt,
})) {}

export class SpotlightItem extends record("SpotlightItem", () => ({
  user: Person,
  /** Grows: a higher one than any before is new. */
  spotlightId: Number,
})) {}

export class SpotlightRecord extends record("Spotlight", () => ({
  usersNew: listOf(SpotlightItem),
  users: listOf(SpotlightItem),
})) {}
