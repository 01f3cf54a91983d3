import { CacheEntries } from "./CacheEntry";
import { FIVE_MINUTES } from "./lifetimes";

/** The offers of alerts that the member has just taken, by their code. */
export const OfferCache = new CacheEntries({
  key: "CACHE_OFFER_TAKEN",
  type: Boolean,
  lifetime: FIVE_MINUTES,
});
