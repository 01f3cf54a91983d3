import { record } from "./BaseModel";
import { mapOf, untyped } from "./fieldTypes";

export class Promo extends record("Promo", () => ({
  /** Decides how the promotion looks and what a press does. */
  template: String,
  /** Lower goes first. */
  priority: Number,
  /** The rule to run for premium, or what to name as the trigger of a purchase. */
  rule: String,
  /** Depends on `template`. */
  templateData: mapOf(untyped()),
  promoCode: String,
})) {}
