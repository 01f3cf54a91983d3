import { CacheKey } from "../../model/CacheKey";
import { CacheEntry } from "./CacheEntry";

export const SpotlightCache = {
  /** The highest `spotlightId` that the member has been shown. */
  latestId: new CacheEntry({ key: CacheKey.CACHE_SPOTLIGHT_LATEST_ID, type: Number }),
};
