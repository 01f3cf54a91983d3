/*
 * Keeps the member's counters in one file entry, which reads as null after a minute.
 */
import { Counters } from "../../model/badgeCounters";
import { CacheKey } from "../../model/CacheKey";
import { CacheEntry } from "./CacheEntry";
import { ONE_MINUTE } from "./lifetimes";

export const CounterCache = {
  counters: new CacheEntry({
    key: CacheKey.CACHE_COUNTERS,
    type: Counters,
    lifetime: ONE_MINUTE,
  }),
};
