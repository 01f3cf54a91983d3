import { Activity } from "../../model/activities";
import { CacheKey } from "../../model/CacheKey";
import { listOf } from "../../model/fieldTypes";
import { MatchesCollection } from "../../model/matchLists";
import { Person } from "../../model/members";
import { FirstPageEntry } from "./FirstPageEntry";
import { HALF_A_DAY, ONE_HOUR } from "./lifetimes";

/** What passes between the member and others. Each entry is the first page of a list. */
export const ActivityCache = {
  /** Whom the member liked. */
  whoYouLike: new FirstPageEntry({
    key: CacheKey.CACHE_WHO_YOU_LIKE,
    type: listOf(Person),
    lifetime: ONE_HOUR,
  }),
  matches: new FirstPageEntry({
    key: CacheKey.CACHE_MATCHES,
    type: MatchesCollection,
    lifetime: ONE_HOUR,
  }),
  /** Who liked the member. */
  likes: new FirstPageEntry({ key: CacheKey.CACHE_LIKES, type: Activity, lifetime: HALF_A_DAY }),
  /** Who looked at the member. */
  views: new FirstPageEntry({ key: CacheKey.CACHE_VIEWS, type: Activity, lifetime: HALF_A_DAY }),
  more: new FirstPageEntry({
    key: CacheKey.CACHE_ACTIVITY_MORE,
    type: Activity,
    lifetime: HALF_A_DAY,
  }),
};
