/*
 * Keeps the list of gifts as a single entry of the member's folder, for an hour.
 */
import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { Gift } from "../../model/giftsAndStickers";
import { CacheEntry } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

export const GiftsCache = {
  gifts: new CacheEntry({ key: CacheKey.CACHE_GIFTS, type: listOf(Gift), lifetime: ONE_HOUR }),
};
