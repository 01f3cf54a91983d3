import { CacheEntries } from "./CacheEntry";
import { FIVE_MINUTES } from "./lifetimes";

/**
 * Payments of which nobody has heard how they ended, by what is bought: each holds what its trace was before it.
 * Whoever tries again later than this wants the thing once more.
 */
export const PaymentCache = new CacheEntries({
  key: "CACHE_PAYMENT",
  type: Number,
  lifetime: FIVE_MINUTES,
});
