/*
 * Keeps two lists of sticker packs, each under a key of its own and each for an hour, so neither
 * can overwrite or outlive the other's rules.
 */
import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { StickerPack } from "../../model/giftsAndStickers";
import { CacheEntry } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

const packs = (key: CacheKey) =>
  new CacheEntry({ key, type: listOf(StickerPack), lifetime: ONE_HOUR });

export const StickersCache = {
  packs: packs(CacheKey.CACHE_STICKERS),
  highlightedPacks: packs(CacheKey.CACHE_STICKERS_HIGHLIGHTED),
};
