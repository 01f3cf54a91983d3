import { CacheKey } from "../../model/CacheKey";
import { CameraTypeResponse } from "../../model/stories";
import { CacheEntry } from "./CacheEntry";
import { SuperLikeCache } from "./SuperLikeCache";

const seenOnThisPhone = (key: CacheKey) =>
  new CacheEntry({ key, type: Boolean, isPersistent: true });

/** Which explanations the explore screen has shown on this phone, to any member, and its camera. */
export const ExploreCache = {
  tutorialSeen: seenOnThisPhone(CacheKey.CACHE_EXPLORE_TUTORIAL_SEEN),
  likeOnboardingShown: seenOnThisPhone(CacheKey.CACHE_LIKE_ONBOARDING),
  superLikeOnboardingShown: SuperLikeCache.onboardingShown,
  /** Not the entry of profiles, which explain a free super-like again after an hour. */
  superLikeFreeOnboardingShown: seenOnThisPhone(CacheKey.CACHE_SUPER_LIKE_FREE_ONBOARDING),
  defaultCameraType: new CacheEntry({
    key: CacheKey.CACHE_EXPLORE_CAMERA_DEFAULTTYPE,
    type: CameraTypeResponse,
    isPersistent: true,
  }),
};
