import { localOnly, record } from "./BaseModel";
import { listOf } from "./fieldTypes";

export class SuperLikeData extends record("SuperLikeData", () => ({
  hasFree: Boolean,
  /** Credits; set on the device, as are the flags below. */
  cost: Number,
  modalShown: Boolean,
  onboardingShown: Boolean,
  freeOnboardingShown: Boolean,
})) {}

export class SuperLikePersonBuyAttempt extends record("SuperLikePersonBuyAttempt", () => ({
  success: Boolean,
  state: String,
  /** Tokens as in `PersonDetail`. */
  relation: listOf(String),
  creditsremaining: Number,
  showedPaywall: Boolean,
  hasLiked: Boolean,
})) {}

export class SuperLikePhotoBuyAttempt extends record(
  "SuperLikePhotoBuyAttempt",
  () => ({
    success: Boolean,
    hasSuperLiked: Boolean,
    hasLiked: Boolean,
    /** The member was liked as well. */
    hasProfileLiked: Boolean,
    reason: String,
  }),
  localOnly<{ showedPaywall: boolean }>(),
) {}
