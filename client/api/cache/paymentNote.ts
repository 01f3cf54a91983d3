import { CacheEntries } from "./CacheEntry";
import { FIVE_MINUTES } from "./lifetimes";
import { currentWriter } from "./UnsentTexts";

const payments = new CacheEntries({
  key: "CACHE_PAYMENT",
  type: Number,
  lifetime: FIVE_MINUTES,
});

/**
 * For a payment of which nobody has heard how it ended, by what is bought: what its trace was before it. Whoever
 * tries again later than this wants the thing once more. It waits for its member when the service ends their
 * session, and nobody else finds it.
 */
export const paymentNote = (name: string) => payments.of(`${currentWriter()} ${name}`);
