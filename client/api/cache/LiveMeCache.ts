import { CacheKey } from "../../model/CacheKey";
import { LiveMeToken } from "../../model/liveStreams";
import { CacheEntry } from "./CacheEntry";
import { FIVE_MINUTES } from "./lifetimes";

export const LiveMeCache = {
  /** Nobody writes it any longer; earlier versions of the app left one in the clear. */
  oldToken: new CacheEntry({ key: CacheKey.CACHE_LIVEME_TOKEN, type: LiveMeToken }),
  deviceId: new CacheEntry({ key: CacheKey.CACHE_LIVEME_DEVICE_ID, type: String }),
  /** The time of the last refresh, in milliseconds. While it is stored, no other is needed. */
  spotlightRefresh: new CacheEntry({
    key: CacheKey.CACHE_LIVEME_SPOTLIGHT_REFRESH,
    type: Number,
    lifetime: FIVE_MINUTES,
  }),
};
