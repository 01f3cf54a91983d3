/*
 * Stores one `Timeout` under its own key, with the default lifetime of `CacheEntry`.
 */
import { CacheKey } from "../../model/CacheKey";
import { Timeout } from "../../model/members";
import { CacheEntry } from "./CacheEntry";

export const TimeoutCache = {
  timeout: new CacheEntry({ key: CacheKey.CACHE_TIMEOUT, type: Timeout }),
};
