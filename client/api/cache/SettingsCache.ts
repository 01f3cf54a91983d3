import { CacheKey } from "../../model/CacheKey";
import { Settings } from "../../model/memberSettings";
import { CacheEntry } from "./CacheEntry";

export const SettingsCache = {
  settings: new CacheEntry({ key: CacheKey.CACHE_SETTINGS, type: Settings }),
  hasRated: new CacheEntry({
    key: CacheKey.CACHE_SETTINGS_HAS_RATED,
    type: Boolean,
    isPersistent: true,
  }),
  /** When the member was last asked to rate the app, in milliseconds. */
  rateDialogTime: new CacheEntry({
    key: CacheKey.CACHE_SETTINGS_RATE_TIMESTAMP,
    type: Number,
    isPersistent: true,
  }),
};
