import { CacheKey } from "../../model/CacheKey";
import { CacheEntry } from "./CacheEntry";
import { ONE_HOUR } from "./lifetimes";

/** Which explanations of super-likes the member has seen. */
export const SuperLikeCache = {
  onboardingShown: new CacheEntry({
    key: CacheKey.CACHE_SUPER_LIKE_ONBOARDING,
    type: Boolean,
    isPersistent: true,
  }),
  freeOnboardingShown: new CacheEntry({
    key: CacheKey.CACHE_SUPER_LIKE_FREE_ONBOARDING,
    type: Boolean,
    lifetime: ONE_HOUR,
  }),
  photoModalShown: new CacheEntry({
    key: CacheKey.CACHE_SUPER_LIKE_PHOTO_MODAL,
    type: Boolean,
    isPersistent: true,
  }),
};
