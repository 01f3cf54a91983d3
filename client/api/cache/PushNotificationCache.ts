import { CacheKey } from "../../model/CacheKey";
import { CacheEntry } from "./CacheEntry";
import { ONE_WEEK } from "./lifetimes";

export const PushNotificationCache = {
  /** The address of this phone at the push service. */
  token: new CacheEntry({
    key: CacheKey.CACHE_PUSH_NOTIFICATION_TOKEN,
    type: String,
    isPersistent: true,
  }),
  /** The member is asked to allow messages once a week at most. */
  hasSeenRequestScreen: new CacheEntry({
    key: CacheKey.CACHE_PUSH_NOTIFICATION_HAS_SEEN_REQUEST_SCREEN,
    type: Boolean,
    lifetime: ONE_WEEK,
  }),
};
